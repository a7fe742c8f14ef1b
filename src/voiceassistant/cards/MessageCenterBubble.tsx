import {type ReactNode, useEffect, useState} from 'react';
import {Animated, Image, Pressable, StyleSheet, View} from 'react-native';
import {useDispatch} from 'react-redux';
import {Images} from '../../core/Images';
import {tellHost} from '../../core/native/askHost';
import {parseStored} from '../../core/StorageUtils';
import {NO_TIME} from '../../core/texts/dates';
import {windowWidth} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {
  type Decision,
  MESSAGE_CENTER_MAX_SHOWING_COUNT,
  MESSAGE_CENTER_MSG_MODEL_UNKNOWN,
  type MessageCenterMessage,
  type MessageCenterQueryResult,
} from '../conversation/MessageCenterDataProcessor';
import {newClientMessage} from '../conversation/VAQueryService';
import {pictureAddress} from '../language/texts';
import {getWelcomeTextByTimestamp, transformTimestampToText} from '../language/times';
import {TYPE_BUBBLE_MESSAGE_FLOWER} from '../language/VABubbleTypes';
import {onePx, pxToDim} from '../language/VALayoutUtils';
import {jumpBrowser, jumpToMessageCenter} from '../services/VAHostBridge';
import {setMessageCenterRedPoint} from '../services/VAStorage';
import {doUpdateRedPointState} from '../state/GlobalConfigReducer';
import type {VADispatch} from '../state/reducers';

const SLIDE_MS = 500;

type Props = {
  content: MessageCenterQueryResult & {showWelcome?: boolean};
  /** Restored from an earlier day. */
  isHistory?: boolean;
  /** What the chat's list knows of the bubble's size. */
  layoutData?: {height?: number; bubbleType?: string};
};

/** Unread messages: how many each sender has, and the newest of them. */
export const MessageCenterBubble = ({content, isHistory, layoutData}: Props) => {
  const {unread, decision, messages, showWelcome} = content;
  const dispatch = useDispatch<VADispatch>();
  const [isNew] = useState(!layoutData?.height || layoutData.bubbleType === TYPE_BUBBLE_MESSAGE_FLOWER);
  const loadAll = async () => {
    await setMessageCenterRedPoint(false);
    dispatch(doUpdateRedPointState(false));
    jumpToMessageCenter();
  };

  const shown = messages.filter(({model}) => String(model) !== MESSAGE_CENTER_MSG_MODEL_UNKNOWN);
  const cards = [
    ...(decision ? [<DecisionMessageView key="decision" decision={decision} />] : []),
    ...shown.map((message) => <MessageDetailView key={message.id} message={message} />),
  ].slice(0, MESSAGE_CENTER_MAX_SHOWING_COUNT);
  const greeting = showWelcome ? `${getWelcomeTextByTimestamp()}，` : '';
  return (
    <View>
      {isHistory ? null : (
        <View style={styles.header}>
          <Text style={styles.headerText}>{`${greeting}您还有几条消息未读：`}</Text>
        </View>
      )}
      <View style={styles.cards}>
        {cards.map((card, i) => (
          <SlideIn key={card.key} order={isNew ? i : undefined}>
            {i > 0 ? <View style={styles.line} /> : null}
            {card}
          </SlideIn>
        ))}
        {unread > MESSAGE_CENTER_MAX_SHOWING_COUNT ? (
          <Pressable style={styles.all} accessibilityRole="button" onPress={loadAll}>
            <Text style={styles.allText}>{`查看全部未读（${unread}）`}</Text>
          </Pressable>
        ) : null}
      </View>
    </View>
  );
};

/** Slides in from the left, after the cards before it. Without an `order` it doesn't move. */
const SlideIn = ({order, children}: {order?: number; children: ReactNode}) => {
  const [translateX] = useState(() => new Animated.Value(order === undefined ? 0 : -windowWidth()));
  useEffect(() => {
    if (order !== undefined) {
      const timing = {toValue: 0, duration: SLIDE_MS, delay: order * SLIDE_MS, useNativeDriver: true};
      const slide = Animated.timing(translateX, timing);
      slide.start();
      return () => slide.stop();
    }
  }, [order, translateX]);
  return <Animated.View style={{transform: [{translateX}]}}>{children}</Animated.View>;
};

const MessageTitle = ({logo, name, time}: Pick<MessageCenterMessage, 'logo' | 'name' | 'time'>) => (
  <View style={styles.row}>
    {logo ? <Image source={{uri: pictureAddress(logo)}} style={styles.logo} /> : null}
    <Text style={[styles.small, styles.wide]} numberOfLines={1}>
      {name}
    </Text>
    <Text style={styles.small}>{transformTimestampToText(1000 * Number.parseInt(String(time), 10)) || NO_TIME}</Text>
  </View>
);

