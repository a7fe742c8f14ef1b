import {useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import Svg, {Line, Path} from 'react-native-svg';
import {turnItem} from '../../core/turnItem';
import {useCardWidth} from '../language/VALayoutUtils';
import {type DrawnSeries, hasValues} from './axes';
import {BarScroller, placeInSight} from './BarScroller';
import {FOOT, groupsOf, LINE, labelsOf, scalesOf} from './barLineLayout';
import {ChartText} from './ChartText';
import {ChartTouchView} from './ChartTouchView';
import {figureText} from './figures';
import {GraphHead, type GraphView} from './GraphHead';
import {heightOf, nameStep} from './labels';
import {linePath} from './linePath';
import {AxisLabels, barPath, GraphLine, NoFigures} from './Plot';
import {GRID} from './palette';
import {BAR} from './slots';
import {TickAndText} from './TickAndText';
import {TipsView} from './TipsView';
import {WideDrawing} from './WideDrawing';

/** How far the grid begins below the top of its drawing. */
const TOP = 2;
/** The least height for the labels below the grid. */
const LABELS = 35;

type Props = {
  title: string;
  /** A series of the kind "line" is drawn as a line even beside bars. Lines have their scale on the right, bars on the left. */
  series: DrawnSeries[];
  /** One for each point. */
  labels: string[];
  defaultSelectedType?: GraphView;
};

/**
 * Several series over the same points. The user chooses between bars, which scroll if they are too wide, and lines, which always
 * fit into the card.
 */
export const BarLineGraphView = ({title, series, labels, defaultSelectedType = 'bar'}: Props) => {
  const cardWidth = useCardWidth();
  const [view, setView] = useState(defaultSelectedType);
  const [hidden, setHidden] = useState<number[]>([]);
  const [tip, setTip] = useState<{point: number; x: number}>();
  const scrolled = useRef<number>(undefined);

  const {zero, yOf, scaleTexts} = scalesOf(series);
  const {step, width: barViewWidth, pointAt} = groupsOf(labels.length, cardWidth, nameStep(labels));
  const width = view === 'line' ? cardWidth : barViewWidth;
  const named = labelsOf(labels, view, cardWidth);
  const slice = BAR / series.length;
  const shown = series.map((one, i) => ({...one, i})).filter(({i}) => !hidden.includes(i));
  const bars = view === 'bar' ? shown.filter(({kind}) => kind === 'bar') : [];
  const lines = shown.filter((one) => !bars.includes(one));

  const place = {width, room: cardWidth, scrolled};
  const tap = (x: number) => {
    const point = tip ? undefined : pointAt(x);
    setTip(point === undefined ? undefined : {point, x: placeInSight(step * point + BAR / 2, place)});
  };

  const levels = (
    <>
      {hasValues(series, 'bar') ? <Levels texts={scaleTexts('bar')} width={cardWidth} /> : null}
      {hasValues(series, 'line') ? <Levels texts={scaleTexts('line')} width={cardWidth} isRight /> : null}
    </>
  );
  const drawing = (
    <WideDrawing width={width} height={FOOT + Math.max(LABELS, 11 + heightOf(named))}>
      {(from, to) => (
        <>
          {bars.map(({i, colour, kind, values}) => {
            const places = values.flatMap((value, point) => {
              const left = step * point + slice * i;
              return value !== undefined && left + slice > from && left < to ? {left, y: yOf(value, kind)} : [];
            });
            return <Path key={i} d={barPath(places, slice, zero)} fill={colour} />;
          })}
          {/* The scales' texts lie behind the lines, so that they hide no part of a line. If the graph scrolls, they are drawn
              further below instead, above everything that scrolls. */}
          {width > cardWidth ? null : levels}
          {lines.map(({i, colour, kind, values}) => {
            const places = values.map((value, point) => ({
              value,
              centre: ((step * point + slice * (i + 0.5)) * width) / barViewWidth,
            }));
            const path = linePath(places, (value) => yOf(value, kind));
            return <GraphLine key={i} path={path} colour={colour} width={1} isOverBars={bars.length > 0} />;
          })}
          <AxisLabels labels={named} top={FOOT + 8} from={from} to={to} />
        </>
      )}
    </WideDrawing>
  );
  return (
    <View style={[styles.graph, {width: cardWidth}]}>
      <GraphHead
        title={title}
        checked={view}
        onChange={(next) => {
          setView(next);
          setTip(undefined);
        }}
      />
      <View style={styles.plot}>
        <Svg style={StyleSheet.absoluteFill} width={cardWidth} height={FOOT + TOP + 1}>
          {[0, 1, 2, 3, 4].map((line) => {
            const y = LINE * line + TOP;
            const isZero = line * LINE === zero;
            return (
              <Line
                key={line}
                x2={cardWidth}
                y1={y}
                y2={y}
                stroke={GRID}
                strokeDasharray={isZero ? undefined : [5, 2]}
              />
            );
          })}
        </Svg>
        {view === 'bar' ? (
          <BarScroller {...place} onScroll={() => setTip(undefined)}>
            <ChartTouchView onTap={tap}>{drawing}</ChartTouchView>
          </BarScroller>
        ) : (
          drawing
        )}
        {width > cardWidth ? (
          <View style={styles.levels}>
            <Svg width={cardWidth} height={FOOT}>
              {levels}
            </Svg>
          </View>
        ) : null}
        {hasValues(series) ? null : <NoFigures height={FOOT} />}
        {tip ? (
          <TipsView
            x={tip.x}
            width={cardWidth}
            height={FOOT + TOP}
            margin={0}
            tip={{
              title: labels[tip.point] ?? '',
              lines: shown.map(({name, colour, values}) => {
                const value = values[tip.point];
                return {text: `${name}：${value === undefined ? '--' : figureText(value)}`, colour};
              }),
            }}
          />
        ) : null}
      </View>
      <TickAndText
        names={series.map(({name}) => name)}
        hidden={hidden}
        onToggle={(i) => {
          setHidden(turnItem(hidden, i));
          setTip(undefined);
        }}
      />
    </View>
  );
};

/** The font size of the scales. */
const LEVEL = 14;

/** The values of the grid's highest, middle and lowest line. The first two stand under their line, the last one above it. */
const Levels = ({texts, width, isRight}: {texts: string[]; width: number; isRight?: boolean}) =>
  texts.map((text, i) => (
    <ChartText
      key={i}
      x={isRight ? width : 0}
      top={2 * LINE * i + (i === 2 ? -LEVEL : 2)}
      size={LEVEL}
      textAnchor={isRight ? 'end' : 'start'}
      isOver
    >
      {text}
    </ChartText>
  ));

const styles = StyleSheet.create({
  graph: {alignSelf: 'center'},
  // The legend below has a margin of its own, so the plot takes some of it back. `zIndex` puts a long tip above the legend.
  plot: {paddingTop: TOP, marginBottom: -12, zIndex: 1},
  levels: {position: 'absolute', top: TOP, pointerEvents: 'none'},
});
