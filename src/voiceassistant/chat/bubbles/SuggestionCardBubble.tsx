/*
 * Shows an optional greeting and below it a carousel of question cards, whose content is kept in
 * `ContentConfigReducer` under the bubble's id. `Cards` connects the store, the `Banner` and the
 * `Titles`: a page turn stores the tab index, and a tap on a title moves the banner, whose page
 * turn then stores the index. Each card holds several sets of questions and shows the one at its
 * `localPos`. Its button moves on to the next set or, after a failed request, loads the cards
 * again. A tap on a question asks it or opens its link.
 */
import {useEffect, useRef, useState} from 'react';
import {ActivityIndicator, Animated, Image, Pressable, StyleSheet, useWindowDimensions, View} from 'react-native';
import {useDispatch, useSelector} from 'react-redux';
import {hearEvent} from '../../../core/events';
import {Images} from '../../../core/Images';
import {isSameId} from '../../../core/ids';
import {Banner} from '../../../tessara/Banner';
import {gradient} from '../../../tessara/gradient';
import {Text} from '../../../tessara/Text';
import {everyTap} from '../../../tessara/tapPairs';
import {TalkView} from '../../cards/TalkView';
import {querySuggestionCardData} from '../../conversation/SuggestionCardDataProcessor';
import {newClientMessage} from '../../conversation/VAQueryService';
import {getHitSlopWithSize, onePx, pxToDim} from '../../language/VALayoutUtils';
import {STATE_REQUEST_FAILED, STATE_REQUEST_SENDING, STATE_REQUEST_SUCCESS} from '../../language/VAMessageStates';
import {jumpBrowser} from '../../services/VAHostBridge';
import {type BubbleMessage, doUpdateBubbleListLayoutScrollLock} from '../../state/BubbleMessageReducer';
import {
  type CardQuestion,
  type ContentConfig,
  doUpdateContentConfigLocalIndex,
  doUpdateContentConfigTabIndex,
} from '../../state/ContentConfigReducer';
import {SUGGESTION_CARD_BUBBLE_JITTER} from '../../state/chatEvents';
import type {VADispatch, VAState} from '../../state/reducers';

/** A greeting, and cards of questions to choose from. */
export const SuggestionCardBubble = ({bubble: {bubbleId, introContent}}: {bubble: BubbleMessage}) => {
  // The message itself carries only the greeting. Until an entry with this bubble's id is in the
  // list, no cards are drawn.
  const content = useSelector(
    ({ContentConfigReducer}: VAState) =>
      ContentConfigReducer.contentConfigList.find((card) => isSameId(card.bubbleId, bubbleId))?.contentConfig,
  );
  return (
    <View style={styles.column}>
      {introContent ? <TalkView text={introContent} /> : null}
      {content ? <Cards bubbleId={bubbleId} content={content} /> : null}
    </View>
  );
};

type CardsProps = {bubbleId: BubbleMessage['bubbleId']; content: ContentConfig};

