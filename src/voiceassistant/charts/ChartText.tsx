import {Text, type TextProps} from 'react-native-svg';

/** The baseline lies so much lower than the top of a line. */
const ASCENT = 0.88;

type Props = Omit<TextProps, 'y' | 'fontSize'> & {
  top: number;
  size: number;
  children: string;
  /** Stands over other drawings, which a white rim keeps away from it. */
  isOver?: boolean;
};

/** A text inside a drawing, placed by the top of its line. */
export const ChartText = ({top, size, fill = '#999999', isOver, ...props}: Props) => {
  const place = {...props, y: top + ASCENT * size, fontSize: size};
  return (
    <>
      {isOver ? <Text {...place} fill="#ffffff" stroke="#ffffff" strokeWidth={3} strokeLinejoin="round" /> : null}
      <Text {...place} fill={fill} />
    </>
  );
};
