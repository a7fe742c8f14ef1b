/** The colours of series and slices, by their place in the list. Their legends use the same colours. */
export const SERIES_PALETTE = [
  '#f06f6f',
  '#ffa65f',
  '#7eb2f3',
  '#d67ef3',
  '#7e86f3',
  '#7ed3f3',
  '#f37eb5',
  '#f3cb7e',
  '#7f9abe',
  '#7978c6',
  '#bd5fbc',
  '#d4a585',
  '#d46a51',
  '#7d7c7c',
  '#ec679c',
];

export const colourOf = (place: number, colours = SERIES_PALETTE) => colours[place % colours.length] ?? '#7d7c7c';

/** In China, red stands for gains and green for losses. */
export const GOOD = '#f06f6f';
export const NEUTRAL = '#ffa65f';
export const BAD = '#4db840';
export const GRID = '#eeeeee';
