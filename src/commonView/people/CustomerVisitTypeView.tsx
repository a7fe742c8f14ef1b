import {useMemo} from 'react';
import {StyleSheet, View} from 'react-native';
import {CONTENT_SHARES} from '../../core/api/visitorProfile';
import {Colors} from '../../core/Colors';
import {withDecimals} from '../../core/texts/money';
import {narrowScale} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {CustomEcharts} from '../CustomEcharts/CustomEcharts';
import {ringOption} from '../CustomEcharts/ringOption';

const SIZE = 160 * narrowScale;

/** The server's names for kinds of content and times of day, in the order of the legends. */
const FIELDS = {
  type: [
    'report',
    'news',
    'marketAnalysis',
    'productAnalysis',
    'productDetail',
    'productComparasion',
    'productAICard',
    'lifeCurve',
  ],
  time: ['8时-10时', '10时-12时', '12时-14时', '14时-16时', '16时-18时', '18时-20时', '20时-22时', '22时-8时'],
  clueAnalysis: CONTENT_SHARES,
};

export const TIME_SLOTS = FIELDS.time;

export const VISIT_COLORS = [
  '#2F97FF',
  '#FF5646',
  '#50E3C2',
  '#F99116',
  '#2D56D4',
  '#CD41CC',
  '#2C9F3B',
  '#CF0000',
  '#FFF000',
];

type Shares = Partial<Record<string, number>>;

type Props = {
  titleArray: string[];
  colorArray: string[];
  contentHeight?: number;
} & (
  | {type: keyof typeof FIELDS; data: Shares}
  /** The shares themselves, in the order of the titles. */
  | {type: 'analysis'; data: number[]}
);

const valuesOf = (props: Props): (number | undefined)[] =>
  props.type === 'analysis' ? props.data : FIELDS[props.type].map((field) => props.data[field]);

/** Whether there is anything to draw. If all shares are 0, there is no ring. */
export const hasShares = (data?: Shares | null) => Object.values(data ?? {}).some((share) => (share ?? 0) > 0);

/** How somebody's visits are spread, as a ring with its legend. */
export const CustomerVisitTypeView = (props: Props) => {
  const {titleArray, colorArray, contentHeight = 200} = props;
  const values = valuesOf(props);
  const text = JSON.stringify([colorArray, values]);
  // Shares that are loaded again are mostly the same. Then the ring isn't drawn again.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the text holds both values.
  const option = useMemo(
    () =>
      ringOption(
        colorArray,
        values.map((value) => value || 0),
      ),
    [text],
  );
  return (
    <View style={[styles.row, {height: contentHeight}]}>
      <View style={styles.ring}>
        <CustomEcharts option={option} width={SIZE} height={SIZE} />
      </View>
      <View style={styles.legend}>
        {titleArray.map((title, i) => {
          const value = values[i];
          return (
            <View key={i} style={styles.entry}>
              <View style={[styles.dot, {backgroundColor: colorArray[i]}]} />
              <Text style={styles.title} numberOfLines={1}>
                {title}
              </Text>
              <Text style={styles.value}>{withDecimals(value, '%')}</Text>
            </View>
          );
        })}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center'},
  ring: {width: SIZE, pointerEvents: 'none'},
  legend: {gap: 8},
  entry: {flexDirection: 'row', alignItems: 'center'},
  dot: {width: 6, height: 6, marginRight: 8, borderRadius: 3},
  title: {width: 80 * narrowScale, fontSize: 12, color: Colors.gray_9FA9BA},
  value: {fontSize: 12, color: Colors.black_595959, fontVariant: ['tabular-nums']},
});
