/*
 * Puts a dialog in the middle of the window over a dark shade, with one button that switches a
 * setting off and one that leaves it alone. It uses `useModalWindow` directly, because
 * `ModalContainer` would place its content at the bottom. Both buttons end in `leave`, which hides
 * the window in the store and then calls `backCallback`. The shade has no press handler, so a tap
 * beside the dialog doesn't close it.
 */
import {Animated, Image, StyleSheet, TouchableOpacity, useWindowDimensions, View} from 'react-native';
import {useDispatch} from 'react-redux';
import {Images} from '../../../core/Images';
import {Text} from '../../../tessara/Text';
import {onePx, pxToDim} from '../../language/VALayoutUtils';
import {saveConfigration} from '../../services/VAHostBridge';
import {doHideModal} from '../../state/BottomSuggestionReducer';
import type {VADispatch} from '../../state/reducers';
import {useModalWindow} from './useModalWindow';

/**
 * The same times as in `ModalContainer`, but a copy: a change there doesn't reach this dialog.
 */
const TIMING = {inMs: 500, outMs: 400, shadeMs: 100};
const SHADE = 0.7;

/**
 * For a user who seems to have shaken the phone by mistake, which has opened the assistant. They can switch that off. Both
 * buttons leave the assistant.
 */
export const MistakeShakeModal = ({backCallback}: {backCallback: () => void}) => {
  const dispatch = useDispatch<VADispatch>();
  const {height} = useWindowDimensions();
  const {place, shade} = useModalWindow(TIMING);
  // Moves the dialog up from a full window height below its place. In a window 800 high, a `place`
  // of 0 gives 800, 0.5 gives 400 and 1 gives 0.
  const translateY = place.interpolate({inputRange: [0, 1], outputRange: [height, 0]});
  // The shade follows a value of its own, so it can darken at another pace than the dialog moves.
  // Halfway, its opacity is 0.35.
  const opacity = shade.interpolate({inputRange: [0, 1], outputRange: [0, SHADE]});
  // The window is hidden first, so the store doesn't still hold it when `backCallback` leaves the
  // screen.
  const leave = () => {
    dispatch(doHideModal());
    backCallback();
  };
  // The setting is handed to the host before leaving, and only `shakeable` is passed. Nothing here
  // waits for it to be saved.
  const switchOff = () => {
    saveConfigration({shakeable: false});
    leave();
  };
  // The order matters: the shade is drawn first, so the dialog lies on top of it.
  return (
    <View style={styles.middle}>
      <Animated.View style={[StyleSheet.absoluteFill, styles.shade, {opacity}]} />
      <Animated.View style={[styles.dialog, {transform: [{translateY}]}]}>
        <View style={styles.picture}>
          <Image source={Images.finger} style={styles.finger} />
        </View>
        <Text style={styles.text}>检测到您可能连续误打开助手投资助理。</Text>
        <Text style={[styles.text, styles.strong]}>要为您关闭“摇一摇唤起投资助理”吗？</Text>
        <View style={styles.buttons}>
          <TouchableOpacity style={[styles.button, styles.first]} accessibilityRole="button" onPress={switchOff}>
            <Text style={styles.strong}>关闭该功能</Text>
          </TouchableOpacity>
          <TouchableOpacity style={styles.button} accessibilityRole="button" onPress={leave}>
            <Text style={styles.strong}>下次再说</Text>
          </TouchableOpacity>
        </View>
      </Animated.View>
    </View>
  );
};

/**
 * The radius of `picture` is half its width, (72 + 2 × 32) / 2 = 68, which makes it a circle. A
 * change to the finger's size or the padding needs a new radius.
 */
const styles = StyleSheet.create({
  middle: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
  shade: {backgroundColor: '#000000'},
  dialog: {width: pxToDim(560), borderRadius: pxToDim(10), backgroundColor: '#ffffff', overflow: 'hidden'},
  // The finger is white.
  picture: {
    alignSelf: 'center',
    marginVertical: pxToDim(48),
    padding: pxToDim(32),
    borderRadius: pxToDim(68),
    backgroundColor: '#e93030',
  },
  finger: {width: pxToDim(72), height: pxToDim(72)},
  text: {
    marginHorizontal: pxToDim(48),
    marginBottom: pxToDim(24),
    fontSize: pxToDim(32),
    lineHeight: pxToDim(50),
    color: '#323232',
  },
  strong: {fontSize: pxToDim(32), fontWeight: '500', color: '#323232'},
  buttons: {flexDirection: 'row', marginTop: pxToDim(24), borderTopWidth: onePx, borderTopColor: '#eeeeee'},
  button: {flex: 1, height: pxToDim(88), alignItems: 'center', justifyContent: 'center'},
  first: {borderRightWidth: onePx, borderRightColor: '#eeeeee'},
});
