/*
 * Draws an answer made of small pieces, each by the component that COMPONENTS names for its
 * `show_type`. `ComponentAnswer` puts the codes of the subject into the context, draws the title
 * and hands the pieces to `ComponentList`. Pieces in a `tab1` go through the same list again, so
 * they can be of any kind, even tabs. A `place` that grows on the way down tells equal pieces
 * apart.
 */
import type {ComponentType} from 'react';
import {Boundary} from '../../../tessara/Boundary';
import {AnswerContext, useAnswer} from '../answerContext';
import {FTenSections} from '../company/FTenSections';
import {GlobalTitleItem, subjectOf} from '../GlobalTitleItem';
import {GeneralTableView} from '../tables/GeneralTableView';
import {CircleListView} from './CircleListView';
import {InvestAnalysisComponent} from './InvestAnalysisComponent';
import {LineBarComponent} from './LineBarComponent';
import {ListComponent} from './ListComponent';
import {PieComponent} from './PieComponent';
import {RadarComponent} from './RadarComponent';
import {SegmentContainer} from './SegmentContainer';
import {SpecialView} from './SpecialView';
import {StripContainer} from './StripContainer';
import {Tab2Container, TabContainer} from './TabContainer';
import {TextComponent} from './TextComponent';
import {TitleContainer} from './TitleContainer';

/** A small piece of an answer. What its `config` and `data` hold depends on the kind. */
export type AnswerComponent = {show_type?: string; config?: any; data?: any; tab_list?: unknown};

/**
 * `place` must be the same whenever the answer is drawn again and differ between pieces, as state
 * is kept under it.
 */
export type ComponentProps = {component: AnswerComponent; place: string};

const COMPONENTS: Partial<Record<string, ComponentType<ComponentProps>>> = {
  ften1: ({component, place}) => <FTenSections data={component.data} place={place} />,
  list1: ListComponent,
  strip1: StripContainer,
  circlelist1: CircleListView,
  special1: SpecialView,
  investanalysis1: InvestAnalysisComponent,
  // The data of the piece is ignored; the sentence goes through the text component to look like
  // any other text.
  kline2: () => <TextComponent component={{data: {content: '暂时无法显示该K线形态'}}} />,
  pie1: PieComponent,
  radar1: RadarComponent,
  segment1: SegmentContainer,
  title1: TitleContainer,
  txt1: TextComponent,
  table2: GeneralTableView,
  table3: GeneralTableView,
  bar1: LineBarComponent,
  line1: LineBarComponent,
  barline1: LineBarComponent,
  // The tab is part of the place, so equal pieces in two tabs don't share state: the second piece
  // in tab `t` of the piece at `p_0` stands at `p_0_t_1`. `ComponentList` is defined further down,
  // which is fine as this runs only when drawn.
  tab1: ({component, place}) => (
    <TabContainer component={component}>
      {(pieces, tab) => <ComponentList components={pieces} place={`${place}_${tab}`} />}
    </TabContainer>
  ),
  tab2: Tab2Container,
};

type ListProps = {components: unknown; place: string};

/** Pieces one below the other. Each keeps what the user did to it under its place. */
const ComponentList = ({components, place}: ListProps) =>
  (Array.isArray(components) ? (components as (AnswerComponent | null)[]) : []).map((component, i) => {
    // A piece that is null or of an unknown kind draws nothing but still counts in `i`, so the
    // places of those after it stay as they are. The capital letter is needed for JSX to take the
    // variable as a component.
    const Component_ = COMPONENTS[component?.show_type ?? ''];
    return component && Component_ ? (
      <Boundary key={i}>
        <Component_ component={component} place={`${place}_${i}`} />
      </Boundary>
    ) : null;
  });

type Props = {answer: Record<string, any>; place: string};

/** An answer that consists of small pieces. Above them stands what it is about. */
export const ComponentAnswer = ({answer: {global, components}, place}: Props) => {
  const info = useAnswer();
  const subject = subjectOf(global);
  // Without a subject, the pieces get empty codes rather than undefined ones.
  const {hqcode = '', hqmarketcode = ''} = subject ?? {};
  // The rest of the surrounding context is passed on, as pieces read other things from it, such as
  // the bubble in `LineBarComponent`.
  return (
    <AnswerContext.Provider value={{...info, stockCode: hqcode, hqmarketcode}}>
      {subject ? <GlobalTitleItem subject={subject} /> : null}
      <ComponentList components={components} place={place} />
    </AnswerContext.Provider>
  );
};
