import {formatDate, parseDate} from '../../../core/texts/dates';
import {wordsOf} from '../../charts/MainIndexRow';
import {transformHTMLLineToRN} from '../../language/html';
import {escapeSpace} from '../../language/texts';
import {checkIfSameDay} from '../../language/times';

/** A piece of news as answers hold it. Any of it may be missing. */
export type News = {title?: unknown; summ?: unknown; date?: unknown; source?: unknown; URL?: unknown};

/** Titles and summaries come with marks, and indented. */
export const plainText = (text: unknown) => escapeSpace(transformHTMLLineToRN(wordsOf(text) ?? ''));

/** Today's news tell the time, older ones the day too. What is no date stays as it came. */
export const newsTime = (date: unknown) => {
  const text = String(date ?? '');
  const time = parseDate(text);
  if (Number.isNaN(time.getTime())) {
    return text;
  }
  return formatDate(time, checkIfSameDay(time.getTime(), Date.now()) ? 'hh:mm' : 'MM-dd hh:mm');
};
