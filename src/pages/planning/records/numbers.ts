/** Digits with at most one point, and no sign. */
const isNumber = (text: string) => /^(\d+\.?\d*|\.\d+)$/.test(text);

/** What a field keeps while the user types: the whole text, or nothing if it isn't a number. */
export const getValWithEditing = (text: string) => (isNumber(text) ? text : '');

const withDecimals = (text: string, decimals: number) => (isNumber(text) ? Number(text).toFixed(decimals) : '');

/** The text of an amount or a rate after the user has typed it. It has two decimals. */
export const ProcessNum = (text: string) => withDecimals(text, 2);

/** Like `ProcessNum`, but with one decimal, for a rate of return. */
export const ProcessOneNum = (text: string) => withDecimals(text, 1);
