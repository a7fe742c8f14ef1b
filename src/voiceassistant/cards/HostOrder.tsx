import {type ReactNode, useEffect, useState} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Images} from '../../core/Images';
import {Text} from '../../tessara/Text';
import {onePx, pxToDim} from '../language/VALayoutUtils';
import {MyYuJingUrl} from '../language/VAUrls';
import {getIndexText} from '../services/getIndexText';
import {
  FOLLOW_STOCK,
  followedText,
  type Instruction,
  prepareAction,
  readInstruction,
  SET_INDICATOR,
  WATCH_PRICE,
} from '../services/instruction';
import {setPriceAlarm} from '../services/setPriceAlarm';
import {
  externalCheckVersionValid,
  type HostAction,
  handleAction,
  JUMP_FAILED,
  JUMP_SUCCESS,
  jumpBrowser,
} from '../services/VAHostBridge';
import {useKept} from './answerContext';
import {TalkBubble, talkStyles} from './TalkBubble';

/** What became of an order. It is kept in the bubble and shown again with the answer. */
type Kept = {
  /** The host has got the order, and must not get it twice. */
  handleAction?: boolean;
  functionName?: string;
  selfcodeinfo?: string;
  alarminfo?: string;
};

/** What the bubble says: the result in `Kept`, a text that isn't kept, or nothing. */
type Said = {kept: true} | {text: string} | undefined;

/** Whether the host should have told beforehand if the order is possible, but gave no answer. */
const isUnknown = (action?: HostAction) => action !== undefined && 'status' in action && action.status === undefined;

/** Asks the host to carry out the order in an answer as soon as the answer is seen, and shows what became of it. */
export const HostOrder = ({order, stateKey}: {order: string; stateKey: string}) => {
  const [kept, keep] = useKept<Kept>(stateKey, 'vaText');
  const [said, setSaid] = useState<Said>();
  const [action, setAction] = useState<HostAction>();

  /** Has the host carry out an order that it has never got before. */
  const carryOut = async (instruction?: Instruction, prepared?: HostAction): Promise<Said> => {
    if (isUnknown(prepared)) {
      return undefined;
    }
    keep({handleAction: true});
    const result = await handleAction(order, prepared);
    if (result !== JUMP_SUCCESS || instruction?.action !== 'function') {
      return saidOf(result);
    }
    return prepared && keepResult(instruction, prepared);
  };

  /** Keeps what became of an order for a function. A price alarm is set here, not by the host. */
  const keepResult = async (instruction: Instruction, prepared: HostAction): Promise<Said> => {
    const {type, status, indexName = '', indexStatus} = prepared;
    keep({functionName: type});
    if (type === SET_INDICATOR) {
      return {text: status === 0 ? `已为您${getIndexText(indexName, indexStatus)}` : '指标已设置,无需再次设置'};
    }
    if (type === FOLLOW_STOCK) {
      keep({selfcodeinfo: followedText(status, instruction.stock.name)});
    } else if (type === WATCH_PRICE) {
      keep({alarminfo: await setPriceAlarm(instruction)});
    }
    return {kept: true};
  };

  // This runs only when the view appears, and not when its values change: an order must not be carried out twice.
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above.
  useEffect(() => {
    let isHere = true;
    const begin = async () => {
      const instruction = readInstruction(order);
      const prepared = instruction && (await prepareAction(instruction));
      if (!isHere) {
        return;
      }
      setAction(prepared);
      if (kept.handleAction) {
        setSaid(saidOf(await externalCheckVersionValid(order)));
      } else {
        setSaid(await carryOut(instruction, prepared));
      }
    };
    begin();
    return () => {
      isHere = false;
    };
  }, []);

  const content = said && contentOf(said, kept, () => handleAction(order, action, true));
  return content ? <TalkBubble>{content}</TalkBubble> : null;
};

/** What the bubble says after the host's answer. Nothing if the host has done nothing. */
const saidOf = (result: number): Said => {
  if (result === JUMP_FAILED) {
    return {text: '暂时不支持跳转'};
  }
  return result === JUMP_SUCCESS ? {kept: true} : undefined;
};

const contentOf = (said: NonNullable<Said>, kept: Partial<Kept>, open: () => void): ReactNode => {
  if ('text' in said) {
    return <Text style={talkStyles.text}>{said.text}</Text>;
  }
  if (kept.functionName === FOLLOW_STOCK) {
    return <Text style={talkStyles.text}>{kept.selfcodeinfo}</Text>;
  }
  if (kept.functionName === WATCH_PRICE) {
    return kept.alarminfo ? <AlarmText text={kept.alarminfo} /> : null;
  }
  return (
    <TouchableOpacity style={styles.link} accessibilityRole="link" onPress={open}>
      <Image source={Images.link_blue} />
      <Text style={talkStyles.link}>重新打开</Text>
    </TouchableOpacity>
  );
};

/** What became of a price alarm, and a link to all of the user's alarms. */
const AlarmText = ({text}: {text: string}) => (
  <View>
    <Text style={talkStyles.text}>{text}</Text>
    <TouchableOpacity style={styles.alarms} accessibilityRole="link" onPress={() => jumpBrowser(MyYuJingUrl)}>
      <Text style={talkStyles.link}>查看我的预警</Text>
    </TouchableOpacity>
  </View>
);

const styles = StyleSheet.create({
  link: {flexDirection: 'row', alignItems: 'center', gap: pxToDim(12)},
  alarms: {
    alignItems: 'center',
    marginTop: pxToDim(16),
    paddingTop: pxToDim(12),
    borderTopWidth: onePx,
    borderColor: '#eeeeee',
  },
});
