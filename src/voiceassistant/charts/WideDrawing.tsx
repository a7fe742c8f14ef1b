import type {ReactNode} from 'react';
import {useWindowDimensions, View} from 'react-native';
import Svg from 'react-native-svg';

/** How far most drawings reach above their plot: a line or a dot at the very top lies half above it. */
export const HEAD = 4;

type Props = {
  width: number;
  height: number;
  /** How far the drawing may reach out at the top. */
  head?: number;
  /** Draws what is seen between two places. */
  children: (from: number, to: number) => ReactNode;
};

/**
 * A drawing of any width. It consists of parts side by side, each at most as wide as the window: the phone keeps each part as a
 * picture, and one picture of the whole could be too large.
 */
export const WideDrawing = ({width, height, head = HEAD, children}: Props) => {
  const {width: windowWidth} = useWindowDimensions();
  const starts = Array.from({length: Math.ceil(width / windowWidth)}, (_, i) => i * windowWidth);
  return (
    <View style={{flexDirection: 'row', width, height}}>
      {starts.map((from) => {
        const to = Math.min(width, from + windowWidth);
        return (
          <Svg
            key={from}
            style={{marginTop: -head}}
            width={to - from}
            height={height + head}
            viewBox={`${from} ${-head} ${to - from} ${height + head}`}
          >
            {children(from, to)}
          </Svg>
        );
      })}
    </View>
  );
};
