import {useState} from 'react';
import {type StyleProp, StyleSheet, type TextStyle, View} from 'react-native';
import {useDispatch} from 'react-redux';
import {recordOf} from '../../core/texts/json';
import {Text} from '../../tessara/Text';
import {plainText} from '../language/html';
import {wordsOf} from '../language/texts';
import {pxToDim, useCardWidth} from '../language/VALayoutUtils';
import {doUpdateBubbleListLayoutScrollLock} from '../state/BubbleMessageReducer';
import {MoreView} from './MoreView';
import {Radar, type RadarAxis, radarIn, webOf} from './Radar';
import {VASectionTitle} from './titles';
import {VideoView} from './VideoView';

type CodeInfo = Partial<Record<'朔岚二级行业' | '总数' | '描述', unknown>>;

/** A company's place in its industry, as an answer tells it. */
export type IndustryCard = {
  data?: {
    show_info?: {codesInfo?: Record<string, CodeInfo>};
    option?: {polarIndicator?: RadarAxis[]; series?: {data?: {value?: unknown[]}[]}[]};
  };
};

/**
 * All that the card tells about the industry. It has a record for each of several codes: if two tell the same thing, the later
 * one counts.
 */
const infoOf = (card: IndustryCard): CodeInfo =>
  Object.fromEntries(
    Object.values(recordOf(recordOf(recordOf(card.data).show_info).codesInfo))
      .flatMap((info) => Object.entries(recordOf(info)))
      .filter(([, value]) => wordsOf(value)),
  );

type SizeProps = {industry?: string; count?: string; style: StyleProp<TextStyle>};

/** How many companies an industry has. */
export const IndustrySize = ({industry, count, style}: SizeProps) => (
  <Text style={style}>
    {industry ? `${industry} ` : ''}共<Text style={styles.count}>{count}</Text>家
  </Text>
);

/** How large the industry is, and where the company stands in it. */
export const IndustryRadar = ({card}: {card: IndustryCard}) => {
  const width = useCardWidth();
  const {朔岚二级行业: industry, 总数: count} = infoOf(card);
  const {axes, series} = radarIn(recordOf(card.data).option);
  const values = series[0]?.value ?? [];
  if (axes.length === 0 || values.length === 0) {
    return null;
  }
  // `Radar` lets the first axis point up. Here this must be the last one, so it is moved to the front.
  const turned = <Item,>(list: Item[]) => [
    ...list.slice(axes.length - 1, axes.length),
    ...list.slice(0, axes.length - 1),
  ];
  return (
    <View>
      <IndustrySize industry={wordsOf(industry)} count={wordsOf(count)} style={styles.industry} />
      <View style={styles.radar}>
        <Radar
          isWeb
          {...webOf(Math.min(300, width))}
          axes={turned(axes)}
          series={[{value: turned(axes.map((_, k) => values[k]))}]}
        />
      </View>
    </View>
  );
};

type Props = {data: IndustryCard; stockCode?: string};

/** How a company competes within its industry, with a comment. */
export const RadarContainer = ({data, stockCode}: Props) => {
  const dispatch = useDispatch();
  const [hasVideos, setHasVideos] = useState(true);
  const comment = plainText(infoOf(data).描述);
  const closeVideos = () => {
    // The card becomes lower. Without this, the chat could scroll to its end.
    dispatch(doUpdateBubbleListLayoutScrollLock(false));
    setHasVideos(false);
  };
  return (
    <View>
      {hasVideos ? <VideoView closeFunction={closeVideos} /> : null}
      <View style={styles.card}>
        <Text style={styles.title}>基本面分析</Text>
        <VASectionTitle title="行业内竞争力排行" />
        <IndustryRadar card={data} />
        {comment ? (
          <>
            <Text style={styles.label}>点评</Text>
            <Text style={styles.comment}>{comment}</Text>
          </>
        ) : null}
      </View>
      <MoreView jumpPage="VASubMain" stockCode={stockCode} data={data} />
    </View>
  );
};

const styles = StyleSheet.create({
  card: {paddingHorizontal: pxToDim(32)},
  title: {marginTop: pxToDim(48), fontSize: pxToDim(34), fontWeight: 'bold', color: '#323232'},
  industry: {fontSize: pxToDim(32), color: '#fe5556'},
  count: {color: '#e93030'},
  radar: {alignItems: 'center'},
  label: {fontSize: pxToDim(28), color: '#666666'},
  comment: {
    marginTop: pxToDim(20),
    marginBottom: pxToDim(32),
    fontSize: pxToDim(30),
    lineHeight: pxToDim(45),
    color: '#323232',
  },
});
