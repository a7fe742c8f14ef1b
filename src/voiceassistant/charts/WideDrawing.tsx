import type {ReactNode} from 'react';
import {useWindowDimensions, View} from 'react-native';
import Svg from 'react-native-svg';

/** What lies on the highest line reaches out of the plot. */
export const HEAD = 4;

type Props = {
  width: number;
  height: number;
  /** How far the drawing may reach out at the top. */
  head?: number;
  /** What is seen between two places. */
  children: (from: number, to: number) => ReactNode;
};

/** A drawing of any width, in several side by side: the phone keeps each as a picture. */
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
