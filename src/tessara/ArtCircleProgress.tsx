import {type StyleProp, StyleSheet, type TextStyle, View} from 'react-native';
import Svg, {Circle} from 'react-native-svg';
import {Text} from './Text';

export type ArtCircleProgressProps = {
  /** From the middle to the ring's outer edge. */
  radius: number;
  strokeWidth: number;
  /** From 0 to 100. */
  progress: number;
  isShowProgress?: boolean;
  progressColor?: string;
  backColor?: string;
  /** Draws a knob at the end of the filled part. */
  isShowSmallCircle?: boolean;
  smallCircleRadius?: number;
  smallCircleStrokeWidth?: number;
  smallCircleColor?: string;
  smallCircleStrokeColor?: string;
  isShowText?: boolean;
  progressTextStyle?: StyleProp<TextStyle>;
};

/** A ring that is filled clockwise from the top. */
export const ArtCircleProgress = (props: ArtCircleProgressProps) => {
  const {radius, strokeWidth, progress, isShowProgress, progressColor, backColor} = props;
  const {isShowSmallCircle, smallCircleRadius, smallCircleStrokeWidth = 0} = props;
  const middleRadius = radius - strokeWidth / 2;
  const middle = (smallCircleRadius || strokeWidth / 2) + middleRadius;
  const length = 2 * Math.PI * middleRadius;
  const angle = (progress * Math.PI) / 50;
  const ring = {cx: middle, cy: middle, r: middleRadius, strokeWidth, fill: 'none'};
  const filled = (length * Math.min(Math.max(progress, 0), 100)) / 100;
  // SVG begins a circle at its right and draws it clockwise. Turned by -90°, the filled part begins at the top. The rest is
  // also mirrored, so it runs from the top the other way round.
  const fromTop = `translate(${middle} ${middle}) rotate(-90)`;
  const back = `translate(${-middle} ${-middle})`;
  return (
    <View style={styles.box}>
      <Svg width={2 * middle} height={2 * middle}>
        {isShowProgress && filled > 0 ? (
          <Circle
            {...ring}
            stroke={progressColor}
            strokeDasharray={[filled, length]}
            transform={`${fromTop} ${back}`}
          />
        ) : null}
        {filled < length ? (
          <Circle
            {...ring}
            stroke={backColor}
            strokeDasharray={[length - filled, length]}
            transform={`${fromTop} scale(1 -1) ${back}`}
          />
        ) : null}
        {isShowSmallCircle && smallCircleRadius ? (
          <Circle
            cx={middle + middleRadius * Math.sin(angle)}
            cy={middle - middleRadius * Math.cos(angle)}
            r={smallCircleRadius - smallCircleStrokeWidth / 2}
            strokeWidth={smallCircleStrokeWidth}
            fill={props.smallCircleColor}
            stroke={props.smallCircleStrokeColor}
          />
        ) : null}
      </Svg>
      {props.isShowText ? (
        <View style={styles.middle}>
          <Text style={props.progressTextStyle}>{`${Math.floor(progress)}%`}</Text>
        </View>
      ) : null}
    </View>
  );
};

const styles = StyleSheet.create({
  box: {alignItems: 'center', justifyContent: 'center'},
  middle: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
});
