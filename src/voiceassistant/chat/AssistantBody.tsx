import {type ReactNode, useEffect} from 'react';
import {DeviceEventEmitter, StyleSheet, View} from 'react-native';
import {useDispatch, useSelector, useStore} from 'react-redux';
import {setCanStartSynthesisFlag, stopSpeaking} from '../../core/native/TalvoSpeech';
import {type Navigation, useScreen} from '../../core/navigation';
import {whileInSight} from '../../core/whileInSight';
import {onHardwareBack} from '../../tessara/hardwareBack';
import {
  VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR,
  VAMAIN_BOTTOM_SHOW_TYPE_INPUT_MENU,
  VAMAIN_BOTTOM_SHOW_TYPE_VOICE_INPUT,
} from '../language/VAConstants';
import {TYPE_DIALOG_MISTAKE_SHAKE, TYPE_IMAGE_VIEWER, TYPE_MODAL_NONE} from '../language/VAModalTypes';
import {doUpdateVAMainLayout} from '../state/LayoutStateReducer';
import type {VADispatch, VAState} from '../state/reducers';
import {TouchMaskView} from './TouchMaskView';

type Props = {
  navigation: Pick<Navigation, 'isFocused'>;
  /** Where questions are answered: the robot's page, or the chat. */
  children: ReactNode;
  /** Where they are asked. */
  bottom: ReactNode;
  /** Whether the answers go on behind that. */
  liesOver?: boolean;
  /** Over both, while something is waited for. */
  cover?: ReactNode;
};

/** What the assistant's two ways of answering share: the place, the back key, and answers that wait while a menu is open. */
export const AssistantBody = ({navigation, children, bottom, liesOver, cover}: Props) => {
  const dispatch = useDispatch<VADispatch>();
  const showType = useSelector(({LayoutStateReducer}: VAState) => LayoutStateReducer.vaMain.showType);
  useBackKey(navigation);
  useVoice(showType === VAMAIN_BOTTOM_SHOW_TYPE_VOICE_INPUT);
  return (
    <View style={styles.body} onLayout={({nativeEvent: {layout}}) => dispatch(doUpdateVAMainLayout(layout))}>
      <View style={styles.answers}>
        {children}
        {showType === VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR ? null : (
          <TouchMaskView
            onPress={() => {
              if (showType === VAMAIN_BOTTOM_SHOW_TYPE_INPUT_MENU) {
                DeviceEventEmitter.emit('closeMenu');
              }
            }}
          />
        )}
      </View>
      {/* As large as the body, so that what grows upwards from the bar can be touched; beside it touches go to the answers. */}
      <View style={liesOver && styles.over}>{bottom}</View>
      {cover}
    </View>
  );
};

/** These the back key doesn't close: it leaves the assistant with them. */
const NOT_CLOSED = [TYPE_MODAL_NONE, TYPE_IMAGE_VIEWER, TYPE_DIALOG_MISTAKE_SHAKE];

/** The back key closes what is open, from the top, before it leaves the assistant. */
const useBackKey = (navigation: Props['navigation']) => {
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
        const event = NOT_CLOSED.includes(BottomSuggestionReducer.currentModal.type)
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

/** Answers are read out only to whoever has them before their eyes, and never into the microphone: they would be asked. */
const useVoice = (isListening: boolean) => {
  const screen = useScreen();
  useEffect(
    () =>
      isListening
        ? undefined
        : whileInSight(screen, () => {
            setCanStartSynthesisFlag(true);
            return () => {
              setCanStartSynthesisFlag(false);
              stopSpeaking(true);
            };
          }),
    [isListening, screen],
  );
};

const styles = StyleSheet.create({
  body: {flex: 1, minHeight: 0},
  answers: {flex: 1, minHeight: 0},
  over: {...StyleSheet.absoluteFill, justifyContent: 'flex-end', pointerEvents: 'box-none'},
});
