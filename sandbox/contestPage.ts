/*
 * Builds the page of one contest portfolio from its code. It looks among the signed-in user's
 * entries first and then among the world's competitors. Both ways end in the same competitor
 * shape, so one template serves both, and only an own portfolio adds the list of holdings. The
 * result is undefined when neither place has the code.
 */
import {html} from 'hono/html';
import {pageWithBar} from './page';
import {competitorOf} from './world/contest';
import type {World} from './world/createWorld';
import type {Manager} from './world/managers';
import {held, holdingFigures} from './world/portfolios';

const FIGURES = {LJSYL: '累计收益率', ZDHC: '最大回撤', XPBL: '夏普比率', ALPHA: 'Alpha'};

/** A portfolio that takes part in a contest: everybody sees how it has done, its owner also what it holds. */
export const contestPage = ({competitors}: World, user: Manager | undefined, code: string | undefined) => {
  const own = user?.entries.find(({portfolio}) => portfolio?.code === code)?.portfolio;
  // `portfolio` is an object in the user's entries but a plain code in `competitors`, hence the
  // two comparisons.
  const competitor = own ? competitorOf('我的组合', '', own) : competitors.find(({portfolio}) => portfolio === code);
  return (
    competitor &&
    pageWithBar(
      '参赛组合',
      html`<h1>${competitor.name}</h1>
        <p class="soft">${competitor.team} · ${code}</p>
        <dl>
          ${Object.entries(FIGURES).map(
            ([type, name]) =>
              html`<div><dt>${name}</dt><dd>${competitor.figures[type]?.toFixed(2)}${type === 'XPBL' ? '' : '%'}</dd></div>`,
          )}
        </dl>
        ${
          own &&
          html`<h2>持仓</h2>
            <dl>
              ${held(own).map((holding) => {
                const {value, rate} = holdingFigures(holding);
                return html`<div><dt>${holding.fund.name}</dt><dd>${value.toFixed(2)}元<br />${rate.toFixed(2)}%</dd></div>`;
              })}
            </dl>`
        }`,
    )
  );
};
