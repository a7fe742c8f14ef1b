/*
 * Finds the view for a card by the name of its kind. `cardViewOf` looks the name up in `CARDS`,
 * and its caller must be ready for undefined. Some entries are views used as they are. Others are
 * small adapters that pick a view by the card's `show_info`, or reshape its data into the props
 * that a shared view takes.
 */
import type {ComponentType} from 'react';
import {StyleSheet, View} from 'react-native';
import {recordsOf} from '../../core/texts/json';
import {CircleRadarContainer} from '../charts/CircleRadarContainer';
import {DiskStockContainer} from '../charts/DiskStock';
import {FixedBarContainer} from '../charts/FixedBar';
import {MoreView} from '../charts/MoreView';
import {SanKeyContainer} from '../charts/SanKeyContainer';
import {SimpleText, ZhenguScoreAndSugs} from '../charts/textCards';
import {plainText} from '../language/html';
import {wordsOf} from '../language/texts';
import {onePx, pxToDim} from '../language/VALayoutUtils';
import {RsiMoreUrl} from '../language/VAUrls';
import {InvestAnalysView} from './advice/InvestAnalysView';
import type {CardProps} from './answerContext';
import {FTenSections} from './company/FTenSections';
import {MessageMonitorView} from './diagnosis/MessageMonitorView';
import {MultiDoctorView} from './diagnosis/MultiDoctorView';
import {FundInfoTable} from './FundInfoTable';
import {GlobalTitleItem, subjectOf} from './GlobalTitleItem';
import {IntroduceBar} from './IntroduceBar';
import {MultipleTabs, type Tab, type TabItem} from './MultipleTabs';
import {DdeamountView} from './moneyFlow/DdeamountView';
import {HistoryFundsView} from './moneyFlow/HistoryFundsView';
import {ZiJinMianView} from './moneyFlow/ZiJinMianView';
import {SourceNewsList} from './news/SourceNewsList';
import {EmployeeNum} from './tables/EmployeeNum';
import {StockInfoTableView} from './tables/StockInfoTableView';

const Title = ({card}: CardProps) => {
  const subject = subjectOf(card.data?.global);
  return subject ? <GlobalTitleItem subject={subject} /> : null;
};

/** How strong the market is, or any other figures and sentences. */
const Sentences = ({card, isLast}: CardProps) =>
  card.data?.show_info?.sub_type === 'marketrsi' ? (
    <View>
      <DiskStockContainer title={card.title} data={recordsOf(card.data.result)[0]?.content} />
      <MoreView url={RsiMoreUrl} />
      {isLast ? null : <View style={styles.line} />}
    </View>
  ) : (
    <SimpleText data={card} />
  );

/**
 * A radar is known by its `chart_type` alone, but a line chart must also be a `fixed_bar`. Any
 * other chart draws nothing, and so does a card without `show_info`, for which the empty record
 * stands in.
 */
const Chart = ({card}: CardProps) => {
  const {chart_type, sub_type} = card.data?.show_info ?? {};
  if (chart_type === 'radar') {
    return <CircleRadarContainer data={{content: card}} />;
  }
  return chart_type === 'line' && sub_type === 'fixed_bar' ? <FixedBarContainer data={card} /> : null;
};

/**
 * One item of these kinds is enough to give a page a tab, unless the page also holds a `sankey`.
 */
const TAB_ITEMS = ['chart', 'partial_kchart', 'simpletext'];

/**
 * A card with several pages. If any page tells where money flows (`sankey`), `SanKeyContainer` gets all pages. The other kinds of
 * pages stand above it, under tabs of their own.
 */
const Tabs = ({card, place}: CardProps) => {
  const pages = recordsOf(card.data).map(({title, data}) => ({title, items: recordsOf(data) as TabItem[]}));
  // An item without a `show_type` counts as '', which matches none of the kinds asked for here.
  const hasAny = ({items}: Tab, ...kinds: string[]) => items.some(({show_type = ''}) => kinds.includes(show_type));
  // Of three pages that hold a chart, a `sankey` with a `simpletext`, and a table, only the first
  // gets a tab here. `SanKeyContainer` then gets all three.
  const tabs = pages.filter((page) => hasAny(page, ...TAB_ITEMS) && !hasAny(page, 'sankey'));
  // Both parts can appear, or neither, which leaves an empty view. Only a title that is undefined
  // is replaced by the default one: null or an empty title is passed on as it is.
  return (
    <View>
      {tabs.length > 0 ? (
        <MultipleTabs title={card.title === undefined ? '行业个股排名' : card.title} tabs={tabs} place={place} />
      ) : null}
      {pages.some((page) => hasAny(page, 'sankey')) ? (
        <SanKeyContainer data={{...card, data: recordsOf(card.data)}} />
      ) : null}
    </View>
  );
};

/** How the news about a stock has changed, in sentences. */
const TrendAnalysis = ({card: {title, data}}: CardProps) => {
  // `descs` may be one text or a list of them: 'a' becomes ['a'], and ['a', 'b'] stays as it is. A
  // text of which `plainText` leaves nothing becomes an empty list, which `flatMap` drops.
  const sentences = [data?.result?.descs].flat().flatMap((text) => plainText(text) || []);
  // `SimpleText` reads a whole card, so the sentences are packed as the content of a single
  // result. If none are left, it still gets the title, with an empty content.
  return title && data ? (
    <SimpleText data={{data: {result: [{title: wordsOf(title), content: sentences.map((text) => ({text}))}]}}} />
  ) : null;
};

/** The view for each kind of card, by the name that the query service gives to the kind. */
const CARDS: Partial<Record<string, ComponentType<CardProps>>> = {
  global: Title,
  // Views that don't take `CardProps` are wrapped, so that every entry can be drawn with the same
  // props.
  ften: ({card, place}) => <FTenSections data={card.data} place={place} isWhole />,
  textzhengu: ({card}) => <ZhenguScoreAndSugs data={card} />,
  simpletext: Sentences,
  multiple_tabs: Tabs,
  multi_table: EmployeeNum,
  table1: StockInfoTableView,
  chart: Chart,
  message_monitor: MessageMonitorView,
  multi_doctor: MultiDoctorView,
  realtime_funds: ZiJinMianView,
  history_funds: HistoryFundsView,
  dde_amount: DdeamountView,
  introducebar: IntroduceBar,
  invest_analysis: InvestAnalysView,
  msgmonitor: TrendAnalysis,
  propertytable: FundInfoTable,
  textblocklinkone: ({card}) => <SourceNewsList title={card.title} items={card.data?.list} />,
};

/** The view for a kind of card. Undefined for kinds that the chat doesn't show. */
export const cardViewOf = (showType?: string) => CARDS[showType ?? ''];

const styles = StyleSheet.create({
  line: {marginHorizontal: pxToDim(32), height: onePx, backgroundColor: '#eeeeee'},
});
