/*
 * Draws two text cards of an answer: one lists labelled lines, the other shows a stock's score,
 * rating and advice. Both get `data` as `unknown` and read it through the same helpers. Where a
 * labelled text or a score is missing, `--` stands in its place.
 */
import {StyleSheet, View} from 'react-native';
import {recordOf, recordsOf} from '../../core/texts/json';
import {Text} from '../../tessara/Text';
import {plainText} from '../language/html';
import {wordsOf} from '../language/texts';
import {BullAndBear} from './BullAndBear';
import {figureOf} from './figures';
import {CardTitle, VASectionTitle} from './titles';

/** What a server tells under a title. */
type Told = {title?: string | null; data?: unknown};

/** Figures and sentences, line by line. */
export const SimpleText = ({data: {title, data}}: {data: Told}) => {
  // The title comes from the first block only, while the lines of all blocks run on in one list.
  // Line numbers start again in each block, so the keys need the block's number too.
  const blocks = recordsOf(recordOf(data).result);
  return (
    <View style={[styles.card, styles.sentences]}>
      <VASectionTitle title={blocks[0]?.title} />
      <CardTitle title={title ?? ''} />
      {blocks.flatMap(({content}, block) =>
        recordsOf(content).map(({label, text}, i) => (
          <Text key={`${block} ${i}`} style={styles.line}>
            {wordsOf(label) ? `${wordsOf(label)}:${plainText(text) || '--'}` : plainText(text)}
          </Text>
        )),
      )}
    </View>
  );
};

/** What to do with a stock, from selling to buying. */
export const RATINGS = ['卖出', '减持', '中性', '增持', '买入'];

/** The server counts the ratings from 1. Without a rating it is the middle one. */
const ratingOf = (bull: unknown) => {
  // A rating of 1 gives place 0, the first entry, and 3.7 is cut to 3, the middle one. No figure
  // counts as 0, which gives -1 and so the middle entry. Figures above 5 start again at the front:
  // 6 gives the first.
  const place = Math.trunc(figureOf(bull) ?? 0) - 1;
  return RATINGS[place < 0 ? 2 : place % RATINGS.length] ?? '';
};

/** What is thought of a stock: a score from 0 to 10, what to do, and why. */
export const ZhenguScoreAndSugs = ({data: {title, data}}: {data: Told}) => {
  // A score of 0 is a real score, so only `undefined` counts as missing. The heading shows
  // `_score` as it was sent, while the gauge gets ten times the figure: 7.5 becomes 75. The last
  // section, with its title, appears only if there is a comment.
  const {_score, _bull, _short, _mid, _long, _content} = recordOf(data);
  const score = figureOf(_score);
  const comment = plainText(_content);
  return (
    <View style={[styles.card, styles.diagnosis]}>
      <Text style={styles.title}>{wordsOf(title)}</Text>
      <VASectionTitle title={`诊股得分 ${score === undefined ? '--' : _score}`} />
      <BullAndBear score={score === undefined ? undefined : 10 * score} text={ratingOf(_bull)} />
      <View style={styles.suggestions}>
        {[
          {label: '短期建议: ', text: _short},
          {label: '中期建议: ', text: _mid},
          {label: '长期建议: ', text: _long},
        ].map(({label, text}) => (
          <View key={label} style={styles.suggestion}>
            <Text style={styles.label}>{label}</Text>
            <Text style={styles.text}>{plainText(text) || '--'}</Text>
          </View>
        ))}
      </View>
      {comment ? (
        <>
          <VASectionTitle title="千股千评" />
          <Text style={styles.comment}>{comment}</Text>
        </>
      ) : null}
    </View>
  );
};

/**
 * In a suggestion, `flex: 1` gives the text the width that its label leaves, so long advice wraps
 * beside the label.
 */
const styles = StyleSheet.create({
  card: {paddingHorizontal: 16},
  sentences: {paddingBottom: 11},
  line: {marginBottom: 5, fontSize: 15, lineHeight: 22, color: '#323232'},
  diagnosis: {paddingTop: 24},
  title: {fontSize: 17, fontWeight: 'bold', color: '#323232'},
  suggestions: {marginTop: 20},
  suggestion: {flexDirection: 'row', gap: 8, marginBottom: 8},
  label: {fontSize: 14, color: '#999999'},
  text: {flex: 1, fontSize: 14, color: '#323232'},
  comment: {marginBottom: 16, fontSize: 15, lineHeight: 22, color: '#323232'},
});
