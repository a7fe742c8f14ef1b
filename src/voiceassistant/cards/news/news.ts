import {writeDate} from '../../../core/texts/dates';
import {recordsOf} from '../../../core/texts/json';
import {wordsOf} from '../../language/texts';
import {checkIfSameDay, momentOf, timeText} from '../../language/times';

export type News = {title?: string; summary?: string; date?: string; source?: string; url?: string};

/** A piece of news as an answer holds it. Any of it may be missing, and searches have names of their own. */
const newsOf = ({title, summ, summary, date, source, URL, url}: Record<string, unknown>): News => ({
  title: wordsOf(title),
  summary: wordsOf(summ ?? summary),
  date: timeText(date),
  source: wordsOf(source),
  url: wordsOf(URL ?? url),
});

/** Those of a list that have something to tell. */
export const newsIn = (items: unknown) =>
  recordsOf(items)
    .map(newsOf)
    .filter(({title, summary}) => title || summary);

/** Today's news tell the time, older ones the day too. What is no date stays as it came. */
export const newsTime = (text: string) => {
  const time = momentOf(text);
  return Number.isNaN(time)
    ? text
    : writeDate(new Date(time), checkIfSameDay(time, Date.now()) ? 'hh:mm' : 'MM-dd hh:mm');
};
