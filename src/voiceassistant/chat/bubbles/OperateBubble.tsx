/*
 * Draws a message made of sections: the texts of its `labels` sections as talk text, and rows of
 * its `questions` sections as one card with ranks. A tap on a row goes to `run`, which asks the
 * question in the chat or opens a target through the host, depending on the row's fields. Rows
 * without a `title` are also tied to `VAGlobalStatus.timeSharing`, a list shared with the
 * suggestions bubble: once such a question is taken, it leaves that list.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import {useDispatch} from 'react-redux';
import {Text} from '../../../tessara/Text';
import {TalkView} from '../../cards/TalkView';
import {newClientMessage} from '../../conversation/VAQueryService';
import {MESSAGE_SENDING_TYPE_CLICK, MESSAGE_SENDING_TYPE_FENSHICLICK} from '../../language/VAConstants';
import {onePx, pxToDim} from '../../language/VALayoutUtils';
import {jumpBrowser} from '../../services/VAHostBridge';
import type {BubbleMessage} from '../../state/BubbleMessageReducer';
import type {VADispatch} from '../../state/reducers';
import {VAGlobalStatus} from '../../state/VAGlobalStatus';

/** A question of the day, or one about a stock's move, which has a `showtitle`. */
type Question = {title?: string; content?: string; operator?: string; showtitle?: string; asktitle?: string};
type Label = {title?: string; content?: string};
type Section = {type: string; content?: (Question & Label)[]};

const MOST_QUESTIONS = 5;
/**
 * Colours for ranks 1 to 3. Index 3 and up gives undefined, so NO.4 and NO.5 fall back to grey.
 */
const RANK_COLOURS = ['#fd4332', '#ff801a', '#fea31e'];

/**
 * With `||` an empty `title` falls through to `showtitle` as well. A row with neither isn't drawn,
 * and if no row has a text, the card isn't either.
 */
const textOf = (question?: Question) => question?.title || question?.showtitle;

/** What the servers want to be seen first: short texts, and up to five ranked questions. */
export const OperateBubble = ({bubble: {content}}: {bubble: BubbleMessage}) => {
  const dispatch = useDispatch<VADispatch>();
  // Joins the rows of all sections of one kind, in their order. Content that isn't an array counts
  // as no rows, so a malformed message gives an empty bubble and no exception.
  const rowsOf = (kind: string) =>
    (Array.isArray(content) ? (content as Section[]) : [])
      .filter(({type}) => type === kind)
      .flatMap((section) => (Array.isArray(section.content) ? section.content : []));
  const labels = rowsOf('labels');
  const questions = rowsOf('questions').slice(0, MOST_QUESTIONS);

  // A missing or empty `title` marks a question about a stock's move, and `operator` isn't looked
  // at then. With a `title`, the operator decides; an unknown one makes the tap do nothing.
  const run = ({title, content: target, operator, showtitle, asktitle}: Question) => {
    if (!title) {
      if (dispatch(newClientMessage(asktitle, {sendType: MESSAGE_SENDING_TYPE_FENSHICLICK}))) {
        // Runs only if the dispatch returned something truthy, so a question that wasn't taken
        // stays on offer. A new array is assigned, which leaves a suggestions bubble that still
        // holds the old one unchanged.
        VAGlobalStatus.timeSharing = VAGlobalStatus.timeSharing.filter((one) => one.showtitle !== showtitle);
      }
    } else if (operator === 'send') {
      dispatch(newClientMessage(target, {sendType: MESSAGE_SENDING_TYPE_CLICK}));
    } else if (operator === 'jumpWithClient') {
      jumpBrowser(target ?? '');
    }
  };

  return (
    <View style={styles.column}>
      {labels.map((label, i) => {
        const text = label?.title || label?.content;
        return <TalkView key={i} text={text} />;
      })}
      {questions.some(textOf) ? (
        <View style={styles.card}>
          {questions.map((question, i) =>
            textOf(question) ? (
              <Pressable
                key={i}
                style={[styles.row, i > 0 && styles.line]}
                accessibilityRole="button"
                onPress={() => run(question)}
              >
                <Text style={[styles.rank, {color: RANK_COLOURS[i] ?? '#666666'}]}>{`NO.${i + 1}`}</Text>
                <Text style={styles.question} numberOfLines={2}>
                  {textOf(question)}
                </Text>
              </Pressable>
            ) : null,
          )}
        </View>
      ) : null}
    </View>
  );
};

const styles = StyleSheet.create({
  column: {gap: pxToDim(12)},
  card: {
    width: pxToDim(560),
    maxWidth: '100%',
    paddingHorizontal: pxToDim(32),
    borderRadius: pxToDim(20),
    borderTopLeftRadius: 0,
    backgroundColor: '#ffffff',
  },
  row: {flexDirection: 'row', alignItems: 'center', gap: pxToDim(20), paddingVertical: pxToDim(24)},
  line: {borderTopWidth: onePx, borderTopColor: '#eeeeee'},
  rank: {fontSize: pxToDim(28), fontWeight: 'bold'},
  question: {flex: 1, fontSize: pxToDim(30), fontWeight: 'bold', color: '#323232'},
});
