import type {TextInputProps} from 'react-native';

type Keyboard = TextInputProps['keyboardType'];

/** Marks that can't be seen. Phones put them around a number that is copied from the contacts. */
const UNSEEN = /[\u200b-\u200f\u202a-\u202e\u2060-\u2069]/g;

// ＋，－．０１２ → +,-.012
const halfWidth = (text: string) =>
  text.replace(/[\uff0b-\uff19]/g, (sign) => String.fromCharCode(sign.charCodeAt(0) - 0xfee0)).replace(UNSEEN, '');

// Spreadsheets and web pages write losses with a minus that no keyboard has.
export const plainNumber = (text: string) =>
  halfWidth(text)
    .replace(/[\s,]/g, '')
    .replace(/\u2212/g, '-');

const plainPhone = (text: string) =>
  halfWidth(text)
    .replace(/[\s().·\u2010-\u2015\u2212（）-]/g, '')
    .replace(/^\+86(?=\d)/, '');

const CLEANERS: Partial<Record<NonNullable<Keyboard>, (text: string) => string>> = {
  numeric: plainNumber,
  'number-pad': plainNumber,
  'decimal-pad': plainNumber,
  'phone-pad': plainPhone,
};

/**
 * What turns a pasted number into what the user would have typed: "10,000" into "10000", and "+86 138-0013-8000" into
 * "13800138000". Whatever else is in the text stays, for the field's owner to judge. Other keyboards have none.
 */
export const cleanerOf = (keyboard: Keyboard) => keyboard && CLEANERS[keyboard];

/** Leaves out the end of what was added to `before`, as phones do with what is too long for a field. */
export const limited = (before: string, text: string, most = Number.POSITIVE_INFINITY) => {
  if (text.length <= most) {
    return text;
  }
  const shortest = Math.min(before.length, text.length);
  let start = 0;
  while (start < shortest && text[start] === before[start]) {
    start += 1;
  }
  let behind = 0;
  while (behind < shortest - start && text.at(-1 - behind) === before.at(-1 - behind)) {
    behind += 1;
  }
  const end = text.length - behind;
  return text.slice(0, Math.max(start, end - (text.length - most))) + text.slice(end);
};
