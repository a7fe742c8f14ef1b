/*
 * Turns one section of company data into lines of a name and a value, and draws them with
 * `MainIndexRow`. `type` picks the function in `LINES` that reads the section, and also the
 * layout: main figures stand two to a line, the others take a whole line each.
 */
import {StyleSheet, useWindowDimensions, View} from 'react-native';
import {recordsOf} from '../../../core/texts/json';
import {IPHONE_X_WIDTH} from '../../../tessara/ScreenMetrics';
import {MainIndexRow} from '../../charts/MainIndexRow';
import {wordsOf} from '../../language/texts';
import {pxToDim, useCardWidth} from '../../language/VALayoutUtils';
import {parseRemindData} from './companyEvents';

type Section = Record<string, unknown>;
type Line = {nameData: unknown; valueData: unknown};

/**
 * The order matters, as the lines are drawn in pairs. 同比增长 occurs twice and is understood only
 * from the figure to its left: yysrtb belongs to yysr, and jlrtb to jlr. A single entry added or
 * removed in front would tear these pairs apart.
 */
const MAIN = [
  ['市盈率', 'syl'],
  ['市净率', 'sjl'],
  ['每股收益', 'mgsy'],
  ['每股净资产', 'mgjzc'],
  ['营业收入', 'yysr'],
  ['同比增长', 'yysrtb'],
  ['净利润', 'jlr'],
  ['同比增长', 'jlrtb'],
] as const;

const mainLines = (map: Section): Line[] => MAIN.map(([nameData, key]) => ({nameData, valueData: map[key]}));

/** How many shareholders there are, and how many more or fewer than before. */
const shareholdersOf = ({gdrs, rsbh}: Section) => {
  const [count, change] = [wordsOf(gdrs), wordsOf(rsbh)];
  // A count of '5万' with a change of '-3%' gives '5万较上期-3%'. Without a change the count stands
  // alone, and a change without a count is not shown.
  return count && change ? `${count}较上期${change}` : count;
};

/**
 * The first record in `flash` is preferred. `dydgd` is used if there is no such record or it has
 * no name.
 */
const largestOf = ({flash, dydgd}: Section) => wordsOf(recordsOf(flash)[0]?.name) ?? dydgd;

const institutionsOf = ({jgcgbl, jgcgjs}: Section) => {
  const [share, count] = [wordsOf(jgcgbl), wordsOf(jgcgjs)];
  // `Number` makes '0.00' count as no holding too. A share of '12.5' with a count of '30' gives
  // '12.5%(30家)', and without the count just '12.5%'.
  return share && Number(share) !== 0 ? `${share}%${count ? `(${count}家)` : ''}` : '无机构持仓';
};

const holderLines = (map: Section): Line[] => [
  {nameData: '总股本', valueData: map.zgb},
  {nameData: '流通股本', valueData: map.ltgb},
  {nameData: '股东人数', valueData: shareholdersOf(map)},
  {nameData: '第一大股东', valueData: largestOf(map)},
  {nameData: '前十大股东占比', valueData: map.sdgdzb},
  {nameData: '机构投资者占比', valueData: institutionsOf(map)},
];

const remindLines = ({remind}: Section): Line[] =>
  parseRemindData(remind).map(({date, sentence}) => ({nameData: date, valueData: sentence}));

/**
 * The type of the `type` prop is derived from these keys, so a new kind of section starts with an
 * entry here.
 */
const LINES = {main: mainLines, holder: holderLines, remind: remindLines};

type Props = {map: Section; type: keyof typeof LINES};

/** A company's figures, its shareholders, or what happened to it, line by line. */
export const MainIndexTable = ({map, type}: Props) => {
  const cardWidth = useCardWidth();
  // The gap between two figures in one line. It is smaller on a narrow phone, where the figures need the room.
  const gap = pxToDim(useWindowDimensions().width < IPHONE_X_WIDTH ? 24 : 64);
  // Two halves and the gap add up to the card's width: for 300 and a gap of 32, each is 134 wide.
  const half = {width: (cardWidth - gap) / 2};
  return (
    <View style={styles.table}>
      {LINES[type](map).map((line, i) => (
        <View key={i} style={type === 'main' ? half : styles.whole}>
          <MainIndexRow {...line} lines={2} valueStyle={type === 'remind' && styles.sentence} />
        </View>
      ))}
    </View>
  );
};

/**
 * With `space-between`, the room that two halves leave over becomes the gap between them.
 */
const styles = StyleSheet.create({
  table: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    paddingHorizontal: pxToDim(32),
  },
  whole: {width: '100%'},
  sentence: {width: pxToDim(440), textAlign: 'left'},
});
