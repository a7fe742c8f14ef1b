/** Whether the value is a number, or a text that holds one. */
export const isNum = (value: unknown) => value != null && value !== '' && !Number.isNaN(Number(value));

/** The digits of a text as one number; null without any. */
export const changeToNum = (text?: string | null) => {
  const digits = text?.replace(/\D/g, '');
  return digits ? Number(digits) : null;
};

/** 0.1234 as "12.34%"; what is no number stays as it is. */
export const convertPercentage = <Value>(value: Value, digits = 2) =>
  isNum(value) ? `${(100 * Number(value)).toFixed(digits)}%` : value;

export const distance = (x1: number, y1: number, x2: number, y2: number) => Math.hypot(x2 - x1, y2 - y1);
