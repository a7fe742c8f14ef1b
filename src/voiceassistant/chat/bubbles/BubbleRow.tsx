/*
 * Picks the view for a bubble by its type and moves it in. A row begins as dots, waiting or shown,
 * and only goes forward to shown. Dots leave when their bubble stops loading, and the end of that
 * slide brings in the answer. The waiting row is ended by a timer. The moving is left to `Slide`,
 * which holds its own position, so dots and answer each have one.
 */
import {type ComponentType, memo, type ReactNode, useEffect, useRef, useState} from 'react';
import {Animated, Image, Pressable, StyleSheet, View} from 'react-native';
import {useDispatch} from 'react-redux';
import {Boundary} from '../../../tessara/Boundary';
import {windowWidth} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {MessageCenterBubble} from '../../cards/MessageCenterBubble';
import {transformTimestampToText} from '../../language/times';
import * as Bubbles from '../../language/VABubbleTypes';
import {pxToDim} from '../../language/VALayoutUtils';
import {doShowImageViewer} from '../../state/BottomSuggestionReducer';
import type {BubbleMessage} from '../../state/BubbleMessageReducer';
import type {VADispatch} from '../../state/reducers';
import {AgentBubble} from './AgentBubble';
import {AnswerBubble} from './AnswerBubble';
import {ClientBubble} from './ClientBubble';
import {FlowerLoadingDots} from './FlowerLoadingDots';
import {HalfScreenSuggestionCard} from './HalfScreenSuggestionCard';
import {OperateBubble} from './OperateBubble';
import {SuggestionBubble} from './SuggestionBubble';
import {SuggestionCardBubble} from './SuggestionCardBubble';

const SLIDE_MS = 500;

/**
 * `layoutData` is the same object in every draw of a row.
 */
type View_ = ComponentType<{bubble: BubbleMessage; layoutData: {height?: number}}>;

const TimestampBubble = ({bubble: {content}}: {bubble: BubbleMessage}) => (
  <Text style={styles.time}>{transformTimestampToText(Number(content))}</Text>
);

/** Phones give a path, browsers an address. */
const addressOf = (picture: string) => (/^\w+:/.test(picture) ? picture : `file://${picture}`);

const ImageBubble = ({bubble: {content}}: {bubble: BubbleMessage}) => {
  const dispatch = useDispatch<VADispatch>();
  const uri = addressOf(String(content));
  return (
    <Pressable
      style={styles.picture}
      accessibilityRole="imagebutton"
      accessibilityLabel="图片"
      onPress={() => dispatch(doShowImageViewer(uri))}
    >
      <Image source={{uri}} style={styles.picture} />
    </Pressable>
  );
};

/**
 * A type that isn't listed here has no view, and its row draws nothing.
 */
const VIEWS: Partial<Record<string, View_>> = {
  [Bubbles.TYPE_BUBBLE_MESSAGE_CLIENT]: ClientBubble,
  [Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER]: AnswerBubble,
  [Bubbles.TYPE_BUBBLE_MESSAGE_DIALOG]: AnswerBubble,
  [Bubbles.TYPE_BUBBLE_MESSAGE_CLIENT_TIP]: AnswerBubble,
  [Bubbles.TYPE_BUBBLE_MESSAGE_REOPEN_MODAL_HELP]: AnswerBubble,
  [Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER_SUGGESTION]: SuggestionBubble,
  [Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER_SUGGESTION_INFO]: SuggestionBubble,
  [Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER_CARD_SUGGESTION]: SuggestionCardBubble,
  [Bubbles.TYPE_BUBBLE_MESSAGE_TIMESTAMP]: TimestampBubble,
  [Bubbles.TYPE_BUBBLE_MESSAGE_OPERATE]: OperateBubble,
  [Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER_KEFU]: AgentBubble,
  [Bubbles.TYPE_BUBBLE_MESSAGE_MIDDLE_TIP]: AgentBubble,
  [Bubbles.TYPE_BUBBLE_MESSAGE_IMAGE]: ImageBubble,
  [Bubbles.TYPE_BUBBLE_MESSAGE_ZX]: HalfScreenSuggestionCard,
  // Takes the bubble apart for a view with other props. As it is made once, in this table, React
  // sees the same component in each draw and keeps its state.
  [Bubbles.TYPE_BUBBLE_MESSAGE_CENTER]: ({bubble: {content, isHistory}, layoutData}) => (
    <MessageCenterBubble content={content} isHistory={isHistory} layoutData={layoutData} />
  ),
};

/** These don't slide in: what the user has sent, time lines, and the message centre, which has its own animation. */
const STANDING = [
  Bubbles.TYPE_BUBBLE_MESSAGE_CLIENT,
  Bubbles.TYPE_BUBBLE_MESSAGE_IMAGE,
  Bubbles.TYPE_BUBBLE_MESSAGE_TIMESTAMP,
  Bubbles.TYPE_BUBBLE_MESSAGE_CENTER,
];

/**
 * The same bubble changes from loading to answered, so this can turn false while the row is on
 * screen.
 */
