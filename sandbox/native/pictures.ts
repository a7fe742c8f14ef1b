import {pathOf, read} from './page';

export const loadPicture = async (address: string) => {
  const picture = new Image();
  // Fetched first, because a page can't read the pixels of an image that comes directly from another site.
  picture.src = pathOf(await read(address));
  try {
    await picture.decode();
  } finally {
    URL.revokeObjectURL(picture.src);
  }
  return picture;
};

type Size = {width: number; height: number};

/** Makes a picture with whatever `draw` puts on it. */
export const drawPicture = async ({width, height}: Size, draw: (pen: CanvasRenderingContext2D) => void) => {
  const canvas = document.createElement('canvas');
  Object.assign(canvas, {width: Math.round(width), height: Math.round(height)});
  const pen = canvas.getContext('2d') as CanvasRenderingContext2D;
  draw(pen);
  return new Promise<Blob>((resolve, reject) =>
    canvas.toBlob((content) => (content ? resolve(content) : reject(new Error('The picture is too large')))),
  );
};

/** Opens the browser's dialog to choose files. With `isFromCamera`, a phone's browser opens the camera instead. */
export const choosePictures = (count: number, isFromCamera: boolean) =>
  new Promise<string[]>((resolve) => {
    const input = document.createElement('input');
    Object.assign(input, {type: 'file', accept: 'image/*', multiple: count > 1});
    if (isFromCamera) {
      input.capture = 'environment';
    }
    input.onchange = () => resolve([...(input.files ?? [])].slice(0, count).map(pathOf));
    input.oncancel = () => resolve([]);
    // Browsers open the dialog only right after the user has pressed something. Otherwise nothing happens, and no event comes.
    if (navigator.userActivation?.isActive === false) {
      resolve([]);
    }
    input.click();
  });
