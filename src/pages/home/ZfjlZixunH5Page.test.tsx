import {render, screen} from '@testing-library/react-native';
import {host} from '../../core/native/host.web';
import {ZfjlZixunH5Page} from './ZfjlZixunH5Page';

jest.mock('../../commonView/BrowserPage/VAWebView', () => ({VAWebView: () => null}));

test.each([
  ['https://example.com/a.jpg', /^https:\/\/example\.com\/a\.jpg$/],
  [undefined, /\/m\/ventaro\/zfjl_share_([1-9]|[1-4]\d|50)\.jpg$/],
])('an article is shared with a picture, also when its page names %s', (picUrl, picture) => {
  const share = jest.spyOn(host.NativeShareManager, 'shareUrl').mockImplementation();
  render(<ZfjlZixunH5Page />);
  const page = screen.UNSAFE_getByType(ZfjlZixunH5Page).instance as ZfjlZixunH5Page;
  page.handleEvent('share', {type: 0, channel: 1, url: 'https://a.com', title: 't', desc: 'd', picUrl}, true);
  expect(share.mock.lastCall?.slice(0, 5)).toEqual([1, 'https://a.com', expect.stringMatching(picture), 't', 'd']);
});
