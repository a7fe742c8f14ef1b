import {isIndex, isSelfCode} from '../../core/native/SmartOrder';
import {parseStored} from '../../core/StorageUtils';
import {isRecord} from '../../core/texts/json';
import {OPERATION_COMMAND_DATA} from '../language/RobotOperations';
import type {Do} from '../state/reducers';
import {doPostMessage} from '../state/VARobotReducer';
import {getIndexText} from './getIndexText';
import {FOLLOW_STOCK, functionOf, type Instruction, readInstruction, SET_INDICATOR, WATCH_PRICE} from './instruction';
import {setPriceAlarm} from './setPriceAlarm';
import {handleAction, JUMP_FAILED, JUMP_SUCCESS} from './VAHostBridge';

type Carry = (instruction: Instruction, text: string) => Promise<string>;

const followStock: Carry = async ({params, stock: {code, name, market}}, text) => {
  const status = params && (await isSelfCode(code, market));
  const result = params && (await handleAction(text, {type: FOLLOW_STOCK, status}));
  if (result !== JUMP_SUCCESS) {
    return '加入自选股失败，请重试';
  }
  if (status === 2) {
    return '添加失败了，你的自选股数量已经达到上限';
  }
  return status === 1 ? '该股票已经在你的自选股列表中了呢，无需再次添加' : `已将“${name}”加入自选股了`;
};

const setIndicator: Carry = async ({params}, text) => {
  const {indexName, indexStatus} = params ?? {};
  if (typeof indexName !== 'string' || !indexName || !(Number(indexStatus ?? -1) >= 0)) {
    return '';
  }
  const status = await isIndex(indexName, String(indexStatus));
  const action = {type: SET_INDICATOR, indexName, indexStatus: String(indexStatus), status};
  const result = await handleAction(text, action);
  if (status === 0) {
    return result === JUMP_SUCCESS ? `已为您${getIndexText(indexName, indexStatus)}` : '';
  }
  return status === undefined ? '' : '指标已设置,无需再次设置';
};

const jump: Carry = async (instruction, text) => {
  const result = await handleAction(text, {type: functionOf(instruction) ?? ''});
  if (result === JUMP_FAILED) {
    return '暂时不支持跳转';
  }
  return result === JUMP_SUCCESS ? '重新打开' : '';
};

const CARRY: Partial<Record<string, Carry>> = {
  [FOLLOW_STOCK]: followStock,
  [WATCH_PRICE]: setPriceAlarm,
  [SET_INDICATOR]: setIndicator,
};

/** Whether the order named enough for anything to be tried. */
const isTried = (name: string, {params}: Instruction) => {
  if (name === SET_INDICATOR) {
    return Boolean(params?.indexName) && Number(params?.indexStatus ?? -1) >= 0;
  }
  return name !== FOLLOW_STOCK || params !== undefined;
};

/**
 * Carries out what the robot's page has been ordered to do, and tells it what became of that. The command is wrapped three
 * times, each time as a text; whatever else is in it goes back as it came.
 */
export const handleCommandData =
  ({command}: {command?: string} = {}): Do<Promise<void>> =>
  async (dispatch) => {
    const outer = parseStored(command ?? null);
    const answer = parseStored(outer?.data ?? null);
    if (!isRecord(answer)) {
      return;
    }
    const text = String(answer.display_answer ?? '');
    const instruction = readInstruction(text);
    const name = instruction && functionOf(instruction);
    const result =
      instruction && name
        ? {
            commandAction: instruction.action ?? 'jump',
            commandType: isTried(name, instruction) ? name : '',
            commandDisplayText: await (CARRY[name] ?? jump)(instruction, text),
          }
        : {commandAction: 'jump', commandType: '', commandDisplayText: ''};
    dispatch(
      doPostMessage({
        operation: OPERATION_COMMAND_DATA,
        content: {content: {...outer, data: JSON.stringify({...answer, ...result})}},
      }),
    );
  };
