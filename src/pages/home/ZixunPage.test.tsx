import {render, screen} from '@testing-library/react-native';
import {staticPicture} from '../../core/environment';
import {host} from '../../core/native/host.web';
import {ZixunPage} from './ZixunPage';

jest.mock('../../commonView/BrowserPage/VAWebView', () => ({VAWebView: () => null}));

test.each([
  ['https://example.com/a.jpg', 'https://example.com/a.jpg'],
  ['/data/user/0/contract.jpg', staticPicture('share_white.png')],
])('an article that a message opens with the picture %s is shared with "%s"', (picUrl, picture) => {
  const share = jest.spyOn(host.NativeShareManager, 'shareUrl').mockImplementation();
  render(<ZixunPage route={{key: 'a', name: 'ZixunPage', params: {seq: '1', picUrl}}} />);
  const page = screen.UNSAFE_getByType(ZixunPage).instance as ZixunPage;
  page.handleEvent('share', {type: 0, channel: 1, url: 'https://a.com', title: 't', desc: 'd'}, true);
  expect(share.mock.lastCall?.slice(0, 3)).toEqual([1, 'https://a.com', picture]);
});
