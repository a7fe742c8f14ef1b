/*
 * Makes pictures of what is on the screen, joins two pictures into one, and saves or frees them.
 * Both capture methods go through `capture`, which renders an element and measures the result.
 * Pictures travel between the methods as paths, which stay usable until `deletePic` revokes them.
 */
import type {Host, SaveCode, WebCapture} from '../../src/core/native/host.types';
import {
  CAPTURE_RESULT_CODE_CAPTURE_SUCCESS,
  CAPTURE_RESULT_CODE_UNKNOWN_ERROR,
  SAVE_PIC_RESULT_CODE_SAVE_SUCCESS,
  SAVE_PIC_RESULT_CODE_UNKNOWN_ERROR,
} from '../../src/core/native/NativeResultCodes';
import {answerWith, download, pathOf} from './page';
import {drawPicture, loadPicture} from './pictures';

const capture = async (element: Element) => {
  const {domToBlob} = await import('modern-screenshot');
  const options = {
    scale: devicePixelRatio,
    backgroundColor: '#fff',
    // The library draws a copy of the page, and browsers put a margin around that.
    style: {margin: '0'},
    // The picture is for clients, who can't press the buttons of the title bar.
    filter: (node: Node) => !(node as Element).matches?.('.bar button'),
  };
  const path = pathOf(await domToBlob(element, options));
  // The size is read from the finished picture, so it is in picture pixels: an element 400 wide
  // gives 800 at a pixel ratio of 2.
  const {naturalWidth: width, naturalHeight: height} = await loadPicture(path);
  return {path, width, height};
};

export const createCaptureModule = (): Host['CaptureModule'] => ({
  captureWebView: (answer) =>
    answerWith(answer, {code: CAPTURE_RESULT_CODE_UNKNOWN_ERROR}, async (): Promise<WebCapture> => {
      // Covered screens may have web pages, too. The topmost screen's is the last one.
      const shown = [...document.querySelectorAll('iframe')].filter((frame) => frame.getClientRects().length).at(-1);
      // A frame from another origin has no readable `contentDocument`, so it ends in the error
      // below.
      const page = shown?.contentDocument?.body;
      if (!page) {
        throw new Error('No page that can be read');
      }
      return {code: CAPTURE_RESULT_CODE_CAPTURE_SUCCESS, ...(await capture(page))};
    }),
  captureView: (view, answer) =>
    answerWith(answer, {code: -1, msg: '无法生成图片'}, async () => ({code: 0, ...(await capture(view as Element))})),
  composeImg: (base, overlay, left, top, right, baseHeight, answer) =>
    answerWith(answer, {code: -1, path: ''}, async () => {
      const [above, below] = await Promise.all([loadPicture(base), loadPicture(overlay)]);
      const width = above.naturalWidth - left - right;
      // The overlay fills the width between the margins and keeps its proportions. With a base
      // 1000 wide, margins of 50 and an overlay of 300 by 200, it becomes 900 by 600.
      const height = (below.naturalHeight * width) / below.naturalWidth;
      // `baseHeight` decides where the overlay starts, not the base's own height. With 400, a
      // `top` of 20 and an overlay 600 high, the picture is 1020 high.
      const picture = await drawPicture({width: above.naturalWidth, height: baseHeight + top + height}, (pen) => {
        pen.drawImage(above, 0, 0);
        pen.drawImage(below, left, baseHeight + top, width, height);
      });
      return {code: 0, path: pathOf(picture)};
    }),
  savePic: (path, answer) =>
    answerWith(answer, SAVE_PIC_RESULT_CODE_UNKNOWN_ERROR, async (): Promise<SaveCode> => {
      await download(path, 'ventaro.png');
      return SAVE_PIC_RESULT_CODE_SAVE_SUCCESS;
    }),
  deletePic: (path) => URL.revokeObjectURL(path),
});
