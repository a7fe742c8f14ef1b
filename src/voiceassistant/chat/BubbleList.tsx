import {useEffect, useRef, useState} from 'react';
import {Keyboard, StyleSheet, View} from 'react-native';
import {useDispatch, useSelector, useStore} from 'react-redux';
import {hearEvent, raiseEvent} from '../../core/events';
import type {Id} from '../../core/ids';
import {RowList} from '../../tessara/RowList';
import {VAHistoryStore} from '../conversation/VAHistoryStore';
import {insertHistoryMessage} from '../conversation/VAQueryService';
import {ACTION_JITTER} from '../language/VAActionTypes';
import * as Bubbles from '../language/VABubbleTypes';
import {VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR} from '../language/VAConstants';
import {pxToDim} from '../language/VALayoutUtils';
import type {BubbleMessage} from '../state/BubbleMessageReducer';
import {NEW_MESSAGE_SENDING, SUGGESTION_CARD_BUBBLE_JITTER} from '../state/chatEvents';
import type {VADispatch, VAState} from '../state/reducers';
import {VAGlobalStatus} from '../state/VAGlobalStatus';
import {BubbleRow} from './bubbles/BubbleRow';

/** How long the second part of an answer waits: the dots have slid out by then, and the first part has slid in. */
const FIRST_PART_MS = 1000;
/** How long each further part waits after the one before. */
const NEXT_PART_MS = 500;

const OWN = [Bubbles.TYPE_BUBBLE_MESSAGE_CLIENT, Bubbles.TYPE_BUBBLE_MESSAGE_IMAGE];
/**
 * Bubbles at which the user begins to read. The list scrolls on only until the last of them is at its top. So a long answer is
 * seen from the beginning.
 */
const ANCHORS = [
  Bubbles.TYPE_BUBBLE_MESSAGE_CLIENT,
  Bubbles.TYPE_BUBBLE_MESSAGE_TIMESTAMP,
  Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER_KEFU,
  Bubbles.TYPE_BUBBLE_MESSAGE_CLIENT_TIP,
  Bubbles.TYPE_BUBBLE_MESSAGE_DIALOG,
  Bubbles.TYPE_BUBBLE_MESSAGE_CENTER,
];

/** Messages that come right after the greeting are no anchor, so that the greeting stays in sight. */
const isAnchor = ({bubbleType}: BubbleMessage, i: number, all: BubbleMessage[]) =>
  ANCHORS.includes(bubbleType) &&
  !(
    bubbleType === Bubbles.TYPE_BUBBLE_MESSAGE_CENTER &&
    all[i - 1]?.bubbleType === Bubbles.TYPE_BUBBLE_MESSAGE_FLOWER_CARD_SUGGESTION
  );

/** Above a bubble: little between those of one speaker, more where the other one answers. */
const spaceAbove = ({bubbleType}: BubbleMessage, before?: BubbleMessage) => {
  if (bubbleType === Bubbles.TYPE_BUBBLE_MESSAGE_TIMESTAMP) {
    return pxToDim(48);
  }
  if (before?.bubbleType === Bubbles.TYPE_BUBBLE_MESSAGE_TIMESTAMP) {
    return pxToDim(24);
  }
  const followsOwn = !before || OWN.includes(before.bubbleType);
  return followsOwn === OWN.includes(bubbleType) ? pxToDim(12) : pxToDim(32);
};

const isLoading = ({bubbleState}: BubbleMessage) => bubbleState === Bubbles.STATE_FLOWER_BUBBLE_ISLOADING;

