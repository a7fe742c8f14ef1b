/** Helpers for single fields of forms and records. */

/** "138****5678" */
export const formatTelPhone = (phone: string) =>
  phone.length === 11 ? `${phone.slice(0, 3)}****${phone.slice(-4)}` : phone;

export const checkNumAndLetter = (text: string) => /^[0-9a-zA-Z]*$/.test(text);

/** Zero, false and the empty text are values. */
export const hasValue = <Value>(value: Value | null | undefined): value is Value => value != null;

/** What is shown in place of a missing text. */
export const txtIsUndefined = <Value>(value: Value) => (value == null || value === '' ? '--' : value);
