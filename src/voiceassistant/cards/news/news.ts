import {formatDate, parseDate} from '../../../core/texts/dates';
import {transformHTMLLineToRN} from '../../language/html';
import {escapeSpace, wordsOf} from '../../language/texts';
import {checkIfSameDay} from '../../language/times';

export type News = {title?: string; summary?: string; date?: string; source?: string; url?: string};

/** A piece of news as an answer holds it. Any of it may be missing, and searches have names of their own. */
export const newsOf = ({title, summ, summary, date, source, URL, url}: Record<string, unknown>): News => ({
  title: wordsOf(title),
  summary: wordsOf(summ ?? summary),
  date: wordsOf(date),
  source: wordsOf(source),
  url: wordsOf(URL ?? url),
});

/** Titles and summaries come with marks, and indented. */
export const plainText = (text: unknown) => escapeSpace(transformHTMLLineToRN(wordsOf(text) ?? ''));

/** Today's news tell the time, older ones the day too. What is no date stays as it came. */
export const newsTime = (text: string) => {
  const time = parseDate(text);
  if (Number.isNaN(time.getTime())) {
    return text;
  }
  return formatDate(time, checkIfSameDay(time.getTime(), Date.now()) ? 'hh:mm' : 'MM-dd hh:mm');
};
