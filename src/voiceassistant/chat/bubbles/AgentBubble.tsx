/*
 * Draws each item in a bubble's `content` by its `cusType`, and lets the user call an agent, leave
 * or rejoin the queue, and vote. A vote and a left queue are kept in the bubble's `extraContent`
 * in the store, so they outlive the components that show them. Calling and rejoining both wait for
 * `startCustomerWebSocket` and then look at `CustomerWebSocket.isOpen` before they remove
 * anything. Content that is no list, and items of an unknown type, draw nothing.
 */
import {type ReactNode, useState} from 'react';
import {Image, Pressable, StyleSheet, View} from 'react-native';
import {useDispatch} from 'react-redux';
import {Images} from '../../../core/Images';
import {buildGetUrl} from '../../../core/texts/buildGetUrl';
import {Text} from '../../../tessara/Text';
import {TalkView} from '../../cards/TalkView';
import {COMPANY, CustomerWebSocket, startCustomerWebSocket} from '../../conversation/CustomerWebSocket';
import * as Bubbles from '../../language/VABubbleTypes';
import {getHitSlopWithSize, pxToDim} from '../../language/VALayoutUtils';
import {COMMENTS_URL} from '../../language/VAUrls';
import {requestByUrl} from '../../services/requestByUrl';
import {
  type BubbleMessage,
  doDeleteMiddleTipsMessage,
  doDeletMessageForCusBubbleTypes,
  doUpdateFlowerMessageExtraContent,
} from '../../state/BubbleMessageReducer';
import type {VADispatch} from '../../state/reducers';
import {VAGlobalStatus} from '../../state/VAGlobalStatus';
import {AgentMessage} from './AgentMessage';

/**
 * Which fields matter depends on `cusType`: a message reads `chatText` and `robotUrl`, a notice
 * `tipsText`, a vote `extraInfo`.
 */
type Item = {
  cusType: string;
  chatText?: string;
  /** The picture of the agent who wrote it. */
  robotUrl?: string;
  tipsText?: string;
  /**
   * The link to an agent uses this as a string, a plain tip reads its `content`.
   */
  textData?: any;
  /**
   * For a vote, the user id and the chat code with a semicolon between them.
   */
  extraInfo?: string;
};
type Props = {bubble: BubbleMessage};

/**
 * Under this key stands the index of the chosen face. It is undefined until the user votes.
 */
const CHOSEN = 'serviceCommentDefaultValue';
/**
 * Under this key stands 1 once the user has left the queue. Any other value counts as still
 * waiting.
 */
const HAS_LEFT = 'serviceCancelDefaultValue';

/** What belongs to a talk with an agent: its messages, the place in the queue, the vote at its end, and the way to it. */
export const AgentBubble = ({bubble}: Props) =>
  (Array.isArray(bubble.content) ? (bubble.content as Item[]) : []).map((item, i) => (
    <View key={i}>{draw(item, bubble)}</View>
  ));

const draw = ({cusType, chatText, robotUrl, tipsText, textData, extraInfo}: Item, bubble: BubbleMessage): ReactNode => {
  switch (cusType) {
    case Bubbles.TYPE_CUSTOMER_SUCCESS_IN:
      return <Notice picture="va_done" text="已为你接入人工客服" />;
    case Bubbles.TYPE_CUSTOMER_CHAT_NORMAL:
      return <AgentMessage text={chatText} robotUrl={robotUrl} />;
    case Bubbles.TYPE_CUSTOMER_FEEDBACK:
      return <Vote bubble={bubble} userId={extraInfo} />;
    case Bubbles.TYPE_CUSTOMER_TIPS:
      return <Notice picture="va_info" text={tipsText} />;
    case Bubbles.TYPE_CUSTOMER_QUEUE_SELECT:
      return <QueueButton bubble={bubble} />;
    case Bubbles.TYPE_CUSTOMER_CLICK_IN:
      return <CallAgent text={String(textData ?? '')} />;
    case Bubbles.TYPE_TIPS_BUBBLE_PLAIN_TXT:
      // The same type serves two looks: from the left it is a spoken bubble, otherwise a grey line
      // in the middle.
      return bubble.direction === 'left' ? (
        <TalkView text={textData?.content} />
      ) : (
        <Text style={styles.tip}>{textData?.content}</Text>
      );
    default:
      return null;
  }
};

const Notice = ({picture, text}: {picture: 'va_done' | 'va_info'; text?: string}) => (
  <View style={styles.notice}>
    <Image source={Images[picture]} />
    <Text style={styles.text}>{text}</Text>
  </View>
);

/** The words between "{{" and "}}" are the link. Without braces the whole text is. */
const CallAgent = ({text}: {text: string}) => {
  const dispatch = useDispatch<VADispatch>();
  // "忙线中，{{重拨}}。" gives "忙线中，", "重拨" and "。". Without a match `exec` returns null, the list is
  // empty, and the defaults make the whole text the link. Only the first pair of braces counts,
  // and the `s` flag lets the words run over several lines.
  const [, before = '', link = text, after = ''] = /^(.*?)\{\{(.*?)\}\}(.*)$/s.exec(text) ?? [];
  const call = async () => {
    await dispatch(startCustomerWebSocket());
    // If no connection is open after the call, the link stays and can be tapped again.
    if (CustomerWebSocket.isOpen) {
      dispatch(doDeleteMiddleTipsMessage());
    }
  };
  return (
    <Text style={styles.tip}>
      {before}
      <Text style={styles.link} onPress={call}>
        {link}
      </Text>
      {after}
    </Text>
  );
};

