/*
 * Shows a panel at the right edge with one switch, and a shade that closes it when tapped. The
 * switch shows `muted` from `GlobalConfigReducer`. `toggle` passes the new value to the store and
 * to the host, and records apart from it that the user has made a choice.
 */
import {Animated, Pressable, StyleSheet, View} from 'react-native';
import {useDispatch, useSelector} from 'react-redux';
import {Switch} from '../../../commonView/fields/Switch';
import {stopSpeaking} from '../../../core/native/TalvoSpeech';
import {Text} from '../../../tessara/Text';
import {pxToDim} from '../../language/VALayoutUtils';
import {saveConfigration} from '../../services/VAHostBridge';
import {setMutedSetting} from '../../services/VAStorage';
import {doUpdateMuted, doUpdateMutedSetting} from '../../state/GlobalConfigReducer';
import type {VADispatch, VAState} from '../../state/reducers';
import {useModalWindow} from './useModalWindow';

/**
 * Both the panel's width and the distance it slides, so at a `place` of 0 it lies just outside the
 * right edge.
 */
const WIDTH = pxToDim(316);
const TIMING = {inMs: 250, outMs: 200, shadeMs: 100};
const SHADE = 0.7;

/**
 * The settings, which slide in from the right. Against its name, `muted` means that answers are read out. Once the user has
 * chosen, the app doesn't switch that off at office hours any more.
 */
export const SettingsModal = () => {
  const dispatch = useDispatch<VADispatch>();
  const muted = useSelector(({GlobalConfigReducer}: VAState) => GlobalConfigReducer.muted);
  const {place, shade, isClosing, close} = useModalWindow(TIMING);
  const translateX = place.interpolate({inputRange: [0, 1], outputRange: [WIDTH, 0]});
  const opacity = shade.interpolate({inputRange: [0, 1], outputRange: [0, SHADE]});

  // `muted` keeps the value of this render, even after the dispatch below. So `!muted` is the same
  // for the store and for the host.
  const toggle = () => {
    // Speech is stopped only when the switch is being turned off; when it is turned on there is
    // nothing to stop.
    if (muted) {
      stopSpeaking(false);
    }
    // Switching off counts as a choice as much as switching on, so this is true either way. It
    // goes to storage and to the store, which keeps the two in step.
    setMutedSetting(true);
    dispatch(doUpdateMutedSetting({muted_setting: true}));
    dispatch(doUpdateMuted({muted: !muted}));
    saveConfigration({muted: !muted});
  };

  // While the panel slides out, the whole window ignores touches, so a second tap can't close it
  // again or flip the switch.
  return (
    <View style={[StyleSheet.absoluteFill, isClosing && styles.leaving]}>
      <Animated.View style={[StyleSheet.absoluteFill, styles.shade, {opacity}]}>
        <Pressable style={StyleSheet.absoluteFill} accessibilityLabel="关闭" onPress={close} />
      </Animated.View>
      <Animated.View style={[styles.panel, {transform: [{translateX}]}]}>
        <Text style={styles.title}>设置</Text>
        <Text style={styles.label}>语音播报</Text>
        <Switch label="语音播报" isOn={muted} onPress={toggle} colour="#e93030" />
      </Animated.View>
    </View>
  );
};

const styles = StyleSheet.create({
  leaving: {pointerEvents: 'none'},
  shade: {backgroundColor: '#000000'},
  panel: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    width: WIDTH,
    paddingLeft: pxToDim(32),
    alignItems: 'flex-start',
    backgroundColor: '#ffffff',
  },
  title: {
    marginTop: pxToDim(144),
    marginBottom: pxToDim(88),
    fontSize: pxToDim(36),
    fontWeight: 'bold',
    color: '#323232',
  },
  label: {marginBottom: pxToDim(32), fontSize: pxToDim(28), color: '#323232'},
});
