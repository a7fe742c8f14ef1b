import {Text, type TextProps} from 'react-native-svg';

/** The baseline lies so much lower than the top of a line. */
const ASCENT = 0.88;

type Props = Omit<TextProps, 'y' | 'fontSize'> & {top: number; size: number; children: string};

/** A text inside a drawing, placed by the top of its line. */
export const ChartText = ({top, size, fill = '#999999', ...props}: Props) => (
  <Text {...props} y={top + ASCENT * size} fontSize={size} fill={fill} />
);
