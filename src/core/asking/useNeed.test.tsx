import {act, render, screen} from '@testing-library/react-native';
import {DeviceEventEmitter} from 'react-native';
import {Text} from '../../tessara/Text';
import {ERROR_TYPE_NETWORK} from '../api/NetWorkUtils';
import type {Answer} from '../api/request';
import {NEW_DAY} from '../EventNames';
import {useNeed} from './useNeed';

const answers = ['', '昨天', '', '今天'];
let tries = 0;

const ask = async (): Answer<string> => {
  const data = answers[tries];
  tries += 1;
  return data
    ? {isSucc: true, data, code: null, errorType: 0}
    : {isSucc: false, data: '网络异常', code: null, errorType: ERROR_TYPE_NETWORK};
};

const View = ({isInSight}: {isInSight: boolean}) => <Text>{useNeed(ask, isInSight) ?? '没有'}</Text>;

test('what a view needs is asked for in sight until it has come, and anew with the day', async () => {
  const seen: (string | number)[] = [];
  const look = async (seconds: number) => {
    await act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
    seen.push(screen.getByText(/./).props.children, tries);
  };
  const {rerender, unmount} = render(<View isInSight={false} />);
  await look(60);
  rerender(<View isInSight />);
  await look(1);
  await look(3600);
  act(() => void DeviceEventEmitter.emit(NEW_DAY, '2026-12-31'));
  await look(1);
  await look(3600);
  expect(seen).toEqual(['没有', 0, '没有', 1, '昨天', 2, '昨天', 3, '今天', 4]);
  unmount();
});
