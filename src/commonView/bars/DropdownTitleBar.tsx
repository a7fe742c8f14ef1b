/*
 * Shows a floating button with a text, faded in and out by calls to `showList` and `hideList`
 * rather than by props. State holds the text and whether presses count, while the opacity lives in
 * an animated value beside it. The button stays mounted throughout.
 */
import {Component} from 'react';
import {Animated, Easing, Image, Pressable, StyleSheet} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {adjustScale} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

type Props = {onPress: () => void; onHide?: () => void};

/** A round button that floats over a list and opens the whole list. */
export class DropdownTitleBar extends Component<Props, {text: string; isShown: boolean}> {
  override state = {text: '', isShown: false};

  /**
   * Kept for the life of the component, so a fade that begins during another goes on from the
   * opacity reached so far.
   */
  private opacity = new Animated.Value(0);

  showList(text: string) {
    this.setState({text, isShown: true});
    this.fade(1);
  }

  hideList() {
    // Runs at every call, even if the button is hidden already.
    this.props.onHide?.();
    // The text stays, so it can still be read during the fade, but presses stop counting at once.
    this.setState({isShown: false});
    this.fade(0);
  }

  private fade(toValue: number) {
    Animated.timing(this.opacity, {toValue, duration: 200, easing: Easing.linear, useNativeDriver: true}).start();
  }

  override render() {
    const {text, isShown} = this.state;
    return (
      // The hidden button is only transparent, so its presses must be switched off.
      <Animated.View style={[styles.place, {opacity: this.opacity}, !isShown && styles.hidden]} aria-hidden={!isShown}>
        <Pressable style={styles.pill} accessibilityRole="button" onPress={this.props.onPress}>
          <Text style={styles.text}>{text}</Text>
          <Image source={Images.ic_global_arrowblue_down} />
        </Pressable>
      </Animated.View>
    );
  }
}

/**
 * The radius of 23 is half the height of 46, which makes both ends of the pill half circles.
 */
const styles = StyleSheet.create({
  place: {position: 'absolute', bottom: 10, alignSelf: 'center'},
  hidden: {pointerEvents: 'none'} as object,
  pill: {
    width: 162,
    height: 46,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: 23,
    backgroundColor: Colors.white,
    boxShadow: '0 2px 10px #0000001F',
  },
  text: {fontSize: 16 * adjustScale, fontWeight: 'bold', color: Colors.blue_3377FF},
});
