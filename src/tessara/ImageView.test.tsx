/*
 * Mounts the same address twice, to show that the second picture takes its size from the first.
 */
import {render, screen} from '@testing-library/react-native';
import {Image} from 'react-native';
import {ImageView} from './ImageView';

test('a picture is fitted once its size is known, and at once when it is seen again', () => {
  const getSize = jest.spyOn(Image, 'getSize').mockImplementation((_address, found) => found(328, 32));
  const show = () =>
    render(<ImageView source={{uri: 'https://pictures.test/1.png'}} boundary={{maxWidth: 82, maxHeight: 16}} />);
  show();
  // 328 to 82 is a quarter, so 32 becomes 8, below the limit of 16.
  expect(screen.root).toHaveStyle({width: 82, height: 8});
  screen.unmount();
  // From here on no size arrives, so it has to be the remembered one.
  getSize.mockImplementation(() => {});
  show();
  expect(screen.root).toHaveStyle({width: 82, height: 8});
});
