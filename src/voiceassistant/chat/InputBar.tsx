import {type ReactNode, useEffect, useRef, useState} from 'react';
import {Animated, AppState, Image, Keyboard, StyleSheet, TouchableOpacity, View} from 'react-native';
import {useDispatch, useSelector} from 'react-redux';
import {hearEvent, hostEvent} from '../../core/events';
import {Images} from '../../core/Images';
import {openImageUpload} from '../../core/native/ImageUpload';
import {checkRecordPermission, stopSpeaking} from '../../core/native/TalvoSpeech';
import {useScreen} from '../../core/navigation';
import {whileUncovered} from '../../core/whileInSight';
import {GrowingTextInput} from '../../tessara/GrowingTextInput';
import {keepFocus} from '../../tessara/keepFocus';
import {Toast} from '../../tessara/Toast';
import {
  BOTTOM_TYPE_HIDE,
  BOTTOM_TYPE_TEXT_INPUT,
  OPERATION_APP_UPDATE_BOTTOM_HEIGHT,
} from '../language/RobotOperations';
import {
  MESSAGE_SENDING_TYPE_INPUT,
  MESSAGE_SENDING_TYPE_RECOMMEND,
  VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR,
  VAMAIN_BOTTOM_SHOW_TYPE_INPUT_MENU,
  VAMAIN_BOTTOM_SHOW_TYPE_VOICE_INPUT,
} from '../language/VAConstants';
import {getHitSlopWithSize, pxToDim} from '../language/VALayoutUtils';
import {doQuery} from '../services/VARobotMessageBridge';
import {NOTHING_ASKED} from '../state/BottomReducer';
import {CLOSE_MENU} from '../state/chatEvents';
import {doUpdateVAMainBottomShowType} from '../state/LayoutStateReducer';
import {doChangeQuestion, questionOfUser} from '../state/QuestionReducer';
import {addConditions, addSuggestion, noQuestion, type QuestionText, questionOf, typeText} from '../state/questionText';
import type {VADispatch, VAState} from '../state/reducers';
import {doPostMessage} from '../state/VARobotReducer';
import {InputLenovoContainer} from './InputLenovoContainer';
import {InputMenuPanel} from './InputMenuPanel';
import {QuestionRow, questionField} from './QuestionRow';
import {RETURN_MS, SpeechPanelContainer} from './SpeechPanelContainer';
import {permissionError} from './speechErrors';
import {pastedText, usePastedText} from './usePastedText';
import {usePictureUpload} from './usePictureUpload';

/** How long the row takes to make room for the panel that listens. */
const LEAVE_MS = 250;

/** When nothing has been typed for this long, suggestions are loaded. */
const PAUSE_MS = 500;

const FIELD = {min: pxToDim(80), max: pxToDim(268)};

type Props = {
  /** Stands above the field. It is hidden while suggestions are shown there. */
  above?: ReactNode;
  /** Whether the robot's page hasn't loaded. Then the app doesn't listen, because nobody could answer. */
  isCovered?: boolean;
};

/** Here the user types or speaks a question. The menu or the panel that listens can take the field's place. */
export const InputBar = ({above, isCovered = false}: Props) => {
  const dispatch = useDispatch<VADispatch>();
  const showType = useSelector(({LayoutStateReducer}: VAState) => LayoutStateReducer.vaMain.showType);
  const isHidden = useSelector(({BottomReducer}: VAState) => BottomReducer.bottomType === BOTTOM_TYPE_HIDE);
  useEffect(() => {
    const subscription = hearEvent(CLOSE_MENU, () =>
      dispatch(doUpdateVAMainBottomShowType(VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR)),
    );
    return () => subscription.remove();
  }, [dispatch]);
  useEffect(() => {
    if (isCovered && showType === VAMAIN_BOTTOM_SHOW_TYPE_VOICE_INPUT) {
      dispatch(doUpdateVAMainBottomShowType(VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR));
    }
  }, [dispatch, isCovered, showType]);
  const hasRow = showType === VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR && !isHidden;
  return (
    <>
      {/* The row is only hidden. It must still take texts and pictures that come from elsewhere. */}
      <View style={hasRow ? styles.place : styles.away}>
        <InputRow above={above} isCovered={isCovered} />
      </View>
      {showType === VAMAIN_BOTTOM_SHOW_TYPE_INPUT_MENU && !isHidden ? <InputMenuPanel /> : null}
      {showType === VAMAIN_BOTTOM_SHOW_TYPE_VOICE_INPUT ? <SpeechPanelContainer /> : null}
    </>
  );
};

