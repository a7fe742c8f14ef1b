import {act, fireEvent, screen} from '@testing-library/react-native';
import {DeviceEventEmitter} from 'react-native';
import {answerOf} from '../../../sandbox/assistant/cards/answer';
import {drawAnswer} from '../../../sandbox/assistant/drawAnswer';
import {playSandbox} from '../../../sandbox/playSandbox';
import {hearEvent, raiseEvent} from '../../core/events';
import {JUMP_BROWSER, NEW_MESSAGE_SENDING} from '../state/chatEvents';

playSandbox();

const opened: string[] = [];
beforeEach(() => {
  opened.length = 0;
  hearEvent(JUMP_BROWSER, ({url}) => opened.push(url));
});
afterEach(() => DeviceEventEmitter.removeAllListeners('jumpBrowser'));

const ANSWER = '可以继续拿着。';
const advise = (advice: object[], more?: object) =>
  drawAnswer(answerOf('zhengu', [{type: 'zhengu_circle', content: advice, description: {subject: '远岫', more}}]));

/** The hidden copy by which a text is measured. */
const ruler = () => screen.getAllByText(ANSWER, {includeHiddenElements: true})[1];
const measure = (lines: number) =>
  fireEvent(ruler() as object as never, 'layout', {nativeEvent: {layout: {height: lines * 20}}});

test('a long answer is folded, and stays as it was left', () => {
  const {again} = advise([{content: ANSWER}]);
  const fades = () => JSON.stringify(screen.toJSON()).match(/linear-gradient/g)?.length ?? 0;
  measure(6);
  expect([screen.queryByLabelText('展开'), fades()]).toEqual([null, 0]);
  measure(7);
  expect(fades()).toBe(1);
  fireEvent.press(screen.getByLabelText('展开'));
  again();
  expect(screen.getByLabelText('收起')).toBeTruthy();
  expect(ruler()).toBeUndefined();
});

test('the buttons open the adviser and more answers', async () => {
  advise([{content: ANSWER, circle_id: 'a&b'}], {params: {question: 'A&B>5%', domain: 'stock', zhengu_type: 1}});
  for (const _ of ['impatient', 'user']) {
    fireEvent.press(screen.getByText('咨询该投顾'));
  }
  await act(() => jest.advanceTimersByTimeAsync(0));
  fireEvent.press(screen.getByText('查看更多'));
  expect(opened.map((url) => url.replace(/^.*\//, ''))).toEqual([
    'commonuser?fid=a&b',
    'newsList.html?question=A%26B%3E5%25&domain=stock&zhengu_type=1&subject=%E8%BF%9C%E5%B2%AB',
  ]);
});

test('the adviser does not open if the user has asked something else meanwhile', async () => {
  advise([{content: ANSWER, circle_id: '7'}]);
  fireEvent.press(screen.getByText('咨询该投顾'));
  raiseEvent(NEW_MESSAGE_SENDING);
  await act(() => jest.advanceTimersByTimeAsync(0));
  expect(opened).toEqual([]);
});

test.each([[[]], [[{refer_content: '还能拿吗'}]]])('without an answer no adviser is mentioned: %j', (advice) => {
  advise(advice);
  expect(screen.queryByText(/投顾/)).toBeNull();
});
