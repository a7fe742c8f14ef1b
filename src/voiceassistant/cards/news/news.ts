import {writeDate} from '../../../core/texts/dates';
import {recordsOf} from '../../../core/texts/json';
import {wordsOf} from '../../language/texts';
import {checkIfSameDay, momentOf, timeText} from '../../language/times';

export type News = {title?: string; summary?: string; date?: string; source?: string; url?: string};

/** Reads a piece of news from an answer. Any field may be missing, and search results use other names for some fields. */
const newsOf = ({title, summ, summary, date, source, URL, url}: Record<string, unknown>): News => ({
  title: wordsOf(title),
  summary: wordsOf(summ ?? summary),
  date: timeText(date),
  source: wordsOf(source),
  url: wordsOf(URL ?? url),
});

/** The news in a list, without those that have neither a title nor a summary. */
export const newsIn = (items: unknown) =>
  recordsOf(items)
    .map(newsOf)
    .filter(({title, summary}) => title || summary);

/** Today's news show their time, older news also their day. A text that isn't a date stays as it is. */
export const newsTime = (text: string) => {
  const time = momentOf(text);
  return Number.isNaN(time)
    ? text
    : writeDate(new Date(time), checkIfSameDay(time, Date.now()) ? 'hh:mm' : 'MM-dd hh:mm');
};
