/*
 * Draws a text field with a send button and holds a reply to the limits that the store gives for
 * it. The limits and the opacity come from one reducer, while the typed text and the mark of a
 * refusal live in the component. A press on the button runs `check`, which hands a text that
 * passes to `reply`.
 */
import {type ComponentRef, useEffect, useRef, useState} from 'react';
import {Keyboard, View} from 'react-native';
import {useDispatch, useSelector} from 'react-redux';
import {Images} from '../../core/Images';
import {TextInput} from '../../tessara/TextInput';
import {MESSAGE_SENDING_TYPE_INPUT} from '../language/VAConstants';
import {doQuery} from '../services/VARobotMessageBridge';
import {doDisableAllBottomBar, type InputLimits} from '../state/BottomComponentReducer';
import type {VADispatch, VAState} from '../state/reducers';
import {QuestionRow, questionField} from './QuestionRow';
import {usePastedText} from './usePastedText';

/** The input field while a topic waits for a typed reply. The topic sets the limits for it. */
export const TopicInput = () => {
  const dispatch = useDispatch<VADispatch>();
  const {opacity, ...limits} = useSelector(({BottomComponentReducer}: VAState) => BottomComponentReducer);
  const {inputHint, failHint} = limits;
  const [text, setText] = useState('');
  const [isRefused, setIsRefused] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another hint belongs to another question.
  useEffect(() => setIsRefused(false), [inputHint]);
  const hint = isRefused ? failHint : inputHint;
  const field = useRef<ComponentRef<typeof TextInput>>(null);
  usePastedText((type, question) => {
    // While the opacity is 0 the field takes no touches, so a pasted question leaves it alone.
    if (type === 'clientBubble' && opacity) {
      setText(question);
      field.current?.focus();
    }
  });

  /** Sends the text. The keyboard's own button does this without `check`. */
  const reply = () => {
    // If the question isn't taken, the text and the keyboard stay, and the user can send it again.
    const isTaken = dispatch(doQuery(text, MESSAGE_SENDING_TYPE_INPUT));
    if (isTaken) {
      Keyboard.dismiss();
      setText('');
    }
    return isTaken;
  };
  const check = () => {
    // A refused text is removed, because the placeholder with `failHint` shows only in an empty
    // field.
    if (!isAllowed(text, limits)) {
      setText('');
      setIsRefused(true);
    } else if (text.trim() && reply()) {
      // The bars go only after the question has been taken. Otherwise the user would lose the
      // field with the unsent text.
      dispatch(doDisableAllBottomBar());
    }
  };

  return (
    <View style={{opacity, pointerEvents: opacity ? 'auto' : 'none'}}>
      <QuestionRow picture={Images.va_send} onPress={check}>
        <TextInput
          ref={field}
          style={questionField}
          accessibilityLabel="question_input"
          returnKeyType="search"
          editable={opacity === 1}
          placeholder={hint ? ` ${hint}` : undefined}
          placeholderTextColor="#999999"
          value={text}
          onChangeText={setText}
          onSubmitEditing={reply}
        />
      </QuestionRow>
    </View>
  );
};

const isAllowed = (text: string, {maxInputLength, minInputLength, checkRegex}: InputLimits) => {
  const isTooLong = text.length > (maxInputLength ?? Number.POSITIVE_INFINITY);
  const isTooShort = text.length < (minInputLength ?? 0);
  // An empty text skips the length limits but not the pattern. With a `minInputLength` of 2, "a"
  // is refused for its length and "" is not.
  return !(text && (isTooLong || isTooShort)) && (!checkRegex || matches(text, checkRegex));
};

/** An invalid pattern allows every reply. */
const matches = (text: string, pattern: string) => {
  try {
    // A match anywhere is enough unless the pattern has anchors: `\d{2}` accepts "a12b".
    return new RegExp(pattern).test(text);
  } catch {
    return true;
  }
};