const DecisionMessageView = ({decision: {logo, name, time, title}}: {decision: Decision}) => (
  <Pressable style={styles.card} accessibilityRole="button" onPress={jumpToMessageCenter}>
    <MessageTitle logo={logo} name={name} time={time} />
    {title.map((sender, i) => (
      <Text key={i} style={styles.title}>
        {`${sender.name}有`}
        <Text style={styles.count}>{sender.unread}</Text>
        条新消息
      </Text>
    ))}
  </Pressable>
);

const questionOf = ({recommend, style}: MessageCenterMessage) => {
  const question = parseStored(recommend ?? null)?.name;
  return typeof question === 'string' ? question.replace('$name', () => style?.stockname ?? '$name') : '';
};

const MessageDetailView = ({message}: {message: MessageCenterMessage}) => {
  const {id, url, artpic, title} = message;
  const dispatch = useDispatch<VADispatch>();
  const summary = message.content?.trim();
  const question = questionOf(message);
  const open = () => {
    tellHost('PushModule', 'saveUnreadPushIds', JSON.stringify([id]));
    jumpBrowser(url ?? '');
  };
  return (
    <>
      <Pressable style={styles.card} accessibilityRole="button" onPress={open}>
        <MessageTitle {...message} />
        {title ? (
          <View style={styles.body}>
            <View style={styles.wide}>
              <Text style={styles.title} numberOfLines={linesOf(Boolean(summary), Boolean(artpic))}>
                {title}
              </Text>
              {summary ? (
                <Text style={styles.summary} numberOfLines={artpic ? 2 : 3}>
                  {summary}
                </Text>
              ) : null}
            </View>
            {artpic ? <Image source={{uri: pictureAddress(artpic)}} style={styles.picture} /> : null}
          </View>
        ) : null}
      </Pressable>
      {question ? (
        <Pressable
          style={styles.question}
          accessibilityRole="button"
          onPress={() => dispatch(newClientMessage(question))}
        >
          <Text style={[styles.summary, styles.wide]}>{question}</Text>
          <Image source={Images.gray_arrow_right} />
        </Pressable>
      ) : null}
    </>
  );
};

/** How many lines a title may have. A summary below it and a picture beside it leave it less room. */
const linesOf = (hasSummary: boolean, hasPicture: boolean) => {
  if (!hasSummary) {
    return 3;
  }
  return hasPicture ? 1 : 2;
};

const styles = StyleSheet.create({
  header: {
    alignSelf: 'flex-start',
    paddingHorizontal: pxToDim(32),
    paddingVertical: pxToDim(24),
    borderRadius: pxToDim(40),
    borderTopLeftRadius: pxToDim(4),
    backgroundColor: '#ffffff',
  },
  headerText: {fontSize: pxToDim(32), color: '#323232'},
  cards: {
    marginTop: pxToDim(32),
    borderRadius: pxToDim(40),
    borderTopLeftRadius: pxToDim(4),
    backgroundColor: '#ffffff',
    overflow: 'hidden',
  },
  card: {paddingHorizontal: pxToDim(32), paddingVertical: pxToDim(28), gap: pxToDim(16)},
  line: {height: onePx, marginHorizontal: pxToDim(32), backgroundColor: '#ebebeb'},
  row: {flexDirection: 'row', alignItems: 'center', gap: pxToDim(12)},
  logo: {width: pxToDim(32), height: pxToDim(32), borderRadius: pxToDim(8)},
  small: {fontSize: pxToDim(24), color: '#999999'},
  wide: {flex: 1},
  body: {flexDirection: 'row', gap: pxToDim(24)},
  title: {fontSize: pxToDim(32), lineHeight: pxToDim(44), color: '#323232'},
  count: {color: '#e93030'},
  summary: {fontSize: pxToDim(28), lineHeight: pxToDim(44), color: '#666666'},
  picture: {width: pxToDim(168), height: pxToDim(124), borderRadius: pxToDim(8), backgroundColor: '#f5f5f5'},
  question: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: pxToDim(32),
    marginBottom: pxToDim(28),
    padding: pxToDim(20),
    borderRadius: pxToDim(12),
    backgroundColor: '#f5f5f5',
  },
  all: {alignItems: 'center', padding: pxToDim(28), borderTopWidth: onePx, borderTopColor: '#ebebeb'},
  allText: {fontSize: pxToDim(28), color: '#1379ff'},
});
