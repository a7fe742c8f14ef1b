import {fitPicture} from './fitPicture';

test.each([
  ['keeps its size', [50, 40], {maxWidth: 100, maxHeight: 100}, [50, 40]],
  ['too wide', [164, 16], {maxWidth: 82, maxHeight: 16}, [82, 8]],
  ['too wide and relatively taller than the limits', [200, 400], {maxWidth: 100, maxHeight: 100}, [50, 100]],
  ['too wide, then too flat', [400, 10], {maxWidth: 100, minHeight: 20}, [100, 20]],
  ['too high', [50, 400], {maxWidth: 100, maxHeight: 100, minWidth: 20}, [20, 100]],
  ['too small', [10, 10], {minWidth: 40, minHeight: 20}, [40, 40]],
])('%s', (_, [width = 0, height = 0], limits, [fittedWidth, fittedHeight]) => {
  expect(fitPicture({width, height}, limits)).toEqual({width: fittedWidth, height: fittedHeight});
});
