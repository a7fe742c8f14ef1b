/** Everything but Chinese and Latin letters, digits, their punctuation and white space. */
const INVALID = /[^\u4E00-\u9FA5\uF900-\uFA2D!-~\s·！¥⋯（）—《》？：“”【】、；‘’，。]/g;

export const filterInvalidChar = (text: string) => text.replace(INVALID, '');

/** Whether a name or remark holds anything that the servers don't take, such as an emoji. */
export const haveEmojiInstring = (text?: string | null) => text != null && filterInvalidChar(text) !== text;

/**
 * Single signs that phones draw as emoji. In a longer text such a sign counts only if U+FE0F follows it, the mark that asks for
 * the emoji instead of the plain sign.
 */
const LONE_PICTURE =
  /^[\u2100-\u263A\u263C-\u27FF\u2B05-\u2B07\u2B1B\u2B1C\u2B50\u2B55\u2934\u2935\u3297-\u3299©®〰〽]$/;
const PICTURE = /[\u{1D000}-\u{1F77F}]|.[\u20E3\uFE0F]/su;

export const isEmojiCharacterInstring = (text: string) => (text.length === 1 ? LONE_PICTURE : PICTURE).test(text);

/** A file's size. */
export const trans = (bytes: number) => {
  if (bytes > 1024 * 1024) {
    return `${(bytes / 1024 / 1024).toFixed(2)}M`;
  }
  return bytes > 1024 ? `${(bytes / 1024).toFixed(2)}KB` : `${bytes}B`;
};

/** "#ff0000" as a number, and back. */
export const colorToInt = (color: string) => Number.parseInt(color.replace('#', ''), 16);
export const intToColor = (color: number) => `#${color.toString(16)}`;
