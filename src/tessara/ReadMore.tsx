import {type ReactNode, useEffect, useState} from 'react';
import {type LayoutChangeEvent, StyleSheet, useWindowDimensions, View} from 'react-native';
import {Text} from './Text';

type Props = {
  /** The text that is measured. */
  text: string;
  numberOfLines: number;
  renderTruncatedFooter: (handlePress: () => void) => ReactNode;
  renderRevealedFooter: (handlePress: () => void) => ReactNode;
  /** The text as it is shown. */
  children: ReactNode;
};

/** A text that is cut after some lines, with a footer that shows the rest. */
export const ReadMore = (props: Props) => {
  const {width} = useWindowDimensions();
  const [revealed, setRevealed] = useState<string>();
  const isRevealed = revealed === props.text;
  // In another window it has other lines.
  const name = `${width} ${props.numberOfLines} ${props.text}`;
  const turn = () => setRevealed(isRevealed ? undefined : props.text);
  return <Measured key={name} {...props} {...{name, isRevealed, turn}} />;
};

/**
 * The texts that were cut when last seen. With this, a row that is scrolled back into view has its footer, and its full
 * height, at once.
 */
const longTexts = new Set<string>();

const Measured = ({
  name,
  numberOfLines,
  renderTruncatedFooter,
  renderRevealedFooter,
  children,
  isRevealed,
  turn,
}: Props & {name: string; isRevealed: boolean; turn: () => void}) => {
  // The heights of the whole text and of the cut one.
  const [whole, setWhole] = useState<number>();
  const [cut, setCut] = useState<number>();
  const isMeasured = whole !== undefined && cut !== undefined;
  const isLong = isMeasured ? whole > cut + 1 : longTexts.has(name);
  useEffect(() => {
    longTexts[isLong ? 'add' : 'delete'](name);
  }, [isLong, name]);
  const heightInto = (set: (height: number) => void) => (event: LayoutChangeEvent) =>
    set(event.nativeEvent.layout.height);
  return (
    <View>
      <Text
        numberOfLines={isRevealed && isMeasured ? undefined : numberOfLines}
        onLayout={isMeasured ? undefined : heightInto(setCut)}
      >
        {children}
      </Text>
      {isMeasured ? null : (
        <View style={styles.ruler} aria-hidden importantForAccessibility="no-hide-descendants">
          <Text onLayout={heightInto(setWhole)}>{children}</Text>
        </View>
      )}
      {isLong && (isRevealed ? renderRevealedFooter : renderTruncatedFooter)(turn)}
    </View>
  );
};

const styles = StyleSheet.create({
  ruler: {position: 'absolute', left: 0, right: 0, top: 0, opacity: 0, pointerEvents: 'none'},
});
