/*
 * Draws a diagnosis in two parts that don't depend on each other: a row of four rings from
 * `baseData`, and below it the comments from `desc`. Codes in the answer are turned into words and
 * colours by the two tables here, and a code that a table lacks leaves its word out instead of
 * failing.
 */
import {StyleSheet, View} from 'react-native';
import {isRecord, recordOf, recordsOf} from '../../../core/texts/json';
import {amountOf} from '../../charts/figures';
import {CardTitle} from '../../charts/titles';
import {withUnit, wordsOf} from '../../language/texts';
import {pxToDim} from '../../language/VALayoutUtils';
import type {CardProps} from '../answerContext';
import {LeftTextRow} from './LeftTextRow';
import {TopBottomView} from './TopBottomView';

/**
 * The keys are matched as text, so 4 and '4' both give 增持. Selling is green and buying red.
 */
const SUGGESTIONS: Partial<Record<string, {text: string; color: string}>> = {
  1: {text: '卖出', color: '#009900'},
  2: {text: '减持', color: '#009900'},
  3: {text: '观望', color: '#323232'},
  4: {text: '增持', color: '#e93030'},
  5: {text: '买入', color: '#e93030'},
};

/**
 * A comment of another type is still shown, but without a tag.
 */
const ASPECTS: Partial<Record<string, string>> = {
  technical: '技术面',
  basic: '基本面',
  message: '消息面',
  funds: '基金面',
};

/** What is thought of a stock, from several sides. */
export const MultiDoctorView = ({card: {title, data}}: CardProps) => {
  const {baseData, desc} = recordOf(data?.result);
  return (
    <View style={styles.card}>
      <CardTitle title={title} />
      {isRecord(baseData) ? <DoctorScoreView data={baseData} /> : null}
      <View style={styles.comments}>
        {recordsOf(desc).map(({tag_type, text}, i) =>
          tag_type && text ? <LeftTextRow key={i} leftText={ASPECTS[tag_type]} text={text} /> : null,
        )}
      </View>
    </View>
  );
};

/** The stock's score, what to do with it, and its rank among others. A score or a rank of 0 means that there is none. */
const DoctorScoreView = ({data}: {data: Record<string, unknown>}) => {
  const {score, suggest, ko, ranking, totalStocks} = data;
  // Its colour also paints the score: with `suggest` '4', a score of 78 is red. Without a
  // suggestion both rings fall back to the defaults of `TopBottomView`.
  const suggestion = SUGGESTIONS[String(suggest)];
  // A rank needs both numbers: 12 and 148 give 12/148, but 3 without a total gives an empty ring.
  const isRanked = amountOf(ranking) && amountOf(totalStocks);
  // Rings without a figure keep their label, so the row has four places in every case.
  return (
    <View style={styles.scores}>
      <TopBottomView label="综合得分" text={amountOf(score) ? wordsOf(score) : ''} color={suggestion?.color} />
      <TopBottomView label="持仓建议" size={28} {...suggestion} />
      <TopBottomView label="打败股票" text={amountOf(ko) ? withUnit(String(ko), '%') : ''} />
      <TopBottomView label="同行排名" text={isRanked ? String(ranking) : ''} note={isRanked ? `/${totalStocks}` : ''} />
    </View>
  );
};

const styles = StyleSheet.create({
  card: {paddingHorizontal: pxToDim(32), paddingBottom: pxToDim(32)},
  scores: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginTop: pxToDim(40),
    marginBottom: pxToDim(34),
  },
  comments: {gap: pxToDim(40), marginTop: pxToDim(8)},
});
