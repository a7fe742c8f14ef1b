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

/** What became of an order, for whoever sees the answer again. */
type Kept = {
  /** The host has it, and mustn't get it twice. */
  handleAction?: boolean;
  functionName?: string;
  selfcodeinfo?: string;
  alarminfo?: string;
};

/** What the bubble says: what is kept, a text that is for now only, or nothing. */
type Said = {kept: true} | {text: string} | undefined;

const isUnknown = (action?: HostAction) => action !== undefined && 'status' in action && action.status === undefined;

/** Has an answer's order carried out when it is first seen, and tells what became of it. */
export const HostOrder = ({order, stateKey}: {order: string; stateKey: string}) => {
  const [kept, keep] = useKept<Kept>(stateKey, 'vaText');
  const [said, setSaid] = useState<Said>();
  const [action, setAction] = useState<HostAction>();

  // An order is carried out once, whatever becomes of the view.
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above.
  useEffect(() => {
    let isHere = true;
    const run = async (): Promise<Said> => {
      const instruction = readInstruction(order);
      const prepared = instruction && (await prepareAction(instruction));
      if (!isHere) {
        return undefined;
      }
      setAction(prepared);
      if (kept.handleAction) {
        return resultOf(await externalCheckVersionValid(order));
      }
      if (isUnknown(prepared)) {
        return undefined;
      }
      keep({handleAction: true});
      const result = resultOf(await handleAction(order, prepared));
      if (!result || 'text' in result || instruction?.action !== 'function') {
        return result;
      }
      return prepared && tell(instruction, prepared);
    };
    const tell = async (instruction: Instruction, {type, status, indexName = '', indexStatus}: HostAction) => {
      keep({functionName: type});
      if (type === FOLLOW_STOCK) {
        keep({selfcodeinfo: followedText(status, instruction.stock.name)});
      } else if (type === WATCH_PRICE) {
        keep({alarminfo: await setPriceAlarm(instruction)});
      } else if (type === SET_INDICATOR) {
        return {text: status === 0 ? `已为您${getIndexText(indexName, indexStatus)}` : '指标已设置,无需再次设置'};
      }
      return {kept: true} as const;
    };
    run().then((result) => isHere && setSaid(result));
    return () => {
      isHere = false;
    };
  }, []);

  const content = said && contentOf(said, kept, () => handleAction(order, action, true));
  return content ? <TalkBubble>{content}</TalkBubble> : null;
};

/** What the host answers, as far as it can be told yet. */
const resultOf = (result: number): Said => {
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

/** What became of a price alarm, and the way to all of them. */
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
