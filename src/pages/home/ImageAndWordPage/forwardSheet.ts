import type {ShareContentProps} from '../../../commonView/BrowserPage/ShareContent';
import type {SharePicItem} from '../../../core/api/news';
import {staticPicture} from '../../../core/environment';
import {copyText} from '../../../core/native/copyText';
import {getNativeResultMsg} from '../../../core/native/getNativeResultMsg';
import {sharePic, shareText, shareUrlWithPic} from '../../../core/native/NativeShareManager';
import {Toast} from '../../../tessara/Toast';

const showResult = (code: number) => Toast.show(getNativeResultMsg(code));

/** The picture that is shown for a link: its own, the first of its row, or one that stands for all links. */
export const linkPictureOf = ({linkPicUrl, pictures}: SharePicItem) =>
  linkPicUrl || pictures?.[0] || staticPicture('icon_def_link.png');

const linkSheet = (item: SharePicItem): ShareContentProps => {
  const url = item.link_url ?? '';
  const title = item.link_title ?? '';
  const content = item.content ?? '';
  const picture = linkPictureOf(item);
  return {
    canMore: true,
    canCopyLink: true,
    linkData: {linkUrl: url, moreText: `${title}\n${content}`, morePicUrl: picture},
    onItemClick: (channel) => shareUrlWithPic(channel, url, picture, title, content, showResult),
  };
};

const pictureSheet = ({content, pictures}: SharePicItem): ShareContentProps => ({
  onItemClick: (channel) => {
    const text = content ?? '';
    const picture = pictures?.[0];
    if (text) {
      copyText(text); // The chat app takes only the picture. The user can paste the text there.
    }
    if (picture) {
      sharePic(channel, text, picture, 3, showResult);
    } else {
      shareText(channel, text, showResult);
    }
  },
});

/** What the share sheet offers for a row of the material. */
export const forwardSheet = (item: SharePicItem) => (item.type === 'link' ? linkSheet(item) : pictureSheet(item));
