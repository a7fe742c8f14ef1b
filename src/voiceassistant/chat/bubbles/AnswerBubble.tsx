/*
 * Draws an answer as a column of parts. The engine behind the answer decides how each part is
 * read, and what comes back tells whether the part brings its own background. Parts that yield
 * nothing are dropped, so the gaps and the closing question depend on what was drawn, not on what
 * arrived. Each drawn part has its own boundary and a context with the bubble, an address and the
 * stock that the part is about.
 */
import {memo, type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {parseStored} from '../../../core/StorageUtils';
import {recordOf} from '../../../core/texts/json';
import {Boundary} from '../../../tessara/Boundary';
import {cardViewOf} from '../../cards/AnswerCardView';
import {AnswerContext} from '../../cards/answerContext';
import {ComponentAnswer} from '../../cards/components/ComponentAnswer';
import {subjectOf} from '../../cards/GlobalTitleItem';
import {InvestmentAdviceContainer} from '../../cards/InvestmentAdviceContainer';
import {moreAddressOf} from '../../cards/moreAddress';
import {NewsBubble} from '../../cards/news/NewsBubble';
import {newsIn} from '../../cards/news/news';
import {SearchSourceContainer} from '../../cards/news/SearchSourceContainer';
import {SourceNewsList} from '../../cards/news/SourceNewsList';
import {SubjectNewsContainer} from '../../cards/news/SubjectNewsContainer';
import {recordIn, recordsIn} from '../../cards/partRecord';
import {TalkView} from '../../cards/TalkView';
import {XuanGuHuiCe} from '../../cards/XuanGuHuiCe';
import {ArcWithLineAnim} from '../../charts/ArcWithLineAnim';
import {CircleRadarContainer} from '../../charts/CircleRadarContainer';
import {FixedBarContainer} from '../../charts/FixedBar';
import {LineAndBarTabContainer} from '../../charts/LineAndBarTabContainer';
import {RadarContainer} from '../../charts/RadarContainer';
import {AnswerType, type SubBubble} from '../../conversation/readAnswer';
import {wordsOf} from '../../language/texts';
import {
  TYPE_BUBBLE_MESSAGE_CLIENT_TIP,
  TYPE_SUB_BUBBLE_DIAGRAM,
  TYPE_SUB_BUBBLE_PLAIN_TXT,
} from '../../language/VABubbleTypes';
import {pxToDim} from '../../language/VALayoutUtils';
import * as Sources from '../../language/VASources';
import type {BubbleMessage} from '../../state/BubbleMessageReducer';
import {isHalfScreen} from '../../state/VAModeUtils';
import {AnswerFeedbackBar} from './AnswerFeedbackBar';

/** Engines whose answers the user may judge. */
const JUDGED: string[] = [Sources.ZHENGU, Sources.IQUORRA, Sources.KEFU, Sources.SOUNIU, Sources.NEWS];
/** Engines that answer with texts, shown in speech bubbles. */
const TALKING: string[] = [
  Sources.LOCAL,
  Sources.KEFU,
  Sources.TALK,
  Sources.COMMAND,
  Sources.WEATHER,
  Sources.TOPIC,
  Sources.HUASHU,
  Sources.SOUNIU,
];

/**
 * The parts of these engines are read as lists of news, by `newsPart`. NEWS itself is also in
 * `JUDGED`.
 */
const NEWS: string[] = [Sources.INFORMATION, Sources.NEWS, Sources.SEARCH];

/**
 * `place` is the part's index in the answer, as text. It keeps state keys apart: the text of part
 * 2 has the key `talkView2`.
 */
type PartProps = {part: SubBubble; place: string; isLast: boolean};
/** A part of an answer. With `isBubble` it draws its own background, otherwise it needs a white one. */
type Drawn = {view: ReactNode; isBubble?: boolean};

/**
 * Charts are chosen by `type` first and `sub_type` second. An unknown type gives null, which
 * `foundPart` turns into no part at all.
 */
const diagramOf = ({part, stockCode}: {part: SubBubble; stockCode: string}): ReactNode => {
  // Some diagrams come as JSON text.
  const diagram: any = typeof part.content === 'string' ? recordOf(parseStored(part.content)) : part.content;
  const {type, sub_type} = diagram;
  if (type === 'line' || type === 'bar') {
    return sub_type === 'fixed_bar' ? <FixedBarContainer data={diagram} /> : <LineAndBarTabContainer data={diagram} />;
  }
  if (type === 'pie') {
    return <ArcWithLineAnim data={diagram} />;
  }
  if (type !== 'radar') {
    return null;
  }
  // The rank radar gets only the inner content and needs the stock code. The circle radar gets the
  // whole diagram.
  return sub_type === 'rank_radar' ? (
    <RadarContainer data={recordOf(diagram.content)} stockCode={stockCode} />
  ) : (
    <CircleRadarContainer data={diagram} />
  );
};

/**
 * Marks the view as one with its own background. `AnswerBubble` then insets it and leaves out the
 * white card.
 */
const inBubble = (view: ReactNode): Drawn => ({view, isBubble: true});
const talk = (text: unknown, place: string) => inBubble(<TalkView text={text} stateKey={`talkView${place}`} />);

/** What a search or a diagnosis has found: texts, cards, pieces and diagrams. */
const foundPart = ({part, place, isLast}: PartProps, stockCode: string): Drawn | undefined => {
  if (part.type === TYPE_SUB_BUBBLE_DIAGRAM) {
    // Returning the view without this test would leave an empty white card for a diagram of
    // unknown type.
    const view = diagramOf({part, stockCode});
    return view ? {view} : undefined;
  }
  // Diagrams must be done by now: their content may be JSON text, which has no `type` or `content`
  // to read.
  const {type, content} = part.content;
  if (part.type !== TYPE_SUB_BUBBLE_PLAIN_TXT || !content) {
    return undefined;
  }
  if (type === 'zhengu_circle') {
    // Only the first record counts, and only if its content has words. The description lies beside
    // the records, in the part itself.
    const [advice] = recordsIn(part);
    const {description} = part.content;
    return advice && wordsOf(advice.content)
      ? inBubble(<InvestmentAdviceContainer advice={advice} description={description} place={place} />)
      : undefined;
  }
  if (type === 'NORMAL_TEXT') {
    return talk(content, place);
  }
  // From here on a part needs a record. Without one, only a `str` part is still shown, as plain
  // text, and not on the half screen.
  const card = recordIn(part);
  if (!card) {
    return type === 'str' && !isHalfScreen() ? talk(content, place) : undefined;
  }
  // This goes before the tests of the card's own fields, so a `huice` part is drawn this way even
  // if its card has components.
  if (type === 'huice') {
    return {view: <XuanGuHuiCe content={card} />};
  }
  if (card.components) {
    return {view: <ComponentAnswer answer={card} place={place} />};
  }
  // A `show_type` without a view makes this falsy, and the part is left out.
  const Card = cardViewOf(card.show_type);
  return Card && {view: <Card card={card} place={place} isLast={isLast} />};
};

/** News, and what a search has found. */
const newsPart = (part: SubBubble, source: string): Drawn | undefined => {
  const news = newsIn(recordsIn(part));
  // One piece of news is enough to draw the part. With none it is dropped, whatever the engine.
  const [first] = news;
  if (!first) {
    return undefined;
  }
  if (source === Sources.INFORMATION) {
    return inBubble(<NewsBubble news={first} />);
  }
  if (source === Sources.SEARCH) {
    return inBubble(<SearchSourceContainer first={first} results={news} />);
  }
  // Only the NEWS engine gets this far. Its plain list takes the records as they came, not the
  // result of `newsIn`.
  const {type, description} = part.content;
  return type === 'news_subject'
    ? inBubble(<SubjectNewsContainer first={first} description={description} />)
    : {view: <SourceNewsList items={recordsIn(part)} />};
};

/** The engine as which the answer is drawn. For tips, and for searches without results, that is the app itself. */
const sourceOf = ({bubbleType, source = '', table, secondarySource}: BubbleMessage, [first]: SubBubble[]) => {
  // A missing table doesn't count as empty, only an array of length 0 does. With the secondary
  // source `macro` the table isn't looked at.
  const isEmpty = secondarySource !== 'macro' && Array.isArray(table) && table.length === 0;
  const isList = first?.content.type === 'table' || first?.content.type === 'huice';
  const isTip = bubbleType === TYPE_BUBBLE_MESSAGE_CLIENT_TIP;
  // LOCAL is one of the talking engines, so the answer is then drawn as text. An IQUORRA answer
  // with `table: []` and a first part of type `NORMAL_TEXT` becomes LOCAL, but with a first part
  // of type `table` it stays IQUORRA.
  return isTip || (source === Sources.IQUORRA && isEmpty && !isList) ? Sources.LOCAL : source;
};

const drawPart = (props: PartProps, source: string, stockCode: string): Drawn | undefined => {
  const {part, place} = props;
  // `source` is the result of `sourceOf`, so a search that was turned into LOCAL doesn't come in
  // here but ends at the last line.
  if (source === Sources.IQUORRA || source === Sources.ZHENGU) {
    return foundPart(props, stockCode);
  }
  if (NEWS.includes(source)) {
    return newsPart(part, source);
  }
  // Must come before the next test: RECOMMEND isn't a talking engine and would otherwise show the
  // sentence for unsupported answers.
  if (source === Sources.RECOMMEND) {
    return undefined;
  }
  // Also catches a bubble without a source, as `sourceOf` gives an empty string for it.
  if (!TALKING.includes(source)) {
    return talk('该答案内容暂不支持', place);
  }
  const {content} = part.content;
  return part.type === TYPE_SUB_BUBBLE_PLAIN_TXT && content ? talk(content, place) : undefined;
};

/** Whether each part stands by itself, and not all on one card. */
const isSplit = (source: string, parts: SubBubble[]) =>
  parts.some((part) =>
    source === Sources.IQUORRA
      ? part.content.type === 'str'
      : source === Sources.ZHENGU && (part.content.type === 'zhengu_circle' || recordIn(part)?.components),
  );

/** The company that each part is about: the last one named up to there. If there is none, the first one named later. */
const subjectsOf = (parts: SubBubble[]) => {
  // Keeps one entry for each part, also when nothing is named, so that the indexes match. With the
  // companies [none, A, none, B] the result is [A, A, A, B].
  const named = parts.map((part) => subjectOf(recordIn(part)?.data?.global));
  return named.map(
    (_, i) =>
      named
        .slice(0, i + 1)
        .filter(Boolean)
        .at(-1) ?? named.find(Boolean),
  );
};

/** An answer with all its parts, one below the other, and the question whether it was of use. */
export const AnswerBubble = memo(({bubble}: {bubble: BubbleMessage}) => {
  // `engine` is the source as received. The feedback bar goes by it and not by the drawn source,
  // so a search without results can still be judged.
  const {content, source: engine = '', ansType, extraContent} = bubble;
  // Content that isn't an array counts as no parts, and then nothing is drawn. The functions above
  // rely on each part having content.
  const parts: SubBubble[] = (Array.isArray(content) ? content : []).filter((part) => part?.content);
  const [first] = parts;
  if (!first) {
    return null;
  }
  const source = sourceOf(bubble, parts);
  const isEachApart = isSplit(source, parts);
  const subjects = subjectsOf(parts);
  const moreUrl = moreAddressOf(bubble, first);
  // `i` stays the index among all parts, also after some were dropped. It finds the subject and
  // serves as a stable key.
  const drawn = parts.flatMap((part, i) => {
    const {hqcode: stockCode = '', hqmarketcode = ''} = subjects[i] ?? {};
    // Parts that stand by themselves each end their own card, so each one is the last.
    const isLast = isEachApart || i === parts.length - 1;
    const one = drawPart({part, place: String(i), isLast}, source, stockCode);
    return one ? {...one, i, info: {bubble, moreUrl, stockCode, hqmarketcode}} : [];
  });
  // Stays false or empty unless all conditions hold, which is why `title?.title` is tested before
  // it is drawn.
  const title: any = ansType === AnswerType.DOUBLE_CHECK && first.content.type === 'table' && first.content.description;
  return (
    <View>
      {title?.title ? (
        <View style={[styles.inset, styles.title]}>
          <TalkView text={title.title} />
        </View>
      ) : null}
      {drawn.map(({i, view, isBubble, info}, at) => {
        // `at` counts drawn parts only, so the first visible one has no gap above. White cards in
        // a row touch and look like one card. For card, card, bubble, card there are gaps before
        // the third and the fourth.
        const isApart = at > 0 && (isEachApart || isBubble || drawn[at - 1]?.isBubble);
        return (
          <Boundary key={i}>
            <AnswerContext.Provider value={info}>
              <View style={[isBubble ? styles.inset : styles.card, isApart && styles.apart]}>{view}</View>
            </AnswerContext.Provider>
          </Boundary>
        );
      })}
      {drawn.length > 0 && extraContent?.showFeedBackView && JUDGED.includes(engine) ? (
        <AnswerFeedbackBar bubble={bubble} />
      ) : null}
    </View>
  );
});

/**
 * Cards have no side margin because they run to the edges of the window. `BubbleRow` leaves out
 * its own padding for answers, so bubbles and the title bring theirs.
 */
const styles = StyleSheet.create({
  title: {marginBottom: pxToDim(12)},
  apart: {marginTop: pxToDim(12)},
  inset: {marginHorizontal: pxToDim(32)},
  card: {backgroundColor: '#ffffff'},
});
