/*
 * Draws a company profile: three labelled texts and, if there are revenue rows, a ring that opens
 * beside a list of those rows. Amounts are brought to one scale before they become slices. The
 * ring and the list are tied only by position: `place` in a slice and `i` in the list pick the
 * colour, so both must come from the same `rows` in the same order.
 */
import {arc} from 'd3-shape';
import {StyleSheet, useWindowDimensions, View} from 'react-native';
import Svg, {G, Path} from 'react-native-svg';
import {Text} from '../../tessara/Text';
import {wordsOf} from '../language/texts';
import {figureOf} from './figures';
import {MainIndexRow} from './MainIndexRow';
import {colourOf, SERIES_PALETTE} from './palette';
import {openedTo, slicesOf} from './slices';
import {VASectionTitle} from './titles';
import {useSweep} from './useSweep';

/**
 * Factors that make amounts comparable: 1.2 with 亿 becomes 120,000,000 and 3000 with 万 becomes
 * 30,000,000, so the first slice is four times the second.
 */
const UNITS: Partial<Record<string, number>> = {万: 10_000, 亿: 100_000_000};

type Revenue = {name?: string; value?: {value?: unknown; unit?: string}};
type CompanyProfile = {
  area?: string;
  hy?: string;
  zyyw?: string;
  yygc?: {flash?: {color?: string}[] | string; data?: Revenue[]; report?: string};
};

/**
 * The colours may come as a list or as JSON text of one. Entries without a colour are dropped, and
 * later ones move up. Text that can't be parsed, a value that isn't a list, or a null entry throws
 * and ends in the palette, as does a list without colours.
 */
const coloursOf = (flash: NonNullable<CompanyProfile['yygc']>['flash']) => {
  try {
    const entries: {color?: string}[] | null = typeof flash === 'string' ? JSON.parse(flash) : flash;
    const colours = entries?.flatMap(({color}) => color ?? []) ?? [];
    return colours.length > 0 ? colours : SERIES_PALETTE;
  } catch {
    return SERIES_PALETTE;
  }
};

type Props = {map: CompanyProfile; needFTenTitle?: boolean};

/** Where a company is, what it does, and what it earns its money with. */
export const ArcContainerWithAnim = ({map: {area, hy, zyyw, yygc}, needFTenTitle}: Props) => {
  // The ring scales with the window: at a width of 360 the radius is 40, the hole 17.5, and the
  // darker inner band reaches to 25.
  const radius = useWindowDimensions().width / 9;
  const part = useSweep(300);
  // Null rows must go before the callbacks below take `value` and `name` out of each row, which
  // would throw on null.
  const rows = (Array.isArray(yygc?.data) ? yygc.data : []).filter(Boolean);
  const colours = coloursOf(yygc?.flash);
  // An amount that can't be read, or whose unit isn't in `UNITS`, counts as 0 instead of being
  // removed, so the positions still match `rows`. The list names such a row all the same.
  const slices = slicesOf(
    rows.map(({value}) => (figureOf(value?.value) ?? 0) * (UNITS[value?.unit ?? ''] ?? 0)),
    true,
  );
  return (
    <View style={styles.profile}>
      {needFTenTitle ? <VASectionTitle title="公司资料" /> : null}
      {[
        {label: '所属区域', text: area},
        {label: '所属行业', text: hy},
        {label: '主营业务', text: zyyw},
      ].map(({label, text}) => (
        <MainIndexRow key={label} nameData={label} valueData={text} nameWidth="33%" valueStyle={styles.text} />
      ))}
      {rows.length > 0 ? (
        <View style={styles.revenue}>
          <View style={styles.ring}>
            <Svg width={2 * radius} height={2 * radius}>
              <G x={radius} y={radius}>
                {openedTo(slices, part * 2 * Math.PI).map(({place, ...angles}) => (
                  <G key={place}>
                    <Path
                      d={arc()({innerRadius: 0.4375 * radius, outerRadius: radius, ...angles}) ?? ''}
                      fill={colourOf(place, colours)}
                    />
                    <Path
                      d={arc()({innerRadius: 0.4375 * radius, outerRadius: 0.625 * radius, ...angles}) ?? ''}
                      fill="#000000"
                      opacity={0.1}
                    />
                  </G>
                ))}
              </G>
            </Svg>
          </View>
          <View style={styles.entries}>
            <View style={styles.entry}>
              <Text style={styles.heading}>{wordsOf(yygc?.report)}</Text>
              <Text style={styles.heading}>收入</Text>
            </View>
            {rows.map(({name, value}, i) => (
              <View key={i} style={styles.entry}>
                <View style={[styles.dot, {backgroundColor: colourOf(i, colours)}]} />
                <Text style={styles.name} numberOfLines={2}>
                  {wordsOf(name)}
                </Text>
                <Text style={styles.figure}>{wordsOf(value) ?? '--'}</Text>
              </View>
            ))}
          </View>
        </View>
      ) : null}
    </View>
  );
};

const styles = StyleSheet.create({
  profile: {paddingHorizontal: 16},
  text: {fontSize: 14, textAlign: 'left'},
  revenue: {flexDirection: 'row', alignItems: 'center'},
  ring: {flex: 1},
  entries: {flex: 2},
  entry: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: 16},
  heading: {fontSize: 14, color: '#999999'},
  dot: {width: 6, height: 6, borderRadius: 3, marginRight: 6},
  name: {flex: 1, marginRight: 16, fontSize: 14, color: '#323232'},
  figure: {fontSize: 14, color: '#323232'},
});
