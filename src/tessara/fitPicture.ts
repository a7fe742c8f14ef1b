export type Size = {width: number; height: number};

/** Limits to a picture's size. One that is missing doesn't apply. */
export type Limits = {minWidth?: number; maxWidth?: number; minHeight?: number; maxHeight?: number};

/** The size at which a picture is shown within limits, in its own proportions as far as they allow. */
export const fitPicture = (
  {width, height}: Size,
  {minWidth = 0, maxWidth = Number.POSITIVE_INFINITY, minHeight = 0, maxHeight = Number.POSITIVE_INFINITY}: Limits,
): Size => {
  const within = (value: number, min: number, max: number) => Math.max(Math.min(value, max), min);

  const fittedWidth = within(width, minWidth, maxWidth);
  if (fittedWidth !== width) {
    const itsHeight = (height * fittedWidth) / width;
    const isTaller = itsHeight > maxHeight && height / width > maxHeight / maxWidth;
    return {
      width: isTaller ? (width * maxHeight) / height : fittedWidth,
      height: within(itsHeight, minHeight, maxHeight),
    };
  }
  const fittedHeight = within(height, minHeight, maxHeight);
  return {width: within((width * fittedHeight) / height, minWidth, maxWidth), height: fittedHeight};
};
