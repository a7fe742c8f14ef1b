/** A whole number between the two, both included; with one only, between 1 and it. */
export const randomNum = (a: number, b?: number) => {
  const [min, max] = b === undefined ? [1, a] : [a, b];
  return min + Math.floor(Math.random() * (max - min + 1));
};

/** So many random digits. */
export const createRandom = (length: number) => Array.from({length}, () => randomNum(0, 9)).join('');
