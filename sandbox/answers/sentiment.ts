/*
 * Answers requests for news and announcements about companies, for changes of fund managers, and
 * for the products a user watches. Events belong to companies, not to products, so product codes
 * are first turned into company codes and events are matched by those. The watch lists are kept on
 * the user by kind: adding and removing change them, and the list, the alerts and the product
 * search read them.
 */
import type {SearchAnswer} from '../../src/core/api/products';
import type {
  ManagerChangeRecord,
  SelfPick,
  SelfPickAlert,
  SentimentKind,
  SentimentNewsRecord,
} from '../../src/core/api/sentiment';
import {type Answers, type Asked, pageOf, Refusal} from '../operations';
import type {World} from '../world/createWorld';
import type {SentimentEvent} from '../world/sentiment';

/**
 * Sets the order of the kinds in the product search.
 */
const KINDS: SentimentKind[] = ['fund', 'bond', 'stock'];
/**
 * The product search receives its type as one of these labels. A label that is not listed matches
 * no kind and gives an empty answer.
 */
const LABELS: Partial<Record<string, SentimentKind>> = {公募基金: 'fund', 债券: 'bond', 股票: 'stock'};
/**
 * The limit holds for each kind separately.
 */
const MOST_PICKS = 50;

/**
 * The key is put together from the kind, so `fund` reads `fundEvents`. A new kind needs a list
 * named in the same way.
 */
const eventsOf = ({sentiment}: World, kind: SentimentKind) => sentiment[`${kind}Events`];

/** How many days each choice of the time filter covers. */
const DATE_TYPES: Partial<Record<string, number>> = {1: 1, 2: 7, 3: 14, 4: 30};
/**
 * An unknown choice covers an infinite number of days, which means no time limit.
 */
const daysOf = (dateType: string) => DATE_TYPES[dateType] ?? Number.POSITIVE_INFINITY;

/**
 * Blank pieces are dropped, so `a,,b` gives two codes and missing codes give an empty list.
 * Callers read an empty list as no filter.
 */
const codesOf = (codes = '') => codes.split(',').filter(Boolean);

/** News and announcements about the companies behind the products with these codes. Without codes, about all companies. */
const events = ({world, params: {org_type, date_type, codes, type}}: Asked) => {
  // The fund company tab is the one whose name differs from its kind. Other values are used as the
  // kind directly.
  const kind = org_type === 'fundCompany' ? 'fund' : (org_type as SentimentKind);
  const asked = codesOf(codes);
  // Codes that match no product leave this list empty. The filter below tests `asked`, not this
  // list, so such a request finds nothing instead of everything.
  const companies = world.sentiment[kind].filter(({code}) => asked.includes(code)).map(({company}) => company.code);
  // Event times are in seconds. A choice of 7 days goes back 604800 seconds from now, to the
  // second rather than to midnight.
  const from = Date.now() / 1000 - daysOf(date_type) * 86400;
  return eventsOf(world, kind).filter(
    (event) =>
      event.time >= from &&
      (type !== 'NEG' || event.isNegative) &&
      (!asked.length || event.companies.some(({code}) => companies.includes(code))),
  );
};

/**
 * Only renames fields for the answer; the time stays in seconds.
 */
const record = ({uid, title, tag, importance, time, url, companies}: SentimentEvent): SentimentNewsRecord => ({
  uid,
  title,
  tag,
  importance,
  publishTime: time,
  url,
  companyList: companies.map(({name, code}) => ({companyNameC: name, companyCode: code})),
});

/**
 * Each pair is read by position: the first code stands for news, the second for a bulletin.
 */
const ALERTS = {
  fund: ['GLRFMZX', 'JJJYYD'],
  bond: ['FZRFMZX', 'FZRFMGG'],
  stock: ['GSFMXW', 'GPFMGG'],
} as const;

/**
 * Keeps the order of the watch list. A code with no product behind it becomes an empty list, which
 * `flatMap` drops.
 */
const picks = ({world, user}: Asked, kind: SentimentKind) =>
  user.watched[kind].flatMap((code) => world.sentiment[kind].find((one) => one.code === code) ?? []);

