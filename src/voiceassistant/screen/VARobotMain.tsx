import {useCallback, useEffect, useState} from 'react';
import {ActivityIndicator, DeviceEventEmitter, Keyboard, StyleSheet, View} from 'react-native';
import {useDispatch, useSelector, useStore} from 'react-redux';
import {renderLoadErrorView} from '../../commonView/BrowserPage/renderLoadErrorView';
import {setCanStartSynthesisFlag, stopSpeaking} from '../../core/native/TalvoSpeech';
import type {Navigation} from '../../core/navigation';
import {onHardwareBack} from '../../tessara/hardwareBack';
import {InputBar} from '../chat/InputBar';
import {TouchMaskView} from '../chat/TouchMaskView';
import {TYPE_NATIVE_POST_FLAG_SCROLL_TO} from '../language/RobotOperations';
import {
  VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR,
  VAMAIN_BOTTOM_SHOW_TYPE_INPUT_MENU,
  VAMAIN_BOTTOM_SHOW_TYPE_VOICE_INPUT,
} from '../language/VAConstants';
import {TYPE_MODAL_NONE} from '../language/VAModalTypes';
import {indicatorSize} from '../language/VAScreenConstants';
import {doNativePostFlag} from '../services/VARobotMessageBridge';
import {doUpdateVAMainLayout} from '../state/LayoutStateReducer';
import type {VADispatch, VAState} from '../state/reducers';
import {doHoldMessages} from '../state/VARobotReducer';
import {VARobotWebView} from './VARobotWebView';

/** What lies over the robot's page: nothing, a cover until it is there, or a way to try once more. */
type Cover = 'none' | 'loading' | 'failed';

/** A page that has loaded and says nothing for so long isn't the robot's: a hotel's login, say. */
const SILENCE_MS = 10_000;

/** The robot's page with the input bar above its end, and what belongs to both: the keyboard, the back key, the waiting. */
export const VARobotMain = ({navigation}: {navigation: Navigation}) => {
  const dispatch = useDispatch<VADispatch>();
  const [cover, setCover] = useState<Cover>('loading');
  /** A web view whose page has died shows none any more, so each attempt has one of its own. */
  const [attempt, setAttempt] = useState(1);
  const [hasLoaded, setHasLoaded] = useState(false);
  const showType = useSelector(({LayoutStateReducer}: VAState) => LayoutStateReducer.vaMain.showType);
  useBackKey(navigation);

  useEffect(() => {
    setCanStartSynthesisFlag(true);
    const tellKeyboard = (type: string) => dispatch(doNativePostFlag(TYPE_NATIVE_POST_FLAG_SCROLL_TO, {type}));
    const subscriptions = [
      // The page has another height only after this turn.
      Keyboard.addListener('keyboardDidShow', () => setTimeout(tellKeyboard, 0, 'keyboardDidShow')),
      Keyboard.addListener('keyboardDidHide', () => tellKeyboard('keyboardDidHide')),
      DeviceEventEmitter.addListener('globalLoading', (isLoading) => setCover(isLoading ? 'loading' : 'none')),
    ];
    return () => {
      for (const subscription of subscriptions) {
        subscription.remove();
      }
    };
  }, [dispatch]);

  const fail = useCallback(() => {
    dispatch(doHoldMessages());
    setCover('failed');
  }, [dispatch]);
  const retry = () => {
    setCover('loading');
    setHasLoaded(false);
    setAttempt(attempt + 1);
  };
  useEffect(() => {
    if (cover === 'loading' && hasLoaded) {
      const timer = setTimeout(fail, SILENCE_MS);
      return () => clearTimeout(timer);
    }
    return undefined;
  }, [cover, hasLoaded, fail]);

  return (
    <View style={styles.body} onLayout={({nativeEvent: {layout}}) => dispatch(doUpdateVAMainLayout(layout))}>
      <VARobotWebView key={attempt} onLoad={() => setHasLoaded(true)} onFailure={fail} />
      {showType === VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR ? null : (
        <TouchMaskView
          onResponderGrant={() => {
            if (showType === VAMAIN_BOTTOM_SHOW_TYPE_INPUT_MENU) {
              DeviceEventEmitter.emit('closeMenu');
            }
          }}
        />
      )}
      {/* As large as the body, so that what grows upwards from the bar can be touched; beside it touches go to the page. */}
      <View style={styles.above}>
        <InputBar />
      </View>
      {cover === 'loading' ? (
        <View style={styles.cover}>
          <ActivityIndicator size={indicatorSize} />
        </View>
      ) : null}
      {cover === 'failed' ? renderLoadErrorView(false, retry)() : null}
    </View>
  );
};

/** The back key closes what is open, from the top, before it leaves the assistant. */
const useBackKey = (navigation: Navigation) => {
  const store = useStore<VAState>();
  useEffect(
    () =>
      onHardwareBack(() => {
        if (!navigation.isFocused()) {
          return false;
        }
        const {BottomSuggestionReducer, LayoutStateReducer} = store.getState();
        const events = {
          [VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR]: undefined,
          [VAMAIN_BOTTOM_SHOW_TYPE_INPUT_MENU]: 'hideInputMenu',
          [VAMAIN_BOTTOM_SHOW_TYPE_VOICE_INPUT]: 'closeSpeech',
        };
        const event =
          BottomSuggestionReducer.currentModal.type === TYPE_MODAL_NONE
            ? events[LayoutStateReducer.vaMain.showType]
            : 'hideModal';
        if (event) {
          DeviceEventEmitter.emit(event);
        } else {
          stopSpeaking(true);
        }
        return event !== undefined;
      }),
    [navigation, store],
  );
};

const styles = StyleSheet.create({
  body: {flex: 1, minHeight: 0},
  above: {...StyleSheet.absoluteFill, justifyContent: 'flex-end', pointerEvents: 'box-none'},
  cover: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', backgroundColor: '#f5f5f5'},
});
