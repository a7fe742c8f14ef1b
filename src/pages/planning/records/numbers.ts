/** Digits with at most one point, and no sign. */
const isNumber = (text: string) => /^(\d+\.?\d*|\.\d+)$/.test(text);

/** What a field keeps of what is typed into it: all of it, or nothing once it is no number. */
export const getValWithEditing = (text: string) => (isNumber(text) ? text : '');

const withDecimals = (text: string, decimals: number) => (isNumber(text) ? Number(text).toFixed(decimals) : '');

/** An amount or a rate as it stands once it has been typed. */
export const ProcessNum = (text: string) => withDecimals(text, 2);

/** As `ProcessNum`, for a rate of return. */
export const ProcessOneNum = (text: string) => withDecimals(text, 1);
