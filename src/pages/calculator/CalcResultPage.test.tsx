import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../sandbox/playNavigation';
import {host} from '../../core/native/host.web';
import {Toast} from '../../tessara/Toast';
import {CalcResultPage} from './CalcResultPage';

// The phone takes a picture of a native view by its handle. There are no native views here.
jest.mock('../../core/native/handleOf', () => ({handleOf: () => 1}));

test('the result can be shared again after the phone has failed to make a picture of it', async () => {
  const capture = jest.spyOn(host.CaptureModule, 'captureView').mockImplementation(() => {});
  const told = jest.spyOn(Toast, 'show');
  render(<CalcResultPage navigation={playNavigation().navigation} />);
  const share = async (wait: number) => {
    fireEvent.press(screen.getByText('分享'));
    await act(() => jest.advanceTimersByTimeAsync(wait));
  };
  await share(10_500);
  expect(told).toHaveBeenLastCalledWith('无法生成图片');
  await share(500);
  expect(capture).toHaveBeenCalledTimes(2);
});

test('a picture that is ready only after the user has left is deleted', async () => {
  const deleted = jest.spyOn(host.CaptureModule, 'deletePic').mockImplementation(() => {});
  const capture = jest.spyOn(host.CaptureModule, 'captureView').mockImplementation(() => {});
  const {unmount} = render(<CalcResultPage navigation={playNavigation().navigation} />);
  fireEvent.press(screen.getByText('分享'));
  await act(() => jest.advanceTimersByTimeAsync(500));
  unmount();
  capture.mock.lastCall?.[1]({code: 0, path: '/cache/result.png', width: 750, height: 900});
  expect(deleted.mock.calls).toEqual([['/cache/result.png']]);
});
