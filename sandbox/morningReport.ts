/*
 * Turns the world's indices and news into one HTML page, with the institution's title and name if
 * the caller asks for them.
 */
import {html} from 'hono/html';
import {pageWithBar} from './page';
import {dayFromToday} from './world/calendar';
import type {World} from './world/createWorld';
import {INSTITUTION} from './world/managers';
import {gainOver} from './world/market';

/**
 * The report takes the first articles in the world's own order, without sorting.
 */
const STORIES = 8;

/** The morning report. For members of an institution it has the institution's name. */
export const morningReport = ({news, indices, periods}: World, isOfInstitution: boolean) => {
  const title = isOfInstitution ? '机构早报' : '财经早报';
  const markets = indices.map(({name, prices}) => {
    // An index without a gain for the day counts as 0. Zero is styled as a rise but gets no plus:
    // 0 gives "0.00%", 1.234 gives "+1.23%".
    const gain = gainOver(prices, periods.day) ?? 0;
    return html`<div>
      <dt>${name}</dt>
      <dd><span class="${gain < 0 ? 'fall' : 'rise'}">${prices.at(-1)?.toFixed(2)} ${gain > 0 ? '+' : ''}${gain.toFixed(2)}%</span></dd>
    </div>`;
  });
  return pageWithBar(
    title,
    html`<h1>${title}</h1>
      <p class="soft">${dayFromToday(0)}${isOfInstitution ? ` · ${INSTITUTION.name}` : ''}</p>
      <h2>市场回顾</h2>
      <dl>${markets}</dl>
      <h2>今日要闻</h2>
      ${news.articles.slice(0, STORIES).map(
        ({title: headline, source, paragraphs}) => html`<h3>${headline}</h3>
          <p>${paragraphs[0]}</p>
          <p class="soft small">${source}</p>`,
      )}`,
  );
};
