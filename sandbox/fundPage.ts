/*
 * Renders a fund's page as HTML from the world's prices and periods. `fundPage` settles which
 * period is shown, picks the headline figures by the kind of fund and lets `chart` draw the fund
 * against the first index. Prices are read from the end of their lists, so the last entry of each
 * list has to belong to the same day as the last of `days`.
 */
import {html} from 'hono/html';
import {pageWithBar} from './page';
import {dayFromToday} from './world/calendar';
import type {World} from './world/createWorld';
import {type Fund, isMoneyFund, moneyYield} from './world/funds';
import {gainOver, type Period} from './world/market';

const WIDTH = 335;
const HEIGHT = 180;

/**
 * Undefined stands for a gain that can't be told and prints as `--`. Zero gets the class `rise`
 * but no plus sign, and a negative number brings its own minus.
 */
const percent = (value: number | undefined) => {
  if (value === undefined) {
    return html`<span>--</span>`;
  }
  return html`<span class="${value < 0 ? 'fall' : 'rise'}">${value > 0 ? '+' : ''}${value.toFixed(2)}%</span>`;
};

/** The gain since the first day shown, of the fund and of the index. */
const chart = (fund: Fund, {indices, days}: World, {from}: Period) => {
  // A gain over `from` steps needs the price before the first step, hence one more: 20 steps take
  // 21 prices. A fund with a shorter history shows all that it has.
  const length = Math.min(from + 1, fund.prices.length);
  // Both series start at 0 percent, whatever their price level: prices of 2 and 2.1 become 0 and
  // 5. Without an index its line is empty.
  const gains = [fund.prices, indices[0]?.prices ?? []].map((prices) => {
    const shown = prices.slice(-length);
    return shown.map((price) => (price / (shown[0] ?? price) - 1) * 100);
  });
  const all = gains.flat();
  const top = Math.max(...all);
  const bottom = Math.min(...all);
  // Maps gains to heights from 10 to 170, the largest on top. With gains from -5 to 15, 15 lies at
  // 10, 0 at 130 and -5 at 170. As the series start at 0, the zero line is within the picture. `||
  // 1` avoids dividing by zero when no price has moved.
  const y = (gain: number) => ((top - gain) / (top - bottom || 1)) * (HEIGHT - 20) + 10;
  const line = (values: number[]) =>
    values.map((gain, i) => `${((i / Math.max(length - 1, 1)) * WIDTH).toFixed(1)},${y(gain).toFixed(1)}`).join(' ');
  const [own = [], index = []] = gains;
  return html`<figure>
    <svg viewBox="0 0 ${WIDTH} ${HEIGHT}" role="img" aria-label="净值走势">
      <line x1="0" x2="${WIDTH}" y1="${y(0)}" y2="${y(0)}" stroke="#e8ebf2" />
      <polyline points="${line(index)}" fill="none" stroke="#b6bed0" stroke-width="1.500" />
      <polyline points="${line(own)}" fill="none" stroke="#2f6bff" stroke-width="2" stroke-linejoin="round" />
      <text x="0" y="12" font-size="11" fill="#7a8499">${top.toFixed(1)}%</text>
      <text x="0" y="${HEIGHT - 2}" font-size="11" fill="#7a8499">${bottom.toFixed(1)}%</text>
    </svg>
    <figcaption class="soft small">
      <span>${days.at(-length)}</span>
      <span><b class="own"></b>本基金 <b class="index"></b>${indices[0]?.name}</span>
      <span>${days.at(-1)}</span>
    </figcaption>
  </figure>`;
};

/**
 * The keys serve as the `period` in the links and as names in the world's `periods`, so both have
 * to know them.
 */
const PERIODS = {month: '近1月', quarter: '近3月', halfYear: '近6月', year: '近1年', threeYears: '近3年'} as const;

/** A short version of the real servers' page about a fund. */
export const fundPage = (fund: Fund, world: World, period: string, isFavourite: boolean) => {
  const {periods, days} = world;
  // A period such as "week" falls back to the year. `shown` decides both the marked link and the
  // span of the chart.
  const shown = period in PERIODS ? (period as keyof typeof PERIODS) : 'year';
  const {perTenThousand, sevenDays} = moneyYield(fund);
  // Money funds are described by their yields, the others by the latest day's gain and price.
  const figures = isMoneyFund(fund)
    ? html`<div><strong>${sevenDays.toFixed(2)}%</strong>七日年化</div>
        <div><strong>${perTenThousand.toFixed(4)}</strong>万份收益(元)</div>`
    : html`<div><strong>${percent(gainOver(fund.prices, periods.day))}</strong>日涨幅</div>
        <div><strong>${fund.prices.at(-1)?.toFixed(4)}</strong>单位净值 ${days.at(-1)?.slice(5)}</div>`;
  const facts = {
    基金类型: fund.kind.name,
    基金经理: fund.managers.map(({name}) => name).join('、'),
    基金公司: fund.company.name,
    基金规模: `${fund.scale}亿`,
    成立日期: fund.founded,
    基金评级: '★'.repeat(fund.rating),
  };
  return pageWithBar(
    '基金详情',
    html`
      <h1>${fund.name}</h1>
      <p class="soft">${fund.code} · 更新于 ${dayFromToday(0)}</p>
      <section class="figures">${figures}</section>
      <nav>
        ${Object.entries(PERIODS).map(
          ([name, title]) =>
            html`<a href="?fund_code=${fund.code}&period=${name}" ${name === shown ? html`aria-current="true"` : ''}>${title}</a>`,
        )}
      </nav>
      ${chart(fund, world, periods[shown])}
      <dl>
        ${Object.entries(PERIODS).map(
          ([name, title]) =>
            html`<div><dt>${title}</dt><dd>${percent(gainOver(fund.prices, periods[name as keyof typeof PERIODS]))}</dd></div>`,
        )}
      </dl>
      <h2>基金概况</h2>
      <dl>${Object.entries(facts).map(([name, value]) => html`<div><dt>${name}</dt><dd>${value}</dd></div>`)}</dl>
      <button
        class="wide"
        data-favourite="${String(isFavourite)}"
        data-type="${isMoneyFund(fund) ? 'monetary_fund' : 'other_fund'}"
        data-code="${fund.code}"
        data-name="${fund.name}"
      ></button>
    `,
  );
};
