import {isRecord} from '../../core/texts/json';

/** Whether the character has an upper and a lower case. */
export const isALetter = (character: string) => character.toUpperCase() !== character.toLowerCase();

/** About how wide the text is drawn: Chinese characters are as wide as high, letters and digits half that. */
export const getTextWidth = (text: string, fontSize: number) =>
  [...text].reduce((width, character) => width + (/[\d\s]/.test(character) || isALetter(character) ? 0.55 : 1), 0) *
  fontSize;

/** The length, counted in Chinese characters. A Latin character counts as half. */
export const calculateStrCount = (text?: string | null) =>
  [...(text ?? '')].reduce((count, character) => count + (character > '\u00ff' ? 1 : 0.5), 0);

/** No font draws the text wider than this: a digit takes up to 0.65 of its size. */
export const mostWidthOf = (text: string, fontSize: number) =>
  [...text].reduce((width, character) => width + (character > '\u00ff' ? 1 : 0.65), 0) * fontSize;

export const isContainNumAndLetter = (text: string) => /[0-9a-zA-Z]/.test(text);

export const isStrEmpty = (value: unknown) => typeof value !== 'string' || value === '';

const ofText =
  (change: (text: string) => string) =>
  <Value>(value: Value) =>
    typeof value === 'string' ? change(value) : value;

/** These three functions change nothing but texts: any other value comes back as it is. */
export const trimString = ofText((text) => text.trim());
/** Without the line breaks at both ends. */
export const unWrapString = ofText((text) => text.replace(/^\n+|\n+$/g, '').replace(/^\r\n*|\r\n*$/g, ''));
/** Escapes a text, so that it can stand between the quotes of a JSON text. */
export const encodeSlash = ofText((text) =>
  text.replace(/[\\"]/g, '\\$&').replace(/\t/g, '\\t').replace(/\n/g, '\\n').replace(/\r/g, '\\r'),
);

/** Without the blanks in front. */
export const escapeSpace = (text: string) => text.trimStart();

export const escapeAllSpaces = (value: unknown) => (typeof value === 'string' ? value.replace(/\s/g, '') : '');

export const splitWithoutSpace = (text: string, separator: string) => text.split(separator).filter(Boolean);

const decode = (text: string) => {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
};

/** Hosts hand over texts that were encoded once or twice. */
export const decodeUri = (text: string) => decode(decode(text));

/** Servers send some addresses without their scheme. */
export const reviseUrl = <Value>(url: Value) =>
  typeof url === 'string' && url && !/^http/i.test(url) ? `https:${url}` : url;

/** Some answers contain the picture itself, as a "data:" address. */
export const pictureAddress = (url: string) => (/^data:image\//i.test(url) ? url : reviseUrl(url));

/** Removes the two characters with which answers mark emphasis. No font has them. */
export const stringByRemovingUnsupportedCharacters = (text: string) => text.replace(/[\ue07e\ue07f]/g, '');

/** The colour in which "rgb(255,0,0)" is shown: of all colours only red is kept. */
export const getQRKColorFromRGB = (value: unknown) => {
  const inside = typeof value === 'string' ? (/\(([^)]*)\)/.exec(value)?.[1] ?? '') : '';
  const [red, green, blue, ...more] = splitWithoutSpace(inside, ',').map(Number);
  const isRed = red !== undefined && green !== undefined && blue !== undefined && red > green && red > blue;
  return isRed && more.length === 0 ? '#e93030' : '#323232';
};

/** Adds the unit, unless the server has done so already. */
export const withUnit = (figure: string, unit: string) => (figure.endsWith(unit) ? figure : `${figure}${unit}`);

/** The text to show for a server's value: a text, a number, or a record of a figure and its unit. Undefined for no value. */
export const wordsOf = (value: unknown): string | undefined => {
  if (isRecord(value)) {
    const figure = wordsOf(value.value);
    return figure && `${figure}${wordsOf(value.unit) ?? ''}`;
  }
  return value == null || value === '' || value === '--' || value === false ? undefined : String(value);
};
