/*
 * Turns a stored report into titled sections and gives them out in two forms: a web page and plain
 * lines for a PDF. The report's type chooses the sections and their order, and small builders fill
 * them from the report, the user and the world. Both forms take their sections from contentOf,
 * which drops those without rows and texts, so a section added for one type appears in both.
 * Pictures are shown on the page only.
 */
import {html} from 'hono/html';
import type {ChicangItem, ReportKind} from '../src/core/api/reports';
import {writeDate} from '../src/core/texts/dates';
import {translateCutRMB} from '../src/core/texts/money';
import {cardOf} from './answers/reports';
import {page} from './page';
import type {World} from './world/createWorld';
import {findFund} from './world/funds';
import type {Manager} from './world/managers';
import type {Report} from './world/reports';

type Section = {title: string; rows?: [label: string, value: string][]; texts?: string[]; pictures?: string[]};

const yuan = (value: number) => `${translateCutRMB(value.toFixed(2))}元`;

/**
 * The value may be missing or no number. It then counts as 0, so that one such item doesn't turn
 * the whole sum into NaN.
 */
const amountOf = ({holding_value}: ChicangItem) => Number(holding_value) || 0;

const sumOf = (items: ChicangItem[]) => items.reduce((sum, item) => sum + amountOf(item), 0);

/**
 * If all amounts add up to 0, the divisor becomes 1 and the share reads 0.0%, not NaN%. Each share
 * is rounded by itself, so three equal holdings show 33.3% each and 99.9% together.
 */
const percentOf = (items: ChicangItem[], all: ChicangItem[]) =>
  `${((sumOf(items) / (sumOf(all) || 1)) * 100).toFixed(1)}%`;

/**
 * The row with the total is there even for an empty list, so this section always passes the filter
 * in contentOf.
 */
const holdings = (title: string, items: ChicangItem[]): Section => ({
  title,
  rows: [
    ...items.map((item): [string, string] => [
      item.hold_product_name,
      `${yuan(amountOf(item))} (${percentOf([item], items)})`,
    ]),
    ['合计', yuan(sumOf(items))],
  ],
});

/**
 * Groups the holdings by the kind of their fund, in the order in which the kinds first appear.
 * Codes that findFund doesn't know share the group 其他. Amounts of 100, 300 and 100 with the kinds
 * A, B and A give A 40.0% and B 60.0%.
 */
const kinds = (items: ChicangItem[], {funds}: World): Section => {
  const nameOf = ({hold_product_code}: ChicangItem) => findFund(funds, hold_product_code)?.kind.name ?? '其他';
  const names = [...new Set(items.map(nameOf))];
  return {
    title: '类别分布',
    rows: names.map((name) => [
      name,
      percentOf(
        items.filter((item) => nameOf(item) === name),
        items,
      ),
    ]),
  };
};

const profit = (items: ChicangItem[]): Section => ({
  title: '持仓盈亏',
  rows: items.map(({hold_product_name, holding_profit_loss}) => [
    hold_product_name,
    yuan(Number(holding_profit_loss) || 0),
  ]),
});

/**
 * A closed module hides its parts, even open ones. An open module without open parts keeps its
 * row, with an empty value.
 */
const modules = ({modules: all}: Report): Section => ({
  title: '内容',
  rows: all
    .filter(({open}) => open)
    .map(({name, sub_module}) => [
      name,
      sub_module
        .filter(({open}) => open)
        .map((part) => part.name)
        .join('、'),
    ]),
});

const contact = (report: Report, user: Manager): Section => {
  // A card kept in the report goes before the one made from the user.
  const {personal_name, introduction = [], image_url, qr_code} = report.card ?? cardOf(user);
  return {
    title: '您的理财经理',
    texts: [personal_name ?? '', ...introduction],
    pictures: [image_url, qr_code].flatMap((address) => address || []),
  };
};

/**
 * Answers left empty are dropped. If none remains, contentOf leaves out the whole section.
 */
const memo = ({remark}: Report): Section => ({
  title: '会面备忘',
  texts: Object.values(remark).flatMap((answer) => answer || []),
});

const CONTENTS: Record<ReportKind, (report: Report, user: Manager, world: World) => Section[]> = {
  report: ({position}, _user, world) => [holdings('客户持仓', position), profit(position), kinds(position, world)],
  proposal: (report, user, world) => [
    modules(report),
    holdings('建议配置', report.position),
    kinds(report.position, world),
    memo(report),
    contact(report, user),
  ],
  balance: (report, user, world) => [
    modules(report),
    holdings('现有组合', report.origin),
    holdings('调整后组合', report.position),
    kinds(report.position, world),
    memo(report),
    contact(report, user),
  ],
};

/** What a report says, on its page and in its file. */
const contentOf = (report: Report, user: Manager, world: World) => ({
  facts: `客户风险等级 C${report.risk ?? '--'} · ${writeDate(new Date(report.update_time), 'yyyy-MM-dd')}`,
  sections: CONTENTS[report.type](report, user, world).filter(({rows, texts}) => rows?.length || texts?.length),
});

/**
 * Each section begins with an empty line, which sets it apart from the one before.
 */
export const reportLines = (report: Report, user: Manager, world: World) => {
  const {facts, sections} = contentOf(report, user, world);
  const told = sections.flatMap(({title, rows = [], texts = []}) => [
    '',
    title,
    ...rows.map(([label, value]) => `${label}  ${value}`),
    ...texts,
  ]);
  return [report.report_name, facts, ...told];
};

/**
 * A button for the memo appears for the types whose entry in CONTENTS has a memo section, so the
 * two must change together. A false value in the template writes nothing.
 */
export const reportPage = (report: Report, user: Manager, world: World, isFirst: boolean) => {
  const {facts, sections} = contentOf(report, user, world);
  const {report_id, report_name, type} = report;
  return page(
    report_name,
    html`<script src="/pages/report.js"></script>
      <header class="bar" hidden><button class="back" aria-label="返回"></button>${report_name}</header>
      <main data-report="${report_id}" data-name="${report_name}">
        <h1>${report_name}</h1>
        <p class="soft">${facts}</p>
        ${isFirst && html`<p class="hint">报告写好后，文件会保存在手机中，点击“分享PDF”即可发送给客户。</p>`}
        ${sections.map(
          ({title, rows = [], texts = [], pictures = []}) => html`<h2>${title}</h2>
            ${pictures.map((address) => html`<img class="contact" src="${address}" alt="" />`)}
            ${texts.map((text) => html`<p>${text}</p>`)}
            <dl>${rows.map(([label, value]) => html`<div><dt>${label}</dt><dd>${value}</dd></div>`)}</dl>`,
        )}
      </main>
      <footer class="actions">
        <button class="plain" id="edit">编辑报告</button>
        ${type !== 'report' && html`<button class="plain" id="memo">编辑备忘</button>`}
        <button id="send" disabled>分享PDF</button>
      </footer>`,
  );
};
