import {line} from 'd3-shape';

type Place = {centre: number; value?: number};

const circle = (x: number, y: number, r: number) =>
  `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0${-2 * r} 0`;

/**
 * The path of a line, with a gap where a value is missing. A single value between two gaps becomes a dot. As paths are not filled
 * here, the dot consists of three circles inside each other, whose strokes touch.
 */
export const linePath = (places: Place[], yOf: (value: number) => number) => {
  const path = line<Place>()
    .defined(({value}) => value !== undefined)
    .x(({centre}) => centre)
    .y(({value}) => yOf(value ?? 0))(places);
  const dots = places.map(({centre, value}, i) =>
    value === undefined || places[i - 1]?.value !== undefined || places[i + 1]?.value !== undefined
      ? ''
      : [2, 1.2, 0.4].map((r) => circle(centre, yOf(value), r)).join(''),
  );
  return `${path ?? ''}${dots.join('')}`;
};