/** The chat's bubbles, the newest below. Pulling it down brings older questions. */
export const BubbleList = () => {
  const dispatch = useDispatch<VADispatch>();
  const {messageList, extraInfo, updateLayoutToScrollLock} = useSelector(
    ({BubbleMessageReducer}: VAState) => BubbleMessageReducer,
  );
  const list = useRef<RowList>(null);
  const [isPulled, setIsPulled] = useState(false);
  const [entrances] = useState(() => new Entrances());
  /** A new user's first bubbles stand at the bottom, near the input field. They stay there when the topic is over. */
  const isNewUser = useRef(false);
  isNewUser.current ||= VAGlobalStatus.isNewUser === true;
  entrances.take(messageList);

  const follows = useRef(updateLayoutToScrollLock);
  follows.current = updateLayoutToScrollLock;
  const messages = useRef(messageList);
  messages.current = messageList;
  /** Whether the list scrolls on when new bubbles come: after each question, until the user touches the list. */
  const isFollowing = useRef(false);
  const scrollOn = () => {
    const anchor = messages.current.map(isAnchor).lastIndexOf(true);
    const offset = list.current?.getTop(anchor >= 0 ? anchor : messages.current.length - 1);
    if (isFollowing.current && offset !== undefined) {
      // If what is left below is lower than the window, the list stops at its end.
      list.current?.scrollToOffset({offset});
    }
  };
  const store = useStore<VAState>();
  /** The list has another height. If that is because the user begins to write or speak, its end comes into sight. */
  const takeRoom = () => {
    if (
      Keyboard.isVisible() ||
      store.getState().LayoutStateReducer.vaMain.showType !== VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR
    ) {
      list.current?.scrollToEnd();
    } else {
      scrollOn();
    }
  };
  const stayHere = () => {
    isFollowing.current = false;
  };
  // Only browsers have a mouse and a wheel.
  const hands = {onTouchStart: stayHere, onMouseDown: stayHere, onWheel: stayHere};

  useEffect(() => {
    const subscription = hearEvent(NEW_MESSAGE_SENDING, () => {
      isFollowing.current = true;
      // A picture is in the list before this event. No other code would scroll to it.
      list.current?.scrollToEnd();
    });
    return () => subscription.remove();
  }, []);

  useEffect(() => {
    if (extraInfo && 'infoType' in extraInfo && extraInfo.infoType === ACTION_JITTER) {
      raiseEvent(SUGGESTION_CARD_BUBBLE_JITTER);
    }
  }, [extraInfo]);

  const pull = async () => {
    setIsPulled(true);
    const times = messageList
      .filter(({bubbleType, timeStamp}) => bubbleType === Bubbles.TYPE_BUBBLE_MESSAGE_CLIENT && timeStamp)
      .map(({timeStamp}) => Number(timeStamp));
    await dispatch(insertHistoryMessage(times.length > 0 ? Math.min(...times) : Date.now()));
    setIsPulled(false);
  };

  const measure = (bubble: BubbleMessage, index: number, height: number) => {
    const {bubbleId, isHistory, historyServer} = bubble;
    const before = entrances.heights.get(bubbleId);
    if (height === 0 || Math.abs(height - (before ?? 0)) < 0.5) {
      return;
    }
    // The height of dots isn't kept. So the answer that replaces them counts as new.
    if (!isLoading(bubble)) {
      entrances.heights.set(bubbleId, height);
      VAHistoryStore.updateHeight(bubbleId, height);
      VAHistoryStore.updateBubbleShowState(bubbleId, true);
    }
    if (isHistory || historyServer) {
      return;
    }
    if (before !== undefined) {
      // The bubble was there before. If the user has folded or unfolded it, the list must stay where it is.
      isFollowing.current &&= follows.current;
    } else if (list.current?.showsTop(index)) {
      // The user sees where the new bubble begins, so the list scrolls to it. A user who reads further up isn't disturbed.
      isFollowing.current = true;
    }
    scrollOn();
  };

  return (
    <View style={styles.list} onLayout={takeRoom} {...hands}>
      {messageList.length > 0 ? (
        <RowList
          ref={list}
          data={messageList}
          look={messageList}
          keyExtractor={({bubbleId}) => bubbleId}
          initialScrollIndex={messageList.length - 1}
          drawDistance={Number.MAX_SAFE_INTEGER}
          keepsPlace
          showsVerticalScrollIndicator={false}
          contentContainerStyle={isNewUser.current && styles.atBottom}
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode="on-drag"
          refreshing={isPulled}
          onRefresh={pull}
          onContentSizeChange={scrollOn}
          ListFooterComponent={<View style={styles.end} />}
          renderItem={({item, index}) => (
            <View onLayout={({nativeEvent: {layout}}) => measure(item, index, layout.height)}>
              <BubbleRow
                bubble={item}
                topSpace={spaceAbove(item, messageList[index - 1])}
                height={entrances.heights.get(item.bubbleId)}
                delay={entrances.delayOf(item.bubbleId)}
              />
            </View>
          )}
        />
      ) : null}
    </View>
  );
};

/** When each bubble comes in, and how high it was when it was last seen. */
class Entrances {
  readonly heights = new Map<Id, number>();
  private delays = new Map<Id, number>();
  private dots: Id[] = [];

  delayOf(id: Id) {
    return this.delays.get(id) ?? 0;
  }

  /** Bubbles that are added together slide in one after the other. If dots have just gone, they wait for those to slide out. */
  take(messages: BubbleMessage[]) {
    const isFirst = this.delays.size === 0;
    const dots = messages.filter(isLoading).map(({bubbleId}) => bubbleId);
    let delay = this.dots.some((id) => !dots.includes(id)) ? FIRST_PART_MS : 0;
    for (const {bubbleId, direction} of messages) {
      if (!this.delays.has(bubbleId)) {
        const isPart = !isFirst && direction !== 'right' && !dots.includes(bubbleId);
        this.delays.set(bubbleId, isPart ? delay : 0);
        delay += isPart ? NEXT_PART_MS : 0;
      }
    }
    this.dots = dots;
  }
}

const styles = StyleSheet.create({
  list: {flex: 1},
  atBottom: {flexGrow: 1, justifyContent: 'flex-end'},
  end: {height: pxToDim(120)},
});
