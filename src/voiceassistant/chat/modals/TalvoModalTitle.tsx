/*
 * Draws the bar at the top of a sheet, with a centred title between an optional button on the left
 * and a closing one on the right. The left button does nothing but call its callback. The right
 * one calls `onCloseCallback`, if there is one, and then raises `HIDE_MODAL`.
 */
import type {ReactNode} from 'react';
import {Image, type StyleProp, StyleSheet, type TextStyle, TouchableOpacity, View} from 'react-native';
import {raiseEvent} from '../../../core/events';
import {Images} from '../../../core/Images';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {getHitSlopWithSize, pxToDim} from '../../language/VALayoutUtils';
import {HIDE_MODAL} from '../../state/chatEvents';

type Props = {
  middleText: string;
  /**
   * Applied after the bar's own title style, so a size or colour given here wins.
   */
  textStyle?: StyleProp<TextStyle>;
  leftButton?: ReactNode;
  /**
   * Has to be set to true: if it is left out, the button is drawn but can't be pressed.
   */
  leftButtonEnabled?: boolean;
  onLeftBtnClickedCallback?: () => void;
  /** Replaces the icon that closes the window. It closes the window, too, after `onCloseCallback`. */
  rightButton?: ReactNode;
  onCloseCallback?: () => void;
};

/** The head of a sheet. */
export const TalvoModalTitle = ({
  middleText,
  textStyle,
  leftButton,
  leftButtonEnabled,
  onLeftBtnClickedCallback,
  rightButton,
  onCloseCallback,
}: Props) => (
  <View style={styles.bar}>
    <TouchableOpacity
      disabled={!leftButton || !leftButtonEnabled}
      hitSlop={getHitSlopWithSize(28)}
      accessibilityRole={leftButton ? 'button' : undefined}
      onPress={onLeftBtnClickedCallback}
    >
      {leftButton}
    </TouchableOpacity>
    <View style={styles.middle}>
      <Text style={[styles.title, textStyle]}>{middleText}</Text>
    </View>
    <TouchableOpacity
      hitSlop={getHitSlopWithSize(28)}
      accessibilityRole="button"
      accessibilityLabel={rightButton ? undefined : '关闭'}
      onPress={() => {
        onCloseCallback?.();
        // Comes after the callback, so if that throws, the event isn't raised. The sheets raise
        // the same event without `true` once a suggestion is chosen.
        raiseEvent(HIDE_MODAL, true);
      }}
    >
      {rightButton ?? <Image source={Images.icon_close} />}
    </TouchableOpacity>
  </View>
);

/**
 * `middle` covers the whole bar, so the title is centred whatever the widths of the buttons. It
 * lies over the left button, which gets its taps only because `pointerEvents` is off here.
 */
const styles = StyleSheet.create({
  bar: {
    height: pxToDim(88),
    paddingHorizontal: pxToDim(32),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: onePx,
    borderBottomColor: '#eeeeee',
  },
  middle: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none'},
  title: {fontSize: pxToDim(30), color: '#323232', textAlign: 'center'},
});
