import {type ReactNode, useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {useDispatch, useSelector, useStore} from 'react-redux';
import {raiseEvent} from '../../core/events';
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
import {CLOSE_MENU, CLOSE_SPEECH, HIDE_INPUT_MENU, HIDE_MODAL} from '../state/chatEvents';
import {doUpdateVAMainLayout} from '../state/LayoutStateReducer';
import type {VADispatch, VAState} from '../state/reducers';
import {TouchMaskView} from './TouchMaskView';

type Props = {
  navigation: Pick<Navigation, 'isFocused'>;
  /** Where questions are answered: the robot's page, or the chat. */
  children: ReactNode;
  /** The input bar. */
  bottom: ReactNode;
  /** Whether the input bar lies over the answers. Otherwise it stands below them. */
  liesOver?: boolean;
  /** Lies over everything while the user has to wait. */
  cover?: ReactNode;
};

/**
 * The frame of the robot's page and of the app's own chat. It handles the back key, and allows answers to be read out. While the
 * menu or the panel that listens is open, the answers can't be touched.
 */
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
                raiseEvent(CLOSE_MENU);
              }
            }}
          />
        )}
      </View>
      {/* With `liesOver` as large as the body: what rises above the bar can be touched, and other touches reach the answers. */}
      <View style={liesOver && styles.over}>{bottom}</View>
      {cover}
    </View>
  );
};

/** The back key closes an open window, but not these. `TYPE_MODAL_NONE` means that none is open. */
const NOT_CLOSED = [TYPE_MODAL_NONE, TYPE_IMAGE_VIEWER, TYPE_DIALOG_MISTAKE_SHAKE];

/** The back key closes an open window, the menu or the panel that listens. If none is open, it leaves the assistant. */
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
          [VAMAIN_BOTTOM_SHOW_TYPE_INPUT_MENU]: HIDE_INPUT_MENU,
          [VAMAIN_BOTTOM_SHOW_TYPE_VOICE_INPUT]: CLOSE_SPEECH,
        };
        const event = NOT_CLOSED.includes(BottomSuggestionReducer.currentModal.type)
          ? events[LayoutStateReducer.vaMain.showType]
          : HIDE_MODAL;
        if (event) {
          raiseEvent(event);
        } else {
          stopSpeaking(true);
        }
        return event !== undefined;
      }),
    [navigation, store],
  );
};

/** Answers are read out only while the user sees them. And not while the app listens: it would hear them as a question. */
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