const Cards = ({bubbleId, content}: CardsProps) => {
  const dispatch = useDispatch<VADispatch>();
  const banner = useRef<Banner>(null);
  // Older card bubbles can still be in the chat. Only the newest one listens for the event below,
  // and the others are told to stand still.
  const isNewest = useSelector(({BubbleMessageReducer}: VAState) =>
    isSameId(BubbleMessageReducer.lastSuggestionCardBubbleId, bubbleId),
  );
  const {successfulRequest, tabIndex, titles, assistantcontent} = content;
  const isThere = successfulRequest === STATE_REQUEST_SUCCESS;

  // If the user asks for hot questions again, there is no new bubble: this one moves on to its next card.
  useEffect(() => {
    if (!isNewest) {
      return;
    }
    // The listener goes when another bubble becomes the newest or this one unmounts. Otherwise one
    // event would move several carousels at once.
    const subscription = hearEvent(SUGGESTION_CARD_BUBBLE_JITTER, () => banner.current?.moveBy(1));
    return () => subscription.remove();
  }, [isNewest]);

  // Read by a hook, so that the item width below follows when the window changes its size.
  const {width} = useWindowDimensions();
  // What the button on a card does, with `index` as the card's place in the carousel. After a
  // failure there is no next set to show, so the whole request is made again.
  const change = (index: number) => {
    const {localPos, data = []} = assistantcontent[index] ?? {localPos: 0};
    if (successfulRequest === STATE_REQUEST_FAILED) {
      dispatch(querySuggestionCardData(bubbleId));
    } else {
      // Without this, the list would scroll away if the card's height changes.
      dispatch(doUpdateBubbleListLayoutScrollLock(false));
      // Wraps around after the last set: with three sets, position 2 goes to (2 + 1) % 3 = 0. The
      // remainder has no zero divisor here, as `Card` draws the button outside the failed state
      // only if it has more than one set.
      dispatch(doUpdateContentConfigLocalIndex(bubbleId, index, (localPos + 1) % data.length));
    }
  };

  return (
    <View style={styles.carousel}>
      <Banner
        // A new banner when the cards have loaded, so that it doesn't keep the place of the old one.
        key={String(isThere)}
        ref={banner}
        data={assistantcontent}
        horizontal
        itemWidOrHei={width - pxToDim(120)}
        initialIndex={tabIndex}
        standsStill={!isThere || !isNewest}
        scrollEnabled={isThere}
        hasCircularPoint={false}
        onPage={(index) => dispatch(doUpdateContentConfigTabIndex(bubbleId, index))}
        style={styles.window}
        renderItem={(card, index) => <Card card={card} state={successfulRequest} onChange={() => change(index)} />}
      />
      {titles.length > 1 ? (
        <Titles titles={titles} active={tabIndex} isDisabled={!isThere} onPress={(i) => banner.current?.moveTo(i)} />
      ) : null}
    </View>
  );
};

/**
 * Shared by the styles of the dots and by the calculation of `shift`. If only one of them used
 * other sizes, the titles would miss their dots.
 */
const DOT = {size: pxToDim(12), gap: pxToDim(16)};

type TitlesProps = {titles: string[]; active: number; isDisabled: boolean; onPress: (index: number) => void};

/** The titles slide until the active one is right above its dot. So there is room for any number of them. */
const Titles = ({titles, active, isDisabled, onPress}: TitlesProps) => {
  // The middle of each title within the row, by index, known only after layout. Several titles can
  // report in one pass, so `setCentres` gets a function that adds to the newest record; spreading
  // `centres` itself would lose entries.
  const [centres, setCentres] = useState<Record<number, number>>({});
  const [width, setWidth] = useState(0);
  const translateX = useRef(new Animated.Value(0)).current;
  // The distance of the active dot from the middle, plus the distance of the title's centre from
  // the middle of its row. With three titles, the last active, a dot step of 28, a row 300 wide
  // and a title centred at 250, that is 28 + 150 - 250 = -72: the title moves to 178, where its
  // dot is. Before a title is measured, the last two terms cancel out and only the dot's offset
  // counts.
  const shift = (active - (titles.length - 1) / 2) * (DOT.size + DOT.gap) + width / 2 - (centres[active] ?? width / 2);
  useEffect(() => {
    // Runs again when a new measurement or another active title changes `shift`. Starting it on
    // the same value stops an animation still under way, so the row goes on from where it is. The
    // native driver can be used because only a transform is animated.
    Animated.timing(translateX, {toValue: shift, duration: 200, useNativeDriver: true}).start();
  }, [translateX, shift]);
  return (
    <>
      <Animated.View
        style={[styles.titles, {transform: [{translateX}]}]}
        accessibilityRole="tablist"
        onLayout={({nativeEvent: {layout}}) => setWidth(layout.width)}
      >
        {titles.map((title, i) => (
          <Pressable
            key={i}
            disabled={isDisabled}
            hitSlop={getHitSlopWithSize(16)}
            accessibilityRole="tab"
            aria-selected={i === active}
            onPress={() => onPress(i)}
            onLayout={({nativeEvent: {layout}}) => setCentres((old) => ({...old, [i]: layout.x + layout.width / 2}))}
          >
            <Text style={[styles.tab, i === active && styles.active]} numberOfLines={1}>
              {title}
            </Text>
          </Pressable>
        ))}
      </Animated.View>
      <View style={styles.dots}>
        {titles.map((_, i) => (
          <View key={i} style={[styles.dot, i === active && styles.activeDot]} />
        ))}
      </View>
    </>
  );
};

/**
 * `onChange` is already bound to this card's place in the carousel, so the card needn't know its
 * index.
 */
type CardProps = {
  card: ContentConfig['assistantcontent'][number];
  state: ContentConfig['successfulRequest'];
  onChange: () => void;
};

