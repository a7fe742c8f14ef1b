import {fireEvent, render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {hearEvent} from '../../core/events';
import {JUMP_BROWSER} from '../state/chatEvents';
import {reducers} from '../state/reducers';
import {MessageCenterBubble} from './MessageCenterBubble';

const message = (title: string, more = {}) => ({
  id: title,
  model: '1',
  name: '研究所',
  time: '1798000000',
  title,
  ...more,
});
const show = (unread: number, messages: ReturnType<typeof message>[], more = {}) =>
  render(
    <Provider store={createStore(reducers, applyMiddleware(thunk))}>
      <MessageCenterBubble content={{unread, messages, decision: null, ...more}} layoutData={{height: 40}} />
    </Provider>,
  );

test('at most three cards are shown, with a button for all messages', () => {
  const decision = {name: '决策', title: [{name: '龙虎榜', unread: 2}]};
  show(7, [message('甲'), message('藏', {model: -1}), message('乙'), message('丙')], {decision});
  expect(['甲', '藏', '乙', '丙'].map((title) => screen.queryByText(title) !== null)).toEqual([
    true,
    false,
    true,
    false,
  ]);
  expect(screen.getByText('查看全部未读（7）')).toBeVisible();
});

test('a message opens its page, and its question names the stock', () => {
  const opened: string[] = [];
  const listener = hearEvent(JUMP_BROWSER, ({url}) => opened.push(url));
  const recommend = '{"name":"$name怎么样"}';
  show(1, [message('甲', {url: 'https://example.com/1', recommend, style: {stockname: '远岫医药'}})]);
  fireEvent.press(screen.getByText('甲'));
  listener.remove();
  expect(opened).toEqual(['https://example.com/1']);
  expect(screen.getByText('远岫医药怎么样')).toBeVisible();
  expect(screen.queryByText(/查看全部/)).toBeNull();
});
