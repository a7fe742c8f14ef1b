import {type ReactNode, useState} from 'react';
import {type LayoutChangeEvent, StyleSheet, View} from 'react-native';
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
export const ReadMore = (props: Props) => <Measured key={`${props.numberOfLines} ${props.text}`} {...props} />;

const Measured = ({numberOfLines, renderTruncatedFooter, renderRevealedFooter, children}: Props) => {
  const [whole, setWhole] = useState<number>();
  const [cut, setCut] = useState<number>();
  const [isRevealed, setRevealed] = useState(false);
  const isMeasured = whole !== undefined && cut !== undefined;
  const isLong = isMeasured && whole > cut + 1;
  const heightInto = (set: (height: number) => void) => (event: LayoutChangeEvent) =>
    set(event.nativeEvent.layout.height);
  return (
    <View>
      <Text
        numberOfLines={isRevealed ? undefined : numberOfLines}
        onLayout={isMeasured ? undefined : heightInto(setCut)}
      >
        {children}
      </Text>
      {isMeasured ? null : (
        <View style={styles.ruler} aria-hidden importantForAccessibility="no-hide-descendants">
          <Text onLayout={heightInto(setWhole)}>{children}</Text>
        </View>
      )}
      {isLong && (isRevealed ? renderRevealedFooter : renderTruncatedFooter)(() => setRevealed(!isRevealed))}
    </View>
  );
};

const styles = StyleSheet.create({
  ruler: {position: 'absolute', left: 0, right: 0, top: 0, opacity: 0, pointerEvents: 'none'},
});