const isLoading = ({bubbleState}: BubbleMessage) => bubbleState === Bubbles.STATE_FLOWER_BUBBLE_ISLOADING;

type Props = {
  bubble: BubbleMessage;
  topSpace: number;
  /** Its height when it was last drawn. With one, it doesn't slide in again. */
  height?: number;
  /** In ms: how long it waits before it slides in. The parts of an answer follow each other. */
  delay: number;
};

/** One bubble. It slides in from the left after its `delay`. If it replaces dots, these first slide out to the left. */
export const BubbleRow = memo(({bubble, topSpace, height, delay}: Props) => {
  // The name needs its capital, or JSX would take it for a built-in element.
  const View_ = VIEWS[bubble.bubbleType];
  // Kept from the first draw. A bubble that is still loading ignores the height, so its answer can
  // slide in later.
  const [layoutData] = useState({height: isLoading(bubble) ? undefined : height});
  const isStanding = Boolean(bubble.isHistory || layoutData.height) || STANDING.includes(bubble.bubbleType);
  // Decided once, on the first draw. Later changes of `delay` or of the bubble don't send a row
  // back to waiting. Dots don't wait, whatever the delay.
  const [phase, setPhase] = useState<'dots' | 'waiting' | 'shown'>(() => {
    if (isLoading(bubble)) {
      return 'dots';
    }
    return delay > 0 && !isStanding ? 'waiting' : 'shown';
  });
  const hasAnswer = !isLoading(bubble);
  // Cards of questions take the place of the dots at once.
  const isCard = bubble.bubbleType === Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER_CARD_SUGGESTION;
  // The card removes the dots before they can slide out, so `phase` stays `dots` for good and this
  // stays true.
  const isInPlace = phase === 'dots' && hasAnswer && isCard;

  useEffect(() => {
    if (phase === 'waiting') {
      // The timer hands `shown` to `setPhase`. The cleanup stops it if the row goes away first.
      const timer = setTimeout(setPhase, delay, 'shown');
      return () => clearTimeout(timer);
    }
  }, [phase, delay]);

  // Stands below the hooks, which have to run in each draw. A waiting row takes no room, not even
  // its `topSpace`.
  if (!View_ || phase === 'waiting') {
    return null;
  }
  // Some parts of answers are as wide as the window.
  const isWide = View_ === AnswerBubble && phase === 'shown';
  // The dots keep the side padding, also those of an answer, as only the shown answer is wide. The
  // key on the second `Slide` makes React mount a new one. Without it, the answer would take over
  // the position of the dots.
  return (
    <View style={[!isWide && styles.row, {paddingTop: topSpace}]}>
      {phase === 'dots' && !isInPlace ? (
        <Slide isStanding={isStanding} isLeaving={hasAnswer} onLeft={() => setPhase('shown')}>
          <FlowerLoadingDots />
        </Slide>
      ) : (
        <Slide key="shown" isStanding={isStanding || isInPlace}>
          <Boundary of={bubble} renderFailure={() => <Text style={[styles.time, styles.row]}>这条消息无法显示</Text>}>
            <View_ bubble={bubble} layoutData={layoutData} />
          </Boundary>
        </Slide>
      )}
    </View>
  );
});

type SlideProps = {isStanding: boolean; isLeaving?: boolean; onLeft?: () => void; children: ReactNode};

/**
 * Moves its children in from the left or, once `isLeaving` is set, out again, and then calls
 * `onLeft`.
 */
const Slide = ({isStanding, isLeaving = false, onLeft, children}: SlideProps) => {
  // `isStanding` counts only at the start. From 0 the slide to 0 moves nothing, so no separate
  // case is needed.
  const [translateX] = useState(() => new Animated.Value(isStanding ? 0 : -windowWidth()));
  const left = useRef(onLeft);
  // `onLeft` is a new function in each draw. The ref gives the effect the latest one without
  // starting the animation again.
  left.current = onLeft;
  useEffect(() => {
    const toValue = isLeaving ? -windowWidth() : 0;
    const slide = Animated.timing(translateX, {toValue, duration: SLIDE_MS, useNativeDriver: true});
    // `stop` ends the animation with `finished` false, so `onLeft` is called only when the
    // children are fully out.
    slide.start(({finished}) => finished && isLeaving && left.current?.());
    // If the answer comes while the dots still slide in, this stops them, and the next run takes
    // them out from where they are.
    return () => slide.stop();
  }, [translateX, isLeaving]);
  return <Animated.View style={{transform: [{translateX}]}}>{children}</Animated.View>;
};

const styles = StyleSheet.create({
  row: {paddingHorizontal: pxToDim(32)},
  time: {alignSelf: 'center', fontSize: pxToDim(24), color: '#999999'},
  picture: {
    alignSelf: 'flex-end',
    width: pxToDim(248),
    height: pxToDim(248),
    borderRadius: pxToDim(20),
    borderTopRightRadius: 0,
    backgroundColor: '#ebebeb',
    overflow: 'hidden',
  },
});
