import {useEffect, useLayoutEffect, useRef} from 'react';
import {Animated, Easing, PixelRatio, StyleSheet, useWindowDimensions} from 'react-native';
import {useDispatch} from 'react-redux';
import {hearEvent} from '../../core/events';
import type {SpeechEnd} from '../../core/native/host.types';
import {useScreen} from '../../core/navigation';
import {whileInSight, whileUncovered} from '../../core/whileInSight';
import {Toast} from '../../tessara/Toast';
import {TYPE_NATIVE_POST_FLAG_TRY_TO_ASK} from '../language/RobotOperations';
import {MESSAGE_SENDING_TYPE_VOICE, VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR} from '../language/VAConstants';
import {pxToDim} from '../language/VALayoutUtils';
import {doNativePostFlag, doQuery} from '../services/VARobotMessageBridge';
import {CLOSE_SPEECH} from '../state/chatEvents';
import {doUpdateVAMainBottomShowType} from '../state/LayoutStateReducer';
import type {VADispatch} from '../state/reducers';
import {SpeechWaveView} from './SpeechWaveView';
import type {SpeechCommand} from './SpeechWaveView.types';
import {recordingError} from './speechErrors';

const HEIGHT = pxToDim(352);
const OPEN_MS = 250;
const SPREAD_MS = 300;
const CLOSE_MS = 100;

/**
 * The user may allow the microphone in a dialog of the phone, which sends the app to the background. If it doesn't come back within
 * this time, the user has turned to something else and no longer expects to be heard.
 */
export const RETURN_MS = 3000;

/** The panel that listens. It grows out of the microphone's button, and asks what the user has said. */
export const SpeechPanelContainer = () => {
  const dispatch = useDispatch<VADispatch>();
  const screen = useScreen();
  const wave = useRef<{command(name: SpeechCommand): void}>(null);
  const height = useRef(new Animated.Value(pxToDim(80))).current;
  /** 0 is the size of the button, 1 a panel as wide as the window. */
  const spread = useRef(new Animated.Value(0)).current;
  const between = (button: number, panel: number) =>
    spread.interpolate({inputRange: [0, 1], outputRange: [button, panel]});
  /** Whether the panel is closing or has closed. Then a text that still comes must not be asked. */
  const isOver = useRef(false);

  const shrink = (then?: () => void) => {
    isOver.current = true;
    Animated.timing(height, {toValue: 0, duration: CLOSE_MS, useNativeDriver: false}).start(({finished}) => {
      // If the user has left meanwhile, nothing is asked.
      if (finished) {
        dispatch(doUpdateVAMainBottomShowType(VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR));
        then?.();
      }
    });
  };

  const close = useRef(() => {});
  close.current = () => {
    if (!isOver.current) {
      wave.current?.command('close');
      shrink();
    }
  };

  useEffect(() => {
    const subscription = hearEvent(CLOSE_SPEECH, () => close.current());
    return () => subscription.remove();
  }, []);

  // A layout effect cleans up while the host's view is still there. Without a "close", that view would go on listening.
  useLayoutEffect(() => {
    const opened = Date.now();
    const giveWay = () => dispatch(doUpdateVAMainBottomShowType(VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR));
    const listen = () => {
      if (Date.now() - opened > RETURN_MS) {
        giveWay();
        return undefined;
      }
      const opening = {easing: Easing.linear, useNativeDriver: false};
      Animated.parallel([
        Animated.timing(height, {toValue: HEIGHT, duration: OPEN_MS, ...opening}),
        Animated.timing(spread, {toValue: 1, duration: SPREAD_MS, ...opening}),
      ]).start(() => {
        if (!isOver.current) {
          wave.current?.command('show');
        }
      });
      return () => {
        if (!isOver.current) {
          wave.current?.command('close');
        }
        isOver.current = true;
        height.stopAnimation();
        giveWay();
      };
    };
    // If something covers the panel while the app is still in the background, the panel closes before it has begun.
    return whileUncovered(screen, () => {
      const end = whileInSight(screen, listen);
      return () => {
        end();
        giveWay();
      };
    });
  }, [dispatch, height, spread, screen]);

  const answer = ({result, type, content}: SpeechEnd) => {
    if (result === 'error') {
      Toast.show(recordingError(type));
    } else if (content) {
      dispatch(doQuery(content, MESSAGE_SENDING_TYPE_VOICE));
    } else {
      dispatch(doNativePostFlag(TYPE_NATIVE_POST_FLAG_TRY_TO_ASK));
    }
  };

  const radius = between(HEIGHT, pxToDim(30));
  const {width: windowWidth} = useWindowDimensions();
  const width = between(pxToDim(100), windowWidth);
  return (
    <Animated.View style={[styles.panel, {height, width, borderTopLeftRadius: radius, borderTopRightRadius: radius}]}>
      <SpeechWaveView
        ref={wave}
        // As wide as it will be from the start, so that its words don't wrap anew while the panel grows.
        style={[styles.wave, {width: windowWidth}]}
        onStopSpeech={(end) => !isOver.current && shrink(() => answer(end))}
        onPanelHeightChange={({increaseLength}) => {
          if (increaseLength && !isOver.current) {
            height.setValue(HEIGHT + increaseLength / PixelRatio.get());
          }
        }}
      />
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  panel: {
    alignSelf: 'center',
    overflow: 'hidden',
    backgroundColor: '#ffffff',
  },
  wave: {flex: 1, alignSelf: 'center'},
});
