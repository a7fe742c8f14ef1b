import {forSameUser} from '../../core/GlobalData';
import {parseStored} from '../../core/StorageUtils';
import {isJson, isRecord} from '../../core/texts/json';
import {OPERATION_COMMAND_DATA} from '../language/RobotOperations';
import type {Do} from '../state/reducers';
import {doPostMessage} from '../state/VARobotReducer';
import {getIndexText} from './getIndexText';
import {
  FOLLOW_STOCK,
  followedText,
  functionOf,
  type Instruction,
  prepareAction,
  readInstruction,
  SET_INDICATOR,
  WATCH_PRICE,
} from './instruction';
import {watchOpening} from './NativeInitActions';
import {setPriceAlarm} from './setPriceAlarm';
import {type HostAction, handleAction, JUMP_FAILED, JUMP_SUCCESS} from './VAHostBridge';

/** Has an order carried out, and returns the text that tells the user the result. */
const carryOut = async (instruction: Instruction, text: string, action?: HostAction) => {
  const name = functionOf(instruction);
  if (name === WATCH_PRICE) {
    return setPriceAlarm(instruction);
  }
  const result = action && (await handleAction(text, action));
  if (name === FOLLOW_STOCK) {
    return result === JUMP_SUCCESS ? followedText(action?.status, instruction.stock.name) : '加入自选股失败，请重试';
  }
  if (name === SET_INDICATOR) {
    const {status, indexName = '', indexStatus} = action ?? {};
    if (status === 0) {
      return result === JUMP_SUCCESS ? `已为您${getIndexText(indexName, indexStatus)}` : '';
    }
    return status === undefined ? '' : '指标已设置,无需再次设置';
  }
  if (result === JUMP_FAILED) {
    return '暂时不支持跳转';
  }
  return result === JUMP_SUCCESS ? '重新打开' : '';
};

/**
 * Carries out a command from the robot's page, and sends the result back. The command is JSON, and contains JSON as text, which
 * contains JSON as text again. All other fields go back as they came.
 */
export const handleCommandData =
  ({command}: {command?: string} = {}): Do<Promise<void>> =>
  async (dispatch) => {
    const isCurrent = watchOpening();
    // If the assistant has been opened again since, or has another user, the present page hasn't sent this command.
    const tell = forSameUser((content: object) => {
      if (isCurrent()) {
        dispatch(doPostMessage({operation: OPERATION_COMMAND_DATA, content: {content}}));
      }
    });
    const outer = parseStored(command ?? null);
    const answer = parseStored(outer?.data ?? null);
    const text = String(answer?.display_answer ?? '');
    if (!isRecord(answer) || (text && !isJson(text))) {
      return;
    }
    const instruction = readInstruction(text);
    const action = instruction && (await prepareAction(instruction));
    const result =
      instruction && functionOf(instruction)
        ? {
            commandAction: instruction.action ?? 'jump',
            commandType: action?.type ?? '',
            commandDisplayText: await carryOut(instruction, text, action),
          }
        : {commandAction: 'jump', commandType: '', commandDisplayText: ''};
    tell({...outer, data: JSON.stringify({...answer, ...result})});
  };