/** The latest bad news about each product that the user watches. */
const alerts = (asked: Asked, kind: SentimentKind): SelfPickAlert[] =>
  picks(asked, kind)
    .flatMap(({code, name, company}) => {
      // Takes the first match in stored order, so it is the latest one only as long as the events
      // are kept newest first.
      const latest = eventsOf(asked.world, kind).find(
        ({isNegative, companies}) => isNegative && companies.some((one) => one.code === company.code),
      );
      // A product without bad news yields no alert. The limit is applied after sorting, so it
      // keeps the newest alerts, and it counts for each kind on its own.
      return latest ? [{code, name, sentiment_type: ALERTS[kind][latest.isBulletin ? 1 : 0], time: latest.time}] : [];
    })
    .sort((one, other) => other.time - one.time)
    .slice(0, asked.params.limit);

/**
 * News and bulletins come from the same events, split by `isBulletin` before paging so that each
 * has full pages.
 */
export const sentiment: Answers = {
  '/bank/sentiment/common/information': (asked): SentimentNewsRecord[] =>
    pageOf(
      events(asked).filter(({isBulletin}) => !isBulletin),
      asked.params.page,
      asked.params.limit,
    ).map(record),
  '/bank/sentiment/common/negative_bulletin': (asked): SentimentNewsRecord[] =>
    pageOf(
      events(asked).filter(({isBulletin}) => isBulletin),
      asked.params.page,
      asked.params.limit,
    ).map(record),
  '/bank/sentiment/fund/manage_change': ({world, params: {limit, page, date_type, codes}}): ManagerChangeRecord[] => {
    const asked = codesOf(codes);
    // A change carries its age in days, so it is compared with the day count directly, without a
    // timestamp.
    const found = world.sentiment.managerChanges.filter(
      ({fund, days}) => days <= daysOf(date_type) && (!asked.length || asked.includes(fund.code)),
    );
    return pageOf(found, page, limit).map(({fund, manager, isNew, start, end}) => ({
      code: fund.code,
      name: fund.name,
      manager,
      status: isNew ? '现任' : '离任',
      start,
      end,
    }));
  },

  '/bank/sentiment/common/search/products': ({world, user, params: {query, type, page = 1, size}}): SearchAnswer =>
    Object.fromEntries(
      KINDS.filter((kind) => !type || LABELS[type] === kind).map((kind) => {
        // The query can match the code or the name, and the total is taken before paging.
        const found = world.sentiment[kind].filter(({code, name}) => code.includes(query) || name.includes(query));
        return [
          kind,
          {
            total: found.length,
            has_more: found.length > page * size,
            products: pageOf(found, page, size).map(({code, name}) => ({
              code,
              name,
              has_selected: user.watched[kind].includes(code),
            })),
          },
        ];
      }),
    ),

  '/bank/sentiment/user/self_pick_list': (asked): Partial<Record<SentimentKind, SelfPick[]>> => ({
    [asked.params.type]: picks(asked, asked.params.type).map(({code, name}) => ({code, name})),
  }),
  '/bank/sentiment/user/self_pick_add': ({user, params}) => {
    const {type, text} = params as {type: SentimentKind; text: SelfPick[]};
    // Codes that are already watched are left out first, so sending them again neither moves them
    // nor uses up room.
    const added = text.map(({code}) => code).filter((code) => !user.watched[type].includes(code));
    // The check comes before any change, so a refused request adds nothing: with 48 watched, 3 new
    // ones would make 51 and all 3 are turned down.
    if (user.watched[type].length + added.length > MOST_PICKS) {
      throw new Refusal('QRK12120000009', `最多可添加${MOST_PICKS}个自选`);
    }
    // New picks go before the older ones, in the order in which they were sent.
    user.watched[type].unshift(...added);
  },
  '/bank/sentiment/user/self_pick_remove': ({user, params}) => {
    const {type, code} = params as {type: SentimentKind; code: string};
    // One request can remove several codes, separated by commas. Codes that aren't watched are
    // ignored.
    const removed = codesOf(code);
    user.watched[type] = user.watched[type].filter((one) => !removed.includes(one));
  },
  '/bank/sentiment/user/all_self_pick_data': (asked): Record<SentimentKind, SelfPickAlert[]> => ({
    fund: alerts(asked, 'fund'),
    bond: alerts(asked, 'bond'),
    stock: alerts(asked, 'stock'),
  }),
};
