import {Component} from 'react';
import {StyleSheet, View} from 'react-native';
import {Text} from './Text';
import {forgetTap} from './tapPairs';

type Props = {
  /** One letter for each group of the list beside it. */
  lettersData: string[];
  selIndex?: number;
  onClickLetter: (index: number) => void;
};

/** The index letters at the right edge of a list. */
export class LetterIndicateView extends Component<Props> {
  override state = {selected: this.props.selIndex ?? 0};

  /** For the list's owner, when it has scrolled to another group. */
  setSelectLetter(index: number) {
    this.setState((state: LetterIndicateView['state']) => (state.selected === index ? null : {selected: index}));
  }

  private press(index: number) {
    // The next letter lies very close. Without this, a quick tap on it would count as a second tap on this one, and be
    // dropped.
    forgetTap();
    if (index !== this.state.selected) {
      this.setSelectLetter(index);
      this.props.onClickLetter(index);
    }
  }

  override render() {
    return (
      <View style={styles.column}>
        {this.props.lettersData.map((letter, index) => (
          <Text
            key={letter}
            style={[styles.letter, index === this.state.selected && styles.selected]}
            accessibilityRole="button"
            aria-selected={index === this.state.selected}
            onPress={() => this.press(index)}
          >
            {letter}
          </Text>
        ))}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  column: {position: 'absolute', top: 0, bottom: 0, right: 0, justifyContent: 'center', pointerEvents: 'box-none'},
  letter: {paddingHorizontal: 3, paddingVertical: 1, fontSize: 12, color: '#262626', textAlign: 'center'},
  selected: {color: '#3377ff'},
});