const Card = ({card: {title, data = [], localPos}, state, onChange}: CardProps) => {
  // `data` is a list of sets, and `localPos` selects one. Undefined means that there is nothing to
  // list: the request isn't done, has failed, or there is no set at that position. The body then
  // shows the spinner while sending, and the network message otherwise.
  const questions = state === STATE_REQUEST_SUCCESS ? data[localPos] : undefined;
  // After a failure the button offers to load again, even with no data. Otherwise it offers
  // another set, but only if there is more than one; an empty label leaves the button out.
  const label = state === STATE_REQUEST_FAILED ? '重新加载' : data.length > 1 ? '换一批' : '';
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Text style={styles.headText}>{title}</Text>
      </View>
      <View style={styles.body}>
        {questions?.map((question, i) => (
          <Question key={i} question={question} />
        ))}
        {questions ? null : (
          <View style={styles.middle}>
            {state === STATE_REQUEST_SENDING ? (
              <ActivityIndicator size="large" />
            ) : (
              <Text style={styles.tab}>你的网络好像有点问题噢!</Text>
            )}
          </View>
        )}
      </View>
      {label ? (
        <Pressable style={styles.button} accessibilityRole="button" onPress={everyTap(onChange)}>
          <Image source={Images.refresh} />
          <Text style={styles.tab}>{label}</Text>
        </Pressable>
      ) : null}
    </View>
  );
};

/**
 * Looked up by `note`. Object keys are strings, so `'1'` finds the same mark as 1; any other note
 * gives undefined and no mark.
 */
const MARKS: Partial<Record<string, string>> = {1: '新', 2: '热'};

/**
 * A question of type 2 opens its `url`, and any other sends its `title` as a message. `String`
 * lets the type arrive as a number or as text.
 */
const Question = ({question: {title, note = '', type, url}}: {question: CardQuestion}) => {
  const dispatch = useDispatch<VADispatch>();
  const mark = MARKS[note];
  return (
    <Pressable
      style={styles.row}
      accessibilityRole="button"
      onPress={() => (String(type) === '2' ? jumpBrowser(url ?? '') : dispatch(newClientMessage(title)))}
    >
      <Text style={styles.question} numberOfLines={1}>
        {title}
      </Text>
      {mark ? <Text style={styles.mark}>{mark}</Text> : null}
    </Pressable>
  );
};

const styles = StyleSheet.create({
  column: {gap: pxToDim(24)},
  // The neighbours of a card are seen up to the window's edges.
  carousel: {marginHorizontal: -pxToDim(32), alignItems: 'center', overflow: 'hidden'},
  window: {overflow: 'visible'},
  card: {
    flex: 1,
    marginHorizontal: pxToDim(8),
    borderRadius: pxToDim(20),
    overflow: 'hidden',
    backgroundColor: '#ffffff',
  },
  head: {padding: pxToDim(24), ...gradient('linear-gradient(to right, #fb4c4c, #fc8a47)')},
  headText: {fontSize: pxToDim(32), fontWeight: 'bold', color: '#ffffff'},
  body: {minHeight: 200, paddingHorizontal: pxToDim(28)},
  middle: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  row: {flexDirection: 'row', alignItems: 'center', gap: pxToDim(12), paddingVertical: pxToDim(22)},
  question: {flexShrink: 1, fontSize: pxToDim(30), color: '#323232'},
  mark: {
    paddingHorizontal: pxToDim(8),
    borderRadius: pxToDim(6),
    fontSize: pxToDim(20),
    lineHeight: pxToDim(30),
    color: '#ffffff',
    backgroundColor: '#e93030',
    overflow: 'hidden',
  },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: pxToDim(12),
    padding: pxToDim(24),
    borderTopWidth: onePx,
    borderTopColor: '#eeeeee',
  },
  titles: {flexDirection: 'row', flexShrink: 0, alignSelf: 'center', gap: pxToDim(32), marginTop: pxToDim(20)},
  tab: {fontSize: pxToDim(28), color: '#999999'},
  active: {color: '#e93030'},
  dots: {flexDirection: 'row', gap: DOT.gap, marginVertical: pxToDim(12)},
  dot: {width: DOT.size, height: DOT.size, borderRadius: DOT.size / 2, backgroundColor: '#999999'},
  activeDot: {backgroundColor: '#e93030'},
});
