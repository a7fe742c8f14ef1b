/*
 * Shows a full-screen layer where a picture is moved by dragging and enlarged with a slider, then
 * cuts out what lies in the frame. The state is the slider's value and `middle`, a point in the
 * picture's own pixels. `place` turns both into a position on the screen and keeps the frame
 * covered; dragging and cutting go through it too, so they use the same scale. The layer and its
 * key listener are removed however the dialog ends.
 */
import {drawPicture, loadPicture} from './pictures';

const LAYER = `position: fixed; inset: 0; z-index: 1000; overflow: hidden; touch-action: none; cursor: grab;
  background: #000; color: #fff; font: 16px/24px system-ui, sans-serif;`;
const FRAME = 'position: absolute; box-shadow: 0 0 0 2000px #000000a6; outline: 1px solid #fff; pointer-events: none;';
const BAR = `position: absolute; inset: auto 0 0; padding: 16px 20px 28px; display: flex; gap: 20px;
  align-items: center; background: #000;`;
const BUTTON = 'padding: 8px; border: 0; background: none; color: inherit; font: inherit; cursor: pointer;';

/** The longer side of the result has at most this many pixels. */
const MAX_SIZE = 1600;
/**
 * Counted from the scale at which the picture just fills the frame, not from its natural size.
 */
const MAX_ZOOM = 4;

const add = <Tag extends 'button' | 'div' | 'input'>(parent: HTMLElement, tag: Tag, style: string, text = '') => {
  const element = document.createElement(tag);
  element.style.cssText = style;
  element.textContent = text;
  parent.append(element);
  return element;
};

/** Lets the user move and enlarge a picture behind a frame of the given proportion. Returns undefined if they cancel. */
export const cropPicture = async (address: string, proportion: number): Promise<Blob | undefined> => {
  // Loaded before the layer is added, so a picture that can't be loaded leaves nothing on the
  // page.
  const picture = await loadPicture(address);
  const layer = add(document.body, 'div', LAYER);
  layer.setAttribute('role', 'dialog');
  layer.setAttribute('aria-label', '裁剪图片');
  const {clientWidth, clientHeight} = layer;
  // Leaves 20 pixels at each side and 200 in the height. In a layer of 400 × 800, proportion 1
  // gives a frame of 360 × 360, and proportion 0.5 gives 300 × 600, limited by the height.
  const width = Math.min(clientWidth - 40, (clientHeight - 200) * proportion);
  const height = width / proportion;
  const left = (clientWidth - width) / 2;
  const top = (clientHeight - 80 - height) / 2;

  layer.append(picture);
  add(layer, 'div', `${FRAME} left: ${left}px; top: ${top}px; width: ${width}px; height: ${height}px;`);
  const bar = add(layer, 'div', BAR);
  const cancel = add(bar, 'button', BUTTON, '取消');
  const zoom = add(bar, 'input', 'flex: 1; min-width: 0;');
  Object.assign(zoom, {type: 'range', min: '1', max: String(MAX_ZOOM), step: '0.01', value: '1', ariaLabel: '缩放'});
  const done = add(bar, 'button', BUTTON, '完成');

  /** At this scale the picture just fills the frame. */
  const smallest = Math.max(width / picture.naturalWidth, height / picture.naturalHeight);
  /** The point of the picture in the middle of the frame, in the picture's own pixels. */
  const middle = {x: picture.naturalWidth / 2, y: picture.naturalHeight / 2};

  // Corrects `middle`, draws the picture there and returns the scale, in screen pixels for each
  // pixel of the picture.
  const place = () => {
    const scale = smallest * Number(zoom.value);
    // Keeps half a frame between the middle and each edge. For a picture of 1000 × 500 in a frame
    // of 360 × 360 the scale is 0.72 and half a frame is 250 pixels, so x may go from 250 to 750
    // and y stays at 250.
    const within = (value: number, size: number, shown: number) =>
      Math.min(Math.max(value, shown / scale / 2), size - shown / scale / 2);
    middle.x = within(middle.x, picture.naturalWidth, width);
    middle.y = within(middle.y, picture.naturalHeight, height);
    picture.style.cssText = `position: absolute; max-width: none; pointer-events: none; transform-origin: 0 0;
      left: ${left + width / 2 - middle.x * scale}px; top: ${top + height / 2 - middle.y * scale}px;
      width: ${picture.naturalWidth * scale}px;`;
    return scale;
  };
  place();
  zoom.oninput = place;
  layer.onpointermove = ({buttons, movementX, movementY, target}) => {
    // The picture and the frame let the pointer through, so a drag on them has the layer as its
    // target. Drags on the bar, such as the slider's, are left out.
    if (buttons && target === layer) {
      const scale = place();
      // Moving the picture to the right brings its left part into the frame, hence the minus. At
      // scale 0.72, 72 pixels on the screen are 100 in the picture.
      middle.x -= movementX / scale;
      middle.y -= movementY / scale;
      place();
    }
  };

  const cut = () => {
    const scale = place();
    const [cutWidth, cutHeight] = [width / scale, height / scale];
    // Only ever shrinks: a cut of 3200 × 1600 becomes 1600 × 800, and one of 800 × 400 stays as it
    // is.
    const size = Math.min(1, MAX_SIZE / Math.max(cutWidth, cutHeight));
    return drawPicture({width: cutWidth * size, height: cutHeight * size}, (pen) =>
      pen.drawImage(
        picture,
        middle.x - cutWidth / 2,
        middle.y - cutHeight / 2,
        cutWidth,
        cutHeight,
        0,
        0,
        cutWidth * size,
        cutHeight * size,
      ),
    );
  };

  const closed = new AbortController();
  const isWanted = await new Promise<boolean>((resolve) => {
    cancel.onclick = () => resolve(false);
    done.onclick = () => resolve(true);
    // The back key leaves this view, not the screen beneath it.
    const leave = (event: KeyboardEvent) => {
      if (event.key === 'Escape') {
        event.stopImmediatePropagation();
        resolve(false);
      }
    };
    // Listening in the capture phase gets the key before handlers further down in the page, so
    // stopping the event there keeps it from them.
    window.addEventListener('keyup', leave, {capture: true, signal: closed.signal});
  });
  try {
    return isWanted ? await cut() : undefined;
  } finally {
    closed.abort();
    layer.remove();
  }
};
