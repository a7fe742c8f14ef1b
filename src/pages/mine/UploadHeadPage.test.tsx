import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../sandbox/playNavigation';
import {host} from '../../core/native/host.web';
import {UploadHeadPage} from './UploadHeadPage';

const open = () => {
  const {navigation, cover} = playNavigation();
  const choose = jest.spyOn(host.UserModule, 'chooseImage').mockImplementation(() => {});
  const crop = jest.spyOn(host.UserModule, 'cropImage').mockImplementation(() => {});
  render(<UploadHeadPage navigation={navigation} route={{key: 'a', name: 'UploadHeadPage'}} />);
  const press = () => fireEvent.press(screen.getByText('本地上传'));
  press();
  return {choose, crop, cover, press, answer: (paths: unknown) => act(() => choose.mock.lastCall?.[3](paths as never))};
};

beforeEach(() => jest.clearAllMocks());

test('several taps open the album only once; after the user has cancelled, it can be opened again', () => {
  const {choose, crop, press, answer} = open();
  act(() => jest.advanceTimersByTime(1000));
  press();
  expect(choose).toHaveBeenCalledTimes(1);
  answer(null);
  act(() => jest.advanceTimersByTime(1000));
  press();
  answer(['/a.jpg']);
  expect(choose).toHaveBeenCalledTimes(2);
  expect(crop).toHaveBeenCalledTimes(1);
});

test('if another screen has covered this one in the meantime, the chosen picture isn’t cropped', () => {
  const {crop, cover, answer} = open();
  cover();
  answer(['/a.jpg']);
  expect(crop).not.toHaveBeenCalled();
});
