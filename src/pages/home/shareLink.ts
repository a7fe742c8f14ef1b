import type {EventParams} from '../../commonView/BrowserPage/bridgeMessages';
import {textOf} from '../../commonView/BrowserPage/pageTrust';
import {shareUrlWithPic} from '../../core/native/NativeShareManager';

/** Shares what a page asks to be shared, with a picture chosen here. */
export const shareLink = (params: EventParams, picture: string, done: (code: number) => void) =>
  shareUrlWithPic(
    Number(params.channel) || 0,
    textOf(params.url),
    picture,
    textOf(params.title),
    textOf(params.desc),
    done,
  );
