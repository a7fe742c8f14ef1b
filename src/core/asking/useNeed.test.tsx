import {act, render, screen} from '@testing-library/react-native';
import {Text} from '../../tessara/Text';
import {ERROR_TYPE_BUSINESS, ERROR_TYPE_NETWORK} from '../api/NetWorkUtils';
import type {Answer} from '../api/request';
import {MSG_LOGIN, NEW_DAY} from '../EventNames';
import {type AppEvent, raiseEvent} from '../events';
import {useNeed} from './useNeed';

/** A number is how the request fails. */
const answers = [ERROR_TYPE_NETWORK, '昨天', ERROR_TYPE_BUSINESS, '今天'];
let tries = 0;

const ask = async (): Answer<string> => {
  const answer = answers[tries];
  tries += 1;
  return typeof answer === 'string'
    ? {isSucc: true, data: answer, code: null, errorType: 0}
    : {isSucc: false, data: '', code: null, errorType: answer ?? ERROR_TYPE_NETWORK};
};

const View = ({isInSight}: {isInSight: boolean}) => <Text>{useNeed(ask, isInSight) ?? '没有'}</Text>;

test('what a view needs is asked for in sight until it has come, anew with the day, and again after a login if it was refused', async () => {
  const seen: (string | number)[] = [];
  const look = async (seconds: number) => {
    await act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
    seen.push(screen.getByText(/./).props.children, tries);
  };
  const hear = (event: AppEvent) => act(() => void raiseEvent(event, '2026-12-31'));
  const {rerender, unmount} = render(<View isInSight={false} />);
  hear(MSG_LOGIN);
  await look(60);
  rerender(<View isInSight />);
  await look(1);
  await look(3600);
  hear(NEW_DAY);
  await look(3600);
  hear(MSG_LOGIN);
  await look(1);
  hear(MSG_LOGIN);
  await look(3600);
  expect(seen).toEqual(['没有', 0, '没有', 1, '昨天', 2, '昨天', 3, '今天', 4, '今天', 4]);
  unmount();
});
