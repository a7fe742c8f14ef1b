/*
 * Shows follow-up questions below an answer, taken from `VAGlobalStatus.timeSharing` if the answer
 * is the last one and that list has entries, otherwise from the answer's `bubbleSugData`.
 * `SuggestionBubble` picks the source, decides between a button for the choice dialog, nothing,
 * and a list, and `Rows` handles the taps. A tap either sends the question or raises an event that
 * hands the text to the input field, as `wayOf` decides. A sent question leaves the shared list,
 * and for some answers it also folds the rows away, which is stored with the message.
 */
import {useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {useDispatch} from 'react-redux';
import {raiseEvent} from '../../../core/events';
import {Text} from '../../../tessara/Text';
import {VAHtmlView} from '../../cards/VAHtmlView';
import type {SuggestionEntry, SuggestionItem} from '../../conversation/readAnswer';
import {newClientMessage} from '../../conversation/VAQueryService';
import {getTrackList} from '../../language/records';
import {
  MESSAGE_SENDING_TYPE_FENSHICLICK,
  MESSAGE_SENDING_TYPE_SUG,
  SUG_LIST_TYPE_COMMON,
  SUG_LIST_TYPE_SIFT,
} from '../../language/VAConstants';
import {onePx, pxToDim} from '../../language/VALayoutUtils';
import {COMMAND, IQUORRA, KEFU, RECOMMEND, ZHENGU} from '../../language/VASources';
import {doShowModalDisambiguation} from '../../state/BottomSuggestionReducer';
import {type BubbleMessage, doUpdateFlowerMessageExtraContent} from '../../state/BubbleMessageReducer';
import {PASTE_TO_TEXT_INPUT} from '../../state/chatEvents';
import type {VADispatch} from '../../state/reducers';
import {type TimeSharingQuestion, VAGlobalStatus} from '../../state/VAGlobalStatus';

type Entry = SuggestionEntry & {sug?: SuggestionItem[]; attach_question?: string};

/** What a tap on a row does: ask at once, put the text into the field, or add it there as a condition. */
type Way = 'send' | 'paste' | 'condition';

/**
 * `RECOMMEND` wins whatever the `showType` is. `IQUORRA` pastes only with the sift type; all other
 * cases, a missing source included, send at once.
 */
const wayOf = (source: string | undefined, showType: string | undefined): Way => {
  if (source === RECOMMEND) {
    return 'condition';
  }
  return source === IQUORRA && showType === SUG_LIST_TYPE_SIFT ? 'paste' : 'send';
};

/**
 * Gives the questions the shape of `bubbleSugData`, so that the rendering below needs no second
 * path. `asktitle` becomes the text that is sent and `showtitle` the one on the row: 为什么涨停 is
 * asked by tapping 为什么涨停？.
 */
const suggestionsOf = (moves: TimeSharingQuestion[]) => ({
  title: '下列内容可能对你有帮助',
  content: [{sug: moves.map(({asktitle, showtitle}) => ({click_sug: asktitle, display_sug: showtitle}))}],
  showType: SUG_LIST_TYPE_COMMON,
});

/** What can be asked next. */
export const SuggestionBubble = ({bubble}: {bubble: BubbleMessage}) => {
  const dispatch = useDispatch<VADispatch>();
  const {bubbleId, bubbleType, content, source, ansType, extraContent} = bubble;
  // Questions about a stock's price move replace the answer's own suggestions, until all of them were asked.
  const [moves] = useState(content.isLastAnswer ? VAGlobalStatus.timeSharing : []);
  // `moves` is a snapshot from the first render. Asking a question shrinks the shared list, but
  // the rows of a mounted bubble stay; the next bubble to mount starts from the shorter list.
  const isAboutMove = moves.length > 0;
  const {title, content: entries = [], showType} = isAboutMove ? suggestionsOf(moves) : (content.bubbleSugData ?? {});
  const stored = extraContent?.suggestionBubble as {showSugList?: boolean} | undefined;
  // Starts from what was stored with the message, so that rows dismissed earlier don't come back
  // when the bubble is mounted again. With nothing stored, they are listed.
  const [isListed, setIsListed] = useState(stored?.showSugList ?? true);
  // Questions about a move are shown even if the rows were dismissed before.
  const isOpen = isListed || isAboutMove;

  // The early returns begin only here, below the last hook, because React needs the same hooks in
  // the same order on each render. An `IQUORRA` answer of any other type gets a button that opens
  // the dialog with its suggestions, or nothing if it already has `bubbleData`.
  if (!isAboutMove && source === IQUORRA && showType !== SUG_LIST_TYPE_SIFT && showType !== SUG_LIST_TYPE_COMMON) {
    return content.bubbleData?.length > 0 ? null : (
      <Pressable
        style={[styles.bubble, styles.choose]}
        accessibilityRole="button"
        onPress={() => dispatch(doShowModalDisambiguation(content.bubbleSugData))}
      >
        <Text style={styles.pale}>请选择具体问句</Text>
      </Pressable>
    );
  }

  // Only the first entry is used. If it has no rows, the title isn't shown either.
  const [first]: Entry[] = entries;
  if (!first?.sug?.length) {
    return null;
  }
  // These answers ask the user to choose a row. After the choice, all rows go.
  const isDismissed = !isAboutMove && ansType === 'DOUBLE_CHECK' && [ZHENGU, KEFU, COMMAND].includes(source ?? '');
  // The local state hides the rows at once, and the dispatch keeps that choice in the message. The
  // title stays in place.
  const dismiss = () => {
    setIsListed(false);
    dispatch(doUpdateFlowerMessageExtraContent(bubbleId, bubbleType, 'suggestionBubble', {showSugList: false}));
  };
  return (
    <View style={[styles.bubble, isOpen && styles.open]}>
      {title ? (
        <View style={isOpen && styles.above}>
          <VAHtmlView html={title} style={styles.title} maxWidth={pxToDim(600)} hasLinks />
        </View>
      ) : null}
      {isOpen ? (
        <Rows
          entry={first}
          way={isAboutMove ? 'send' : wayOf(source, showType)}
          isAboutMove={isAboutMove}
          onSent={isDismissed ? dismiss : undefined}
        />
      ) : null}
    </View>
  );
};

type RowsProps = {entry: Entry; way: Way; isAboutMove?: boolean; onSent?: () => void};

const Rows = ({entry: {sug = [], attach_question}, way, isAboutMove, onSent}: RowsProps) => {
  const dispatch = useDispatch<VADispatch>();
  // Folded over all rows, not just the tapped one, since the tracking data of a tap carries this
  // list beside the row's own `content_type`.
  const trackList = sug.reduce<string | null | undefined>(
    (list, {content_type}) => getTrackList(content_type, list),
    '',
  );

  // Both parameters are sent as quoted text: a `source` of `a` becomes `["a"]`, and a
  // `secondary_source` of `b` becomes `"b"`. Without a value they are undefined.
  const send = ({click_sug, display_sug, source, secondary_source, content_type}: SuggestionItem) => {
    const isTaken = dispatch(
      newClientMessage(click_sug, {
        sendType: isAboutMove ? MESSAGE_SENDING_TYPE_FENSHICLICK : MESSAGE_SENDING_TYPE_SUG,
        params: {
          direct_mode: source ? JSON.stringify([source]) : undefined,
          secondary_intent: secondary_source ? `"${secondary_source}"` : undefined,
        },
        track: content_type ? {trackId: content_type, trackList} : undefined,
      }),
    );
    // If the message isn't taken, nothing changes and the row can be tapped again. The filter also
    // runs for ordinary suggestions, where it drops an entry only if its `showtitle` equals the
    // row's text.
    if (isTaken) {
      VAGlobalStatus.timeSharing = VAGlobalStatus.timeSharing.filter(({showtitle}) => showtitle !== display_sug);
      onSent?.();
    }
  };
  // Only fills the input field: nothing is sent, and `onSent` isn't called. As a condition,
  // `click_sug` follows the entry's `attach_question`: `A` and `B` give `A;B`, and without an
  // `attach_question` just `B`.
  const paste = ({click_sug}: SuggestionItem) =>
    raiseEvent(
      PASTE_TO_TEXT_INPUT,
      way === 'condition'
        ? {type: 'addCondition', text: [attach_question, click_sug].filter(Boolean).join(';')}
        : {type: 'suggestionItem', text: click_sug},
    );

  return sug.map((item, i) => (
    <Pressable
      key={i}
      style={styles.row}
      accessibilityRole="button"
      onPress={() => (way === 'send' ? send(item) : paste(item))}
    >
      <Text style={styles.question}>{item.display_sug}</Text>
    </Pressable>
  ));
};

const styles = StyleSheet.create({
  bubble: {
    alignSelf: 'flex-start',
    paddingHorizontal: pxToDim(32),
    paddingVertical: pxToDim(24),
    borderRadius: pxToDim(20),
    borderTopLeftRadius: 0,
    backgroundColor: '#ffffff',
  },
  open: {alignSelf: 'stretch', paddingBottom: pxToDim(4)},
  choose: {borderTopLeftRadius: pxToDim(20)},
  pale: {fontSize: pxToDim(28), color: '#666666'},
  above: {marginBottom: pxToDim(20)},
  title: {fontSize: pxToDim(28), lineHeight: pxToDim(40), color: '#666666'},
  row: {paddingVertical: pxToDim(24), borderTopWidth: onePx, borderTopColor: '#eeeeee'},
  question: {fontSize: pxToDim(30), lineHeight: pxToDim(42), color: '#4691ee'},
});
