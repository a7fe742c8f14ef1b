/** Whatever has one of these in its name never appears in a log: what signs a user in, and what identifies a person. */
const SECRET_NAMES = [
  'cookie',
  'ticket',
  'token',
  'password',
  'pwd',
  'secret',
  'check_code',
  'verify_code',
  'card_no',
  'id_card',
  'idcard',
  'x-arsenal-auth',
];

const names = SECRET_NAMES.join('|');
const secretName = new RegExp(names, 'i');
/** `QUOTE` and `EQUALS` also match signs that are percent-encoded, once or several times, as in an address inside an address. */
const QUOTE = `(?:\\\\*["']|%(?:25)*2[27])?`;
const EQUALS = `\\s*(?:[=:]|%(?:25)*3[AD])\\s*`;
/**
 * A secret name with its value, in an address, a header, a form or a piece of JSON that was cut off. It rather matches too much
 * than too little: if the value is a list or a record, it matches the whole rest of the text.
 */
const secretInText = new RegExp(`((?:${names})[\\w-]{0,32}${QUOTE}${EQUALS})(?:[[{].*|(${QUOTE})[^&"'\\r\\n]*)`, 'gi');

/** The text with every secret value emptied, also inside nested records and JSON within JSON. */
export const withoutSecrets = (text: string): string => {
  if (/^\s*[[{]/.test(text)) {
    try {
      return JSON.stringify(
        JSON.parse(text, (name, value) => {
          if (secretName.test(name)) {
            return '';
          }
          return typeof value === 'string' ? withoutSecrets(value) : value;
        }),
      );
    } catch {
      // It only began like JSON.
    }
  }
  return text.replace(secretInText, '$1$2');
};
