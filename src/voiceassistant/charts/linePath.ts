import {line} from 'd3-shape';

type Place = {centre: number; value?: number};

/** A line with a gap where a value is missing. One without neighbours is a dot: a small circle, which its stroke fills. */
export const linePath = (places: Place[], yOf: (value: number) => number) => {
  const path = line<Place>()
    .defined(({value}) => value !== undefined)
    .x(({centre}) => centre)
    .y(({value}) => yOf(value ?? 0))(places);
  const dots = places.map(({centre, value}, i) =>
    value === undefined || places[i - 1]?.value !== undefined || places[i + 1]?.value !== undefined
      ? ''
      : `M${centre - 1} ${yOf(value)}a1 1 0 1 0 2 0a1 1 0 1 0-2 0`,
  );
  return `${path ?? ''}${dots.join('')}`;
};