/**
 * The place in this list is the value of the vote: 满意 is 0, 一般 1 and 不满意 2. It is stored and sent
 * as `user_eva`, so a new order would change the meaning of votes.
 */
const FACES = [
  {label: '满意', picture: 'va_face_good'},
  {label: '一般', picture: 'va_face_general'},
  {label: '不满意', picture: 'va_face_bad'},
] as const;

/** When the user votes, the conversation is over. So `userId`, which names the conversation, comes from the bubble. */
const Vote = ({bubble, userId = ''}: Props & {userId?: string}) => {
  const dispatch = useDispatch<VADispatch>();
  const chosen = bubble.extraContent?.[CHOSEN];
  // With 一般 chosen the pictures are `va_face_good_passed`, `va_face_general_selected` and
  // `va_face_bad_passed`. The test is against undefined because 0 is a vote too.
  const faceOf = (picture: (typeof FACES)[number]['picture'], i: number) =>
    chosen === undefined ? picture : (`${picture}_${chosen === i ? 'selected' : 'passed'}` as const);
  const vote = (index: number) => {
    // The choice is stored before the request goes out, which disables the faces, so a second tap
    // can't vote again. The answer to the request isn't read, and the choice stands whatever it
    // says.
    dispatch(doUpdateFlowerMessageExtraContent(bubble.bubbleId, bubble.bubbleType, CHOSEN, index));
    // "u1;c7" gives the user id "u1" and the chat code "c7". Without a semicolon `chat_code` is
    // undefined.
    const [user_id, chat_code] = userId.split(';');
    requestByUrl(
      buildGetUrl(COMMENTS_URL, {
        type: 2,
        user_eva: index,
        user_id,
        chat_code,
        companyCode: COMPANY,
        source: VAGlobalStatus.hostConfig.source,
      }),
      'json',
    );
  };
  return (
    <View style={styles.faces}>
      {FACES.map(({label, picture}, i) => (
        <Pressable
          key={label}
          style={styles.pill}
          disabled={chosen !== undefined}
          accessibilityRole="radio"
          aria-checked={chosen === i}
          onPress={() => vote(i)}
        >
          <Image source={Images[faceOf(picture, i)]} />
          <Text style={[styles.small, chosen !== undefined && chosen !== i && styles.passed]}>{label}</Text>
        </Pressable>
      ))}
    </View>
  );
};

/** Leaves the queue, or joins it again. */
const QueueButton = ({bubble}: Props) => {
  const dispatch = useDispatch<VADispatch>();
  const hasLeft = bubble.extraContent?.[HAS_LEFT] === 1;
  const [isCalling, setIsCalling] = useState(false);
  const leave = () => {
    // The mark turns this button into 重新排队. Only the tips are removed below, so the button stays
    // as the way back into the queue.
    dispatch(doUpdateFlowerMessageExtraContent(bubble.bubbleId, bubble.bubbleType, HAS_LEFT, 1));
    CustomerWebSocket.close();
    dispatch(doDeletMessageForCusBubbleTypes([Bubbles.TYPE_CUSTOMER_TIPS]));
  };
  const join = async () => {
    // Disables the button while the call is being made, so a second tap can't start another one.
    setIsCalling(true);
    await dispatch(startCustomerWebSocket());
    setIsCalling(false);
    if (CustomerWebSocket.isOpen) {
      // The button goes together with its bubble, so `HAS_LEFT` needn't be taken back. Without a
      // connection it stays, ready for another try.
      dispatch(doDeletMessageForCusBubbleTypes([Bubbles.TYPE_CUSTOMER_QUEUE_SELECT]));
    }
  };
  return (
    <Pressable
      style={styles.pill}
      disabled={isCalling}
      hitSlop={getHitSlopWithSize(12)}
      accessibilityRole="button"
      onPress={hasLeft ? join : leave}
    >
      <Text style={[styles.small, styles.link]}>{hasLeft ? '重新排队' : '取消排队'}</Text>
    </Pressable>
  );
};

/**
 * In a notice the text may shrink, so a long one wraps beside its picture instead of running past
 * `maxWidth`.
 */
const styles = StyleSheet.create({
  notice: {
    alignSelf: 'flex-start',
    maxWidth: pxToDim(560),
    flexDirection: 'row',
    alignItems: 'center',
    gap: pxToDim(12),
    paddingHorizontal: pxToDim(32),
    paddingVertical: pxToDim(21),
    borderRadius: pxToDim(20),
    borderTopLeftRadius: 0,
    backgroundColor: '#ffffff',
  },
  text: {flexShrink: 1, fontSize: pxToDim(30), color: '#323232'},
  tip: {alignSelf: 'center', textAlign: 'center', fontSize: pxToDim(26), lineHeight: pxToDim(40), color: '#666666'},
  link: {color: '#4691ee'},
  faces: {flexDirection: 'row', flexWrap: 'wrap', gap: pxToDim(20)},
  pill: {
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    gap: pxToDim(8),
    paddingHorizontal: pxToDim(28),
    paddingVertical: pxToDim(18),
    borderRadius: pxToDim(40),
    backgroundColor: '#ffffff',
  },
  small: {fontSize: pxToDim(28), color: '#323232'},
  passed: {color: '#999999'},
});
