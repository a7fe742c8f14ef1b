import type {Size} from '../../tessara/fitPicture';

/** How a picture lies in its window: enlarged around the middle, then moved. */
export type Place = {scale: number; x: number; y: number};

export const WHOLE: Place = {scale: 1, x: 0, y: 0};

const LARGEST = 4;
const DOUBLE_TAP = 2;

const between = (value: number, least: number, most: number) => Math.max(least, Math.min(most, value));

/** The size at which all of a picture is seen. */
export const contain = (picture: Size, window: Size): Size => {
  const scale = Math.min(window.width / picture.width, window.height / picture.height);
  return {width: picture.width * scale, height: picture.height * scale};
};

/** A tall picture, such as a long poster, is only readable when it is as wide as the window. */
export const doubleTapScale = (fitted: Size, window: Size) => Math.max(DOUBLE_TAP, window.width / fitted.width);

/** Enlarges the picture around the point `at`, which is measured from the window's middle. What lies there stays there. */
export const enlarge = ({scale, x, y}: Place, factor: number, at: {x: number; y: number}): Place => ({
  scale: scale * factor,
  x: at.x - (at.x - x) * factor,
  y: at.y - (at.y - y) * factor,
});

/** How far a picture may be moved to each side before the window shows what lies beside it. */
const room = (scale: number, fitted: Size, window: Size) => ({
  x: Math.max(0, (fitted.width * scale - window.width) / 2),
  y: Math.max(0, (fitted.height * scale - window.height) / 2),
});

/** The nearest place where a picture may rest. */
export const settle = (place: Place, fitted: Size, window: Size): Place => {
  const scale = between(place.scale, 1, Math.max(LARGEST, 2 * doubleTapScale(fitted, window)));
  const free = room(scale, fitted, window);
  return {scale, x: between(place.x, -free.x, free.x), y: between(place.y, -free.y, free.y)};
};

/** Whether there is more of a picture to see when it is pushed sideways by `dx`. */
export const canPush = ({scale, x}: Place, dx: number, fitted: Size, window: Size) => {
  const free = room(scale, fitted, window).x;
  return dx > 0 ? x < free - 1 : x > 1 - free;
};
