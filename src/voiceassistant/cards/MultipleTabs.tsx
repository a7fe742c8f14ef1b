import {StyleSheet, View} from 'react-native';
import {formartDateString} from '../../core/texts/dates';
import {listOf, recordOf, recordsOf} from '../../core/texts/json';
import {Boundary} from '../../tessara/Boundary';
import {Text} from '../../tessara/Text';
import {BarOrLineContainer} from '../charts/BarOrLineContainer';
import {KLineContainer} from '../charts/KLineContainer';
import {MoreView} from '../charts/MoreView';
import {VASectionTitle} from '../charts/titles';
import {plainText} from '../language/html';
import {wordsOf} from '../language/texts';
import {pxToDim} from '../language/VALayoutUtils';
import {QuoRra} from '../language/VAUrls';
import {useAnswer} from './answerContext';
import {CardTabs} from './CardTabs';

/** What stands under a tab. What `data` holds depends on the kind. */
export type TabItem = {show_type?: string; data?: any; more?: {params?: {q?: unknown}} | null};
export type Tab = {title?: unknown; items: TabItem[]};

const BARS = 5;

/** "2024-01-01~2024-09-30", or a single day if both are the same. */
const formatTime = (dates: unknown[]) =>
  [...new Set(dates.flatMap((date) => formartDateString(wordsOf(date) ?? '') || []))].join('~');

const Ranking = ({option}: {option: Record<string, any>}) => {
  const {dateFrom, dateTo} = recordOf(option.dateRange);
  const series = recordsOf(option.series);
  const xAxis = listOf(option.xAxis);
  return (
    <BarOrLineContainer
      titleText={wordsOf(option.title_text)}
      time={formatTime([dateFrom, dateTo])}
      items={series.map(({name, unit}) => [name, unit].flatMap((text) => wordsOf(text) ?? []).join('：'))}
      units={series.map(({unit}) => wordsOf(unit) ?? '')}
      chartTypes={series.map(({type}) => type)}
      barDatas={series.map(({data}, i) =>
        listOf(xAxis[i])
          .slice(0, BARS)
          .map((x, at) => ({x: wordsOf(x) ?? '', y: listOf(data)[at]})),
      )}
    />
  );
};

const AnalysisSection = ({title: given, label, text: marked}: {title: unknown; label?: unknown; text?: unknown}) => {
  const [title, text] = [wordsOf(given), plainText(marked)];
  return text && title ? (
    <View style={styles.analysis}>
      <Text style={styles.label}>{wordsOf(label) ?? `${title}分析`}</Text>
      <Text style={styles.text}>{text}</Text>
    </View>
  ) : null;
};

type ItemProps = {item: TabItem; title: unknown; place: string};

const Item = ({item: {show_type, data}, title, place}: ItemProps) => {
  const {bubble, hqmarketcode} = useAnswer();
  const {option, show_info, result} = recordOf(data);
  switch (show_type) {
    case 'chart':
      return <Ranking option={recordOf(option)} />;
    case 'partial_kchart':
      return show_info ? (
        <KLineContainer data={show_info} hqmarketcode={hqmarketcode} bubbleId={bubble.bubbleId} index={place} />
      ) : null;
    case 'simpletext': {
      const [first] = recordsOf(recordsOf(result)[0]?.content);
      return <AnalysisSection title={title} label={first?.label} text={first?.text} />;
    }
    default:
      return null;
  }
};

type Props = {title?: string | null; tabs: Tab[]; place: string};

/** What is known of a stock from several sides: how its industry ranks, its last prices, an analysis. */
export const MultipleTabs = ({title, tabs, place}: Props) => (
  <View>
    <VASectionTitle title={title ?? ''} style={styles.title} />
    <CardTabs lables={tabs.map((tab) => wordsOf(tab.title) ?? '')}>
      {(tab) =>
        tabs[tab]?.items.map((item, i) => {
          const question = item.more?.params?.q;
          return (
            <Boundary key={i}>
              <Item item={item} title={tabs[tab]?.title} place={`${place}_${tab}_${i}`} />
              {question ? (
                <MoreView url={`${QuoRra}q=${encodeURIComponent(String(question))}&isShowBack=false`} />
              ) : null}
            </Boundary>
          );
        })
      }
    </CardTabs>
  </View>
);

const styles = StyleSheet.create({
  title: {marginLeft: pxToDim(32)},
  analysis: {paddingHorizontal: pxToDim(32), paddingVertical: pxToDim(24), gap: pxToDim(16)},
  label: {fontSize: pxToDim(30), fontWeight: 'bold', color: '#323232'},
  text: {fontSize: pxToDim(30), lineHeight: pxToDim(44), color: '#323232'},
});