const InputRow = ({above, isCovered}: Props) => {
  const dispatch = useDispatch<VADispatch>();
  const {entranceType, channel} = useSelector(({GlobalConfigReducer}: VAState) => GlobalConfigReducer);
  const hint = useSelector(({BottomSuggestionReducer}: VAState) => BottomSuggestionReducer.inputBarPlaceHolder);
  const field = useRef<{focus(): void; blur(): void}>(null);
  const question = useSelector(({QuestionReducer}: VAState) => questionOfUser(QuestionReducer));
  const change = (next: (held: QuestionText) => QuestionText) => dispatch(doChangeQuestion(next));
  const [isFocused, setIsFocused] = useState(false);
  /** Whether the button sends: while the user types, and after a text was put into the field. Otherwise it begins to listen. */
  const [isAsking, setIsAsking] = useState(false);
  /** What was typed up to the last pause. Suggestions are shown for it. A text that was put into the field needs none. */
  const [pausedText, setPausedText] = useState('');
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);
  const {inputText} = question;
  const leaving = useRef(new Animated.Value(0)).current;
  const listen = usePermissionToListen(leaving, isAsking || isCovered);
  const canSendPictures = entranceType === 2 && !channel.startsWith('10000');
  usePictureUpload();

  /** Removes the suggestions, and those still to come: they wouldn't fit what is typed next. */
  const forgetPause = () => {
    clearTimeout(pause.current);
    setPausedText('');
  };
  const type = (text: string) => {
    change((held) => typeText(held, text));
    clearTimeout(pause.current);
    if (text.trim()) {
      pause.current = setTimeout(setPausedText, PAUSE_MS, text.trim());
    } else {
      forgetPause();
    }
  };
  useEffect(() => () => clearTimeout(pause.current), []);

  useEffect(() => {
    const subscriptions = [
      // When the user closes the keyboard, a phone leaves the focus in the field.
      Keyboard.addListener('keyboardDidHide', () => field.current?.blur()),
      AppState.addEventListener('change', (state) => state === 'background' && Keyboard.dismiss()),
    ];
    return () => {
      for (const subscription of subscriptions) {
        subscription.remove();
      }
    };
  }, []);

  const putText = (type: unknown, text: string) => {
    if (type === 'addCondition') {
      change((held) => addConditions(held, text));
    } else if (type === 'suggestionItem') {
      change((held) => addSuggestion(held, text));
    } else if (type === 'clientBubble') {
      dispatch(doUpdateVAMainBottomShowType(VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR));
      change(() => ({...noQuestion, inputText: text}));
      field.current?.focus();
    } else {
      return;
    }
    forgetPause();
    setIsAsking(true);
  };
  const send = () => {
    const isHint = !inputText && !hint.isExtra && hint.displaycontent;
    const text = isHint ? hint.askcontent : questionOf(question, hint);
    if (text) {
      if (!dispatch(doQuery(text, isHint ? MESSAGE_SENDING_TYPE_RECOMMEND : MESSAGE_SENDING_TYPE_INPUT))) {
        return;
      }
      change(() => noQuestion);
      forgetPause();
    }
    Keyboard.dismiss();
    setIsAsking(false);
  };
  const pressButton = isAsking ? send : listen;
  useOrdersFromOutside(putText, pressButton, isCovered);

  const hasSuggestions = isFocused && pausedText !== '';
  const choose = (text: string) => {
    forgetPause();
    if (text) {
      change(() => typeText(noQuestion, text));
    }
  };

  return (
    <View>
      {hasSuggestions ? (
        <View {...keepFocus}>
          <InputLenovoContainer text={pausedText} onChoose={choose} />
        </View>
      ) : null}
      <View style={hasSuggestions && styles.away}>{above}</View>
      <QuestionRow
        picture={isAsking ? Images.va_send : Images.va_mic}
        onPress={pressButton}
        leaving={leaving}
        onFieldLayout={({nativeEvent: {layout}}) => {
          // The height is 0 while the row is hidden. The page must not move for that.
          if (layout.height > 0) {
            const content = {height: layout.height + pxToDim(81)};
            dispatch(doPostMessage({operation: OPERATION_APP_UPDATE_BOTTOM_HEIGHT, content}));
          }
        }}
      >
        <GrowingTextInput
          ref={field}
          style={questionField}
          minHeight={FIELD.min}
          maxHeight={FIELD.max}
          accessibilityLabel="question_input"
          value={inputText}
          placeholder={hint.isExtra && isFocused ? ' ' : hint.displaycontent || ' '}
          placeholderTextColor="rgba(50, 50, 50, 0.5)"
          onChangeText={type}
          onFocus={() => {
            setIsFocused(true);
            setIsAsking(true);
            setPausedText('');
          }}
          onBlur={() => {
            setIsFocused(false);
            setIsAsking(false);
          }}
        />
        {canSendPictures ? (
          <TouchableOpacity
            hitSlop={getHitSlopWithSize(20)}
            accessibilityRole="button"
            accessibilityLabel="上传图片"
            onPress={() => openImageUpload('')}
          >
            <Image source={Images.va_picture} />
          </TouchableOpacity>
        ) : null}
      </QuestionRow>
    </View>
  );
};

