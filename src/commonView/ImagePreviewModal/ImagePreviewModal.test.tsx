/*
 * Opens the preview as its owner would, through its ref, and then makes gestures on the picture in
 * sight. Time is moved by hand, because taps, slides and long presses end only after their timers.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {createRef} from 'react';
import {drag} from '../../../sandbox/drag';
import {host} from '../../core/native/host.web';
import {ImagePreviewModal} from './ImagePreviewModal';

const pass = (time: number) => act(() => jest.advanceTimersByTime(time));

const open = (urls: string[], index: number) => {
  const preview = createRef<ImagePreviewModal>();
  render(<ImagePreviewModal ref={preview} />);
  act(() => {
    preview.current?.update(urls, index);
    preview.current?.show();
  });
  // The window takes 250 ms to rise, so it is at rest before the first gesture.
  pass(300);
  return preview.current as ImagePreviewModal;
};

const picture = () => screen.getByLabelText('图片');
/**
 * A double tap enlarges around this position, so the event must carry both numbers.
 */
const tap = () => fireEvent.press(picture(), {nativeEvent: {pageX: 10, pageY: 10}});

test.each([
  ['a tap closes it', tap, false],
  ['two taps enlarge the picture', () => [tap(), tap()], true],
  ['a finger that draws it far down closes it', () => drag(picture(), {dy: 250}), false],
  ['a finger that draws it down a little leaves it open', () => drag(picture(), {dy: 20}), true],
])('%s', (_name, gesture, isShown) => {
  const preview = open(['a', 'b'], 0);
  gesture();
  // A single tap waits 250 ms for a second one, then the window slides down for 250 ms. Only after
  // that does `isShow` turn false.
  pass(1000);
  expect(preview.isShow()).toBe(isShown);
});

test('a long press saves the picture in sight', () => {
  const save = jest.spyOn(host.UserModule, 'downloadImagesToAlbum').mockImplementation();
  open(['a', 'b', 'c'], 1);
  fireEvent(picture(), 'longPress');
  pass(500);
  fireEvent.press(screen.getByText('存至本地'));
  expect(save).toHaveBeenLastCalledWith(['b']);
  expect(screen.getByText('正在保存图片')).toBeOnTheScreen();
});
