/*
 * Maps the app's different ways of sharing onto the browser's single share call, ignoring the
 * chosen channel.
 */
import type {Host, ShareCode} from '../../src/core/native/host.types';
import {SHARE_RESULT_CODE_UNKNOWN_ERROR} from '../../src/core/native/NativeResultCodes';
import {answerWith, read} from './page';
import {share} from './share';

type Answer = (code: ShareCode) => void;

/**
 * The content comes as a function, so that an error while preparing it, such as an unreadable
 * picture, also ends in the failure code.
 */
const answerShared = (answer: Answer, content: () => ShareData | Promise<ShareData>) =>
  answerWith(answer, SHARE_RESULT_CODE_UNKNOWN_ERROR, async () => share(await content()));

export const createNativeShareManager = (): Host['NativeShareManager'] => ({
  shareUrl: (_channel, url, _picUrl, title, text, answer) => answerShared(answer, () => ({url, title, text})),
  // A browser can't open a mini program, so this shares its web page.
  shareMiniProgram: (url, _type, _userName, _path, title, text, _thumbnail, answer) =>
    answerShared(answer, () => ({url, title, text})),
  sharePic: (_channel, text, picture, _kind, answer) =>
    answerShared(answer, async () => {
      const content = await read(picture);
      // The file's ending comes from its type: "image/png" gives "png", and "image/svg+xml" gives
      // "svg".
      return {text, files: [new File([content], `picture.${content.type.replace(/.*\/|\+.*/g, '')}`, content)]};
    }),
  shareText: (_channel, text, answer) => answerShared(answer, () => ({text})),
  // The app passes no callback here, so the result is dropped. An empty URL is left out of the
  // shared data.
  startSystemShare: (text, url) =>
    answerShared(
      () => {},
      () => ({text, url: url || undefined}),
    ),
  // Nothing in the app shares a file this way.
  shareFile: (...file) => file[5](SHARE_RESULT_CODE_UNKNOWN_ERROR),
});
