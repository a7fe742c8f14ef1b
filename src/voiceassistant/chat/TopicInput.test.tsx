/*
 * Tests the input bar with the real reducers and thunks: which replies are sent, which are asked
 * for again, and when the field is locked. Each test opens the bar with its own limits and then
 * works through the function that open returns. What was sent is read from the messages in the
 * store.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {raiseEvent} from '../../core/events';
import {doShowInputBarOnly} from '../state/BottomComponentReducer';
import {PASTE_TO_TEXT_INPUT} from '../state/chatEvents';
import {reducers} from '../state/reducers';
import {InputBarContainer} from './InputBarContainer';

const open = (...limits: Parameters<typeof doShowInputBarOnly>) => {
  const store = createStore(reducers, applyMiddleware(thunk));
  render(
    <Provider store={store}>
      <InputBarContainer />
    </Provider>,
  );
  // The bar draws nothing until the limits have been dispatched.
  expect(screen.toJSON()).toBeNull();
  act(() => void store.dispatch(doShowInputBarOnly(...limits)));
  // Looked up anew at each use, because the props change with every render.
  const field = () => screen.getByLabelText('question_input');
  const reply = (text: string, how: 'button' | 'keyboard' = 'button') => {
    fireEvent.changeText(field(), text);
    if (how === 'button') {
      fireEvent.press(screen.getByLabelText('question_send'));
    } else {
      fireEvent(field(), 'submitEditing');
    }
    const {value, placeholder, editable} = field().props;
    const replies = store
      .getState()
      .VARobotReducer.messages.map(({content}) => (content as {question: string}).question);
    return {value, placeholder, editable, replies};
  };
  return reply;
};

// The limits are a maximum and a minimum length, then a pattern. "abcdef" has 6 characters where 5
// are allowed, "a" has 1 where 2 are needed, and "abc" fits in length but isn't made of digits.
test.each([
  ['too long', 'abcdef', [5]],
  ['too short', 'a', [5, 2]],
  ['of the wrong kind', 'abc', [5, 2, undefined, undefined, '^\\d+$']],
] as const)('a reply that is %s is asked for again', (_, text, [max, min, , , regex]) => {
  const reply = open(max, min, '几个字', '再试一次', regex);
  expect(reply(text)).toEqual({value: '', placeholder: ' 再试一次', editable: true, replies: []});
});

test('a reply is sent once, and blanks alone are not sent', () => {
  // "[" isn't a valid regular expression. The reply "abc" must go through all the same.
  const reply = open(5, undefined, '几个字', '再试一次', '[');
  expect(reply('  ')).toMatchObject({editable: true, replies: []});
  expect(reply('abc')).toMatchObject({value: '', editable: false, replies: ['abc']});
});

test('a tapped earlier question is put into the field, but not while an answer is on its way', () => {
  const reply = open(5);
  const tapQuestion = () => act(() => void raiseEvent(PASTE_TO_TEXT_INPUT, {type: 'clientBubble', text: '再问'}));
  const typed = () => screen.getByLabelText('question_input').props.value;
  tapQuestion();
  expect(typed()).toBe('再问');
  // Sending locks the field, so the second tap on a question must leave it empty.
  reply('abc');
  tapQuestion();
  expect(typed()).toBe('');
});

test("the keyboard's own button sends any reply, and another may follow", () => {
  // Six characters exceed the limit of 5, yet this way of sending doesn't apply it and leaves the
  // field editable.
  expect(open(5)('abcdef', 'keyboard')).toMatchObject({value: '', editable: true, replies: ['abcdef']});
});