/**
 * Takes the texts that the robot's page or a bubble has for the field. At the start, it also opens the keyboard or begins to
 * listen, if the host wants that (`firstInputType`).
 */
const useOrdersFromOutside = (
  putText: (type: unknown, text: string) => void,
  pressButton: () => void,
  isCovered?: boolean,
) => {
  const {bottomType, status, timestamp} = useSelector(({BottomReducer}: VAState) => BottomReducer);
  const firstInputType = useSelector(({GlobalConfigReducer}: VAState) => GlobalConfigReducer.firstInputType);
  const bar = useRef({putText, pressButton});
  bar.current = {putText, pressButton};
  const handled = useRef(timestamp);
  usePastedText(putText);
  useEffect(() => {
    const isAsked = timestamp !== NOTHING_ASKED && timestamp !== handled.current;
    if (isAsked && bottomType === BOTTOM_TYPE_TEXT_INPUT) {
      bar.current.putText(status.changeType ?? 'clientBubble', pastedText(status.value));
    }
    handled.current = timestamp;
  }, [timestamp, bottomType, status]);
  const begunWith = useRef<typeof firstInputType>(undefined);
  useEffect(() => {
    if (isCovered || begunWith.current === firstInputType) {
      return;
    }
    begunWith.current = firstInputType;
    if (firstInputType === 'textInput') {
      bar.current.putText('clientBubble', '');
    } else if (firstInputType === 'voiceInput') {
      bar.current.pressButton();
    }
  }, [firstInputType, isCovered]);
};

/**
 * Returns a function that asks the host whether the app may listen. If it may, the panel that listens opens. The answer can take
 * any time, because the host may have to ask the user first. If none comes, another tap asks again. The answer is ignored if the
 * user has begun to type meanwhile (`isBusy`), or has looked at something else.
 */
const usePermissionToListen = (leaving: Animated.Value, isBusy = false) => {
  const dispatch = useDispatch<VADispatch>();
  const screen = useScreen();
  const isWanted = useRef(false);
  useEffect(
    () =>
      isBusy
        ? undefined
        : whileUncovered(screen, () => {
            const subscription = hearEvent(
              hostEvent('checkSpeech'),
              (permission?: {result?: string; type?: number}) => {
                if (!isWanted.current) {
                  return;
                }
                isWanted.current = false;
                if (permission?.result === 'success') {
                  const answered = Date.now();
                  Animated.timing(leaving, {toValue: 1, duration: LEAVE_MS, useNativeDriver: true}).start(
                    ({finished}) => {
                      if (!finished) {
                        return;
                      }
                      // In the background, the phone stops animations until the user comes back.
                      if (Date.now() - answered < RETURN_MS) {
                        dispatch(doUpdateVAMainBottomShowType(VAMAIN_BOTTOM_SHOW_TYPE_VOICE_INPUT));
                      }
                      leaving.setValue(0);
                    },
                  );
                } else if (permission?.result) {
                  Toast.show(permissionError(permission.type));
                }
              },
            );
            return () => {
              subscription.remove();
              isWanted.current = false;
              leaving.setValue(0);
            };
          }),
    [dispatch, isBusy, leaving, screen],
  );
  return () => {
    stopSpeaking(false);
    isWanted.current = true;
    checkRecordPermission();
  };
};

const styles = StyleSheet.create({
  place: {pointerEvents: 'box-none'},
  away: {display: 'none'},
});
