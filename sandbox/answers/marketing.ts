/*
 * Turns the visits to a manager's shared pages into statistics, visitor rankings, clue lists and
 * buying intentions. Nearly all of it is derived on request from user.visits and user.shares: a
 * handler filters the visits, groups them with byVisitor, and then shapes and pages the groups.
 * The helpers rely on visits being newest first, taking the first of a group as the latest and the
 * last as the visitor's first appearance. Stored state changes only when clues are marked as read
 * or a new share is recorded.
 */
import type {
  ClueBehavior,
  ClueOverview,
  ClueTrailStep,
  FoundVisitor,
  IntentionProduct,
  IntentionVisitor,
  LastClueProfile,
  MarketingClue,
  RankListParams,
  SharedContent,
  ShareModule,
  ShareVisitor,
  TodayStat,
  VisitorLastClue,
  VisitorRankRow,
} from '../../src/core/api/marketing';
import type {NewsPreference} from '../../src/core/api/news';
import {parseDate} from '../../src/core/texts/dates';
import {type Answers, inText, NOT_FOUND, pageOf, sorted} from '../operations';
import type {Visitor} from '../world/clients';
import type {Manager} from '../world/managers';
import {newsTags} from '../world/newsTags';
import {
  CONTENT_KINDS,
  type ContentKind,
  type Share,
  type SharedProduct,
  sharesOf,
  timeSlotOf,
  type Visit,
  visitsOf,
} from '../world/visits';

const DAY = 86400000;

/**
 * Local midnight in milliseconds, computed anew on each call so that it moves on when the day
 * changes.
 */
const today = () => new Date().setHours(0, 0, 0, 0);

const sum = (values: readonly number[]) => values.reduce((total, value) => total + value, 0);

/** The visits grouped by visitor. */
const byVisitor = (visits: readonly Visit[]) => {
  // Groups by the visitor object, not by its id, so visits of one person must share one object. A
  // Map keeps insertion order: with the newest visit first, the visitor seen most recently comes
  // first, and each group stays newest first as well.
  const groups = new Map<Visitor, Visit[]>();
  for (const visit of visits) {
    groups.set(visit.visitor, [...(groups.get(visit.visitor) ?? []), visit]);
  }
  return [...groups];
};

/** Between two days, both included; an empty text leaves that end open. */
export const within = (start: string | undefined, end: string | undefined) => {
  // The end day is included by adding a day and comparing with less than. The same day as start
  // and end thus covers its full 24 hours, and the next midnight is already outside.
  const from = start ? parseDate(start).getTime() : 0;
  const to = end ? parseDate(end).getTime() + DAY : Number.POSITIVE_INFINITY;
  return ({time}: {time: number}) => time >= from && time < to;
};

/**
 * A visitor is a client when some client record of this manager names the visitor's id; otherwise
 * the result is undefined.
 */
const clientOfVisitor = (user: Manager, {id}: Visitor) =>
  user.clients.find(({record}) => record.related_visitor_id === id);

/**
 * The fields that tie a visitor to a client. For someone who is no client, client is false and
 * both client_id and portfolio_code stay undefined.
 */
const personLink = (user: Manager, visitor: Visitor) => {
  const client = clientOfVisitor(user, visitor);
  return {
    client: Boolean(client),
    // Here a client's id is a number, but in the list of clients it is a text.
    client_id: client && Number(client.id),
    is_sent: 'Y' as const,
    portfolio_code: client?.portfolio.code,
  };
};

const person = ({image, name, remarkName}: Visitor) => ({icon: image, name, remark_name: remarkName});

/**
 * Answers take precedence: a visit that has answers is '5' even if it is also a forward. Without
 * them a forward is '1' and a plain view '0'.
 */
const actionOf = ({isForward, answers}: Visit) => (answers ? '5' : isForward ? '1' : '0');

/**
 * The module that was visited says more than the page, so it goes first; then the product's label
 * and name, and an empty text for pages with neither.
 */
const subtypeOf = ({module, share}: Visit) =>
  module ?? (share.product ? `${share.product.label} | ${share.product.name}` : '');

/**
 * The shape shared by all clue lists. A visit that came through another visitor has degree 2, one
 * straight from the manager's share degree 1. The dialog title is set only for visits with
 * answers.
 */
export const clueOf = (visit: Visit): MarketingClue => ({
  clue_id: visit.id,
  visitor_id: visit.visitor.id,
  action: actionOf(visit),
  time: visit.time,
  duration: visit.seconds,
  title: visit.share.title,
  dialog_title: visit.answers && '了解您的理财需求',
  sub_type_desc: subtypeOf(visit),
  content_subtype_desc: subtypeOf(visit),
  degree: visit.from ? 2 : 1,
  unread: visit.isUnread,
  ...person(visit.visitor),
});

/** What the news that visitors have read were about, in percent, by group of tags. */
export const preferencesOf = (visits: readonly Visit[]): NewsPreference[] => {
  // Tags are collected per visit, so an article opened twice weighs twice. Visits to pages without
  // an article add nothing.
  const tags = visits.flatMap(({share}) => share.article?.tags ?? []);
  return newsTags.flatMap(({type, tag}) => {
    // Articles carry ids of child tags, while the statistics name the parent. An id that belongs
    // to another group yields nothing here and is counted when that group has its turn.
    const names = tags.flatMap(
      (id) => tag.find((one) => one.children_tag.some((child) => child.id === id))?.name ?? [],
    );
    // A group that no visit touched is left out instead of being listed empty.
    return names.length
      ? [{type, statistics: Object.entries(sharesOf(names)).map(([name, ratio]) => ({name, ratio}))}]
      : [];
  });
};

/**
 * Days to go back before today. Today counts as well, so 6 gives a span of seven calendar days and
 * 29 one of thirty.
 */
const INTERVALS: Record<string, number> = {TODAY: 0, NEARLY_7D: 6, NEARLY_30D: 29};
/**
 * A missing or unknown interval means today only.
 */
const since = (interval = 'TODAY') => today() - (INTERVALS[interval] ?? 0) * DAY;

/**
 * Each visit counts 1 plus 1 for every two minutes spent, and the sum is halved. Visits of 120 and
 * 240 seconds give (2 + 3) / 2 = 2.5; no visits give 0.
 */
const activity = (visits: readonly Visit[]) =>
  Number((sum(visits.map(({seconds}) => 1 + seconds / 120)) / 2).toFixed(1));

/**
 * Builds one row from all visits of one visitor. The caller passes the whole group, since the last
 * seven days and today are filtered out of it here.
 */
const rankRow = (user: Manager, visitor: Visitor, visits: readonly Visit[]): VisitorRankRow => {
  const lately = activity(visits.filter(({time}) => time >= since('NEARLY_7D')));
  // With an activity of 9 over all visits the average is 9 / 6 = 1.5; if the last seven days reach
  // 2.5, activation_compare is 1. That difference is rounded again because subtracting decimals
  // can leave a tiny remainder.
  const average = Number((activity(visits) / 6).toFixed(1));
  return {
    ...personLink(user, visitor),
    visitor_id: visitor.id,
    visitor_name: visitor.name,
    remark_name: visitor.remarkName,
    visitor_image: visitor.image,
    total_clues: visits.length,
    today_clues: visits.filter(({time}) => time >= today()).length,
    duration: sum(visits.map(({seconds}) => seconds)),
    activation_average: average,
    activation_nearly_7d: lately,
    activation_compare: Number((lately - average).toFixed(1)),
  };
};

type Ranked = RankListParams & {page: number; count: number};

/**
 * Sorts before paging, so that page 1 holds the top of the whole ranking and not of an arbitrary
 * slice.
 */
const ranked = (rows: VisitorRankRow[], {sort, order, page, count}: Ranked) => {
  // The query names the sort field in capitals and the row in lower case, so lowering the case
  // gives the key to sort by. An order other than 'ASC' sorts downwards.
  const field = sort.toLowerCase() as Lowercase<RankListParams['sort']>;
  return pageOf(
    sorted(rows, order === 'ASC', (row) => row[field]),
    page,
    count,
  );
};

/** Whose first visit lies within the interval. */
const newcomers = ({visits}: Manager, interval?: string) =>
  byVisitor(visits).filter(([, own]) => (own.at(-1)?.time ?? 0) >= since(interval));

/**
 * Throws for an unknown id, so handlers can use the result without a check of their own.
 */
const shareOf = (user: Manager, id: unknown): Share => {
  const share = user.shares.find((one) => one.id === id);
  if (!share) {
    throw NOT_FOUND('分享内容');
  }
  return share;
};

const sharedContent = ({visits}: Manager, share: Share): SharedContent => {
  // Compares the objects themselves, so a visit must point to the very share that is in
  // user.shares. Somebody who both viewed and forwarded the page counts in both visitor totals
  // below, while total_clue counts visits and not people.
  const own = visits.filter((visit) => visit.share === share);
  return {
    content_id: share.id,
    content_type: CONTENT_KINDS[share.kind].code,
    title: share.title,
    time: share.time,
    page_address: share.address,
    total_clue: own.length,
    total_view_visitor: byVisitor(own.filter(({isForward}) => !isForward)).length,
    total_forward_visitor: byVisitor(own.filter(({isForward}) => isForward)).length,
  };
};

/** What happened to a shared page, or to one module of it. */
const visitsTo = (user: Manager, {content_id, content_subtype}: {content_id: string; content_subtype?: string}) => {
  // Looking up the share first makes an unknown content_id an error instead of an empty list.
  const {modules} = shareOf(user, content_id);
  // The subtype is a position in modules, written as text, just as subtype_list hands it out. '0'
  // is a non-empty text and so selects the first module. Without a subtype, or with a position
  // beyond the list, the visits to the whole page are returned.
  const module = content_subtype && modules[Number(content_subtype)];
  return user.visits.filter(({share, module: own}) => share.id === content_id && (!module || own === module));
};

/** How much a visitor wants a product, by how long they looked at it. */
export const starsOf = (visits: readonly Visit[]) => {
  // The limits are exclusive: 250 seconds in total give 1 star, 251 give 2. Nobody falls below
  // half a star.
  const seconds = sum(visits.map((visit) => visit.seconds));
  return seconds > 500 ? 3 : seconds > 250 ? 2 : seconds > 90 ? 1 : 0.5;
};

/**
 * Describes a visitor as a possible buyer. The client_id keeps the type it has in the record of
 * clients, unlike in personLink, and star_level stays undefined when the caller doesn't rate the
 * interest.
 */
const intentionVisitor = (user: Manager, visitor: Visitor, star_level?: number): IntentionVisitor => {
  const client = clientOfVisitor(user, visitor);
  return {
    client_id: client?.id,
    client_name: client?.record.client_name ?? '',
    visitor_id: visitor.id,
    // This answer has no separate field for the manager's own name for the visitor.
    visitor_name: visitor.remarkName || visitor.name,
    visitor_image: visitor.image,
    is_visitor: client ? 'N' : 'Y',
    portfolio_code: client?.portfolio.code,
    star_level,
  };
};

/** Who looked at the product, those who want it most first. */
const intentionsFor = (user: Manager, code: string) =>
  sorted(
    byVisitor(user.visits.filter(({share}) => share.product?.code === code)).map(([visitor, visits]) =>
      intentionVisitor(user, visitor, starsOf(visits)),
    ),
    false,
    ({star_level}) => star_level,
  );

/** The kinds of products in which somebody may be interested, by their numbers. From 11 on these are kinds of funds. */
const POTENTIAL_KINDS: Record<number, string[]> = {
  1: ['other_fund', 'monetary_fund'],
  2: ['private'],
  4: ['bank'],
  5: ['insurance'],
  6: ['trust'],
  13: ['monetary_fund'],
};

/** The search for potential buyers has other names for the kinds of funds. */
const POTENTIAL_TYPES: Record<string, string[]> = {
  public_fund: ['other_fund', 'monetary_fund'],
  private_fund: ['private'],
};

/**
 * Keyed by code, so a product that was visited many times, or through several shares, appears
 * once.
 */
const productsSeen = (visits: readonly Visit[]) =>
  new Map(
    visits.flatMap(({share: {product}}): [string, SharedProduct][] => (product ? [[product.code, product]] : [])),
  );

export const marketing: Answers = {
  '/bank/promotion/user/market_clue_stat': ({user}): TodayStat => {
    // Views here are all of today's visits, forwards included; share_count is the part of them
    // that are forwards. New visitors are those whose first visit was today.
    const visits = user.visits.filter(({time}) => time >= today());
    return {
      view_count: visits.length,
      share_count: visits.filter(({isForward}) => isForward).length,
      visitor_count: byVisitor(visits).length,
      visitor_incr: newcomers(user).length,
    };
  },
  '/bank/promotion/user/clue_stat': ({user, params: {interval}}): ClueOverview => {
    const visits = user.visits.filter(({time}) => time >= since(interval));
    return {
      total_clues: visits.length,
      total_visitors: byVisitor(visits).length,
      new_visitors: newcomers(user, interval).length,
    };
  },
  '/bank/promotion/user/clue_behavior_stat': ({user: {visits}}): ClueBehavior => ({
    time_statistics: sharesOf(visits.map(({time}) => timeSlotOf(time))),
    news_label_statistics: preferencesOf(visits),
  }),

  '/bank/promotion/user/visitor_list/user_new_visitor_stat': ({user, params}) => {
    // These are counted every few hours. Visitors who came after the last count are missing.
    const update_time = Date.now() - (Date.now() % (DAY / 6));
    // DAY / 6 is four hours, so at 10:30 UTC the count dates from 08:00 UTC, and somebody who
    // first came at 09:15 is missing until noon.
    const rows = newcomers(user, params.interval)
      .filter(([, visits]) => (visits.at(-1)?.time ?? 0) < update_time)
      .map(([visitor, visits]) => rankRow(user, visitor, visits));
    // The total is that of all newcomers counted, not of the page returned.
    return {list: ranked(rows, params), new_visitors: rows.length, update_time: inText(update_time)};
  },
  '/bank/promotion/user/visitor_list/user_visitor_activation_stat': ({user, params}): VisitorRankRow[] =>
    ranked(
      byVisitor(user.visits).map(([visitor, visits]) => rankRow(user, visitor, visits)),
      params,
    ),
  '/bank/promotion/user/visitor_list/user_visitor_comprehensive_stat': ({user, params}): VisitorRankRow[] =>
    ranked(
      byVisitor(user.visits).map(([visitor, visits]) => rankRow(user, visitor, visits)),
      params,
    ),

  '/bank/promotion/user/clue_list': ({user, params: {start, end, page, count}}): MarketingClue[] =>
    pageOf(user.visits.filter(within(start, end)), page, count).map(clueOf),
  '/bank/promotion/user/visitor_list/last_clue_profile': ({user: {visits}}): LastClueProfile => ({
    new_post_count: visits.filter(({isUnread}) => isUnread).length,
    clues: visits.slice(0, 5).map(clueOf),
    visitor_icons: byVisitor(visits)
      .slice(0, 5)
      .map(([{image}]) => image),
  }),
  '/bank/promotion/user/visitor_list/last_clue': ({user, params: {query = '', page, count}}): VisitorLastClue[] => {
    // Name and remark name are joined, so the query may match either. The empty default matches
    // everybody.
    const found = byVisitor(user.visits).filter(([{name, remarkName}]) => `${name} ${remarkName}`.includes(query));
    // One entry for each visitor, with the latest visit as its clue. The unread count must come
    // after clueOf, whose own unread is the flag of a single visit and would otherwise win.
    return pageOf(found, page, count).flatMap(([visitor, visits]) =>
      visits.slice(0, 1).map((latest) => ({
        ...clueOf(latest),
        ...personLink(user, visitor),
        id: visitor.id,
        unread: visits.filter(({isUnread}) => isUnread).length,
        current_time: Date.now(),
      })),
    );
  },
  '/bank/promotion/user/visitor_list/visitor_clue': ({user, params: {query, page, count}}): FoundVisitor[] =>
    pageOf(
      byVisitor(user.visits).filter(([{name, remarkName}]) => `${name} ${remarkName}`.includes(query)),
      page,
      count,
    ).map(([{id, name, remarkName, image}]) => ({visitor_id: id, name, remark_name: remarkName, image_url: image})),

  '/bank/promotion/user/visitor/unread_msg/read_single': ({user, params: {visitor_id}}) => {
    // Sets the flag on the visits themselves, from which the unread counts are computed at the
    // next request.
    for (const visit of visitsOf(user, visitor_id)) {
      visit.isUnread = false;
    }
  },
  '/bank/promotion/user/visitor/unread_msg/read_all': ({user, params: {read_time = Date.now()}}) => {
    // Visits later than read_time stay unread, so those that arrive after the manager opened the
    // list aren't lost. Without a time everything up to now is marked.
    for (const visit of user.visits.filter(({time}) => time <= read_time)) {
      visit.isUnread = false;
    }
  },

  '/bank/assistant/content_share_callback': ({user, params: {content_title, content_type, url}}) => {
    const id = String(Date.now());
    const kinds = Object.keys(CONTENT_KINDS) as ContentKind[];
    // A code that matches no kind is recorded as news.
    const kind = kinds.find((one) => CONTENT_KINDS[one].code === content_type) ?? 'news';
    // Goes to the front to keep the newest first. The new share has no modules, so its subtype
    // list is empty. The id returned as version_id is the one that the detail calls take as
    // content_id.
    user.shares.unshift({id, kind, title: content_title, time: Date.now(), address: url, modules: []});
    return {version_id: id, token: crypto.randomUUID()};
  },
  '/bank/promotion/user/shared_content/list': ({
    user,
    params: {page, count, query = '', start, end},
  }): SharedContent[] =>
    pageOf(
      user.shares.filter(within(start, end)).filter(({title}) => title.includes(query)),
      page,
      count,
    ).map((share) => sharedContent(user, share)),
  '/bank/promotion/user/shared_content/detail/subtype_list': ({user, params: {content_id}}): ShareModule[] =>
    shareOf(user, content_id).modules.map((text, i) => ({content_subtype: String(i), content_subtype_desc: text})),
  '/bank/promotion/user/shared_content/detail/visitor_list': ({user, params}): ShareVisitor[] => {
    // Type 1 asks for forwards, other values for views. As the two are separated here, the length
    // of a visitor's group is directly the count for the type asked.
    const visits = visitsTo(user, params).filter(({isForward}) => isForward === (params.type === 1));
    return pageOf(byVisitor(visits), params.page, params.count).map(([visitor, own]) => ({
      ...personLink(user, visitor),
      ...person(visitor),
      id: visitor.id,
      total_view: params.type === 0 ? own.length : 0,
      total_forward: params.type === 1 ? own.length : 0,
      duration: sum(own.map(({seconds}) => seconds)),
      last_access_time: own[0]?.time ?? 0,
    }));
  },
  '/bank/promotion/user/shared_content/detail/visitor_clue_list': ({user, params}): MarketingClue[] =>
    pageOf(
      visitsTo(user, params).filter(({visitor}) => visitor.id === params.visitor_id),
      params.page,
      params.count,
    ).map(clueOf),
  '/bank/promotion/clue/trace/link': ({user, params: {clue_id}}): ClueTrailStep[] => {
    const visit = user.visits.find(({id}) => id === clue_id);
    if (!visit) {
      throw NOT_FOUND('线索');
    }
    const {share, from, visitor} = visit;
    const page = {title: share.title, content_subtype_desc: subtypeOf(visit)};
    // What both forwarding steps have in common. Nobody reads while forwarding, so the duration is
    // 0.
    const forward = {...page, action: '1', duration: 0};
    const {real_name, avatar} = user.profile;
    // The path of the page in order: the manager, the visitor who passed it on if there was one,
    // then the visitor of this clue. The time of the middle step isn't recorded, so it is set
    // halfway: shared at 1000 and visited at 3000 gives 2000.
    return [
      {...forward, client: false, visitor_id: '', icon: avatar, name: real_name, remark_name: '', time: share.time},
      ...(from
        ? [
            {
              ...forward,
              ...personLink(user, from),
              ...person(from),
              visitor_id: from.id,
              time: Math.round((share.time + visit.time) / 2),
            },
          ]
        : []),
      {
        ...page,
        ...personLink(user, visitor),
        ...person(visitor),
        visitor_id: visitor.id,
        action: actionOf(visit),
        duration: visit.seconds,
        time: visit.time,
      },
    ];
  },

  '/bank/promotion/user/product/deal_intention/list': ({user, params: {page, count}}): IntentionProduct[] => {
    // Every product that was visited, with its whole list of interested visitors, because the
    // sorting below needs the length of that list.
    const products = [...productsSeen(user.visits).values()].map((product) => ({
      product,
      visitors: intentionsFor(user, product.code),
    }));
    // Products with the most interested visitors come first. The lists are already sorted by
    // stars, so the first three are the keenest.
    return pageOf(
      sorted(products, false, ({visitors}) => visitors.length),
      page,
      count,
    ).map(({product, visitors}) => ({
      product_code: product.code,
      product_name: product.name,
      product_type: product.type,
      product_type_desc: product.label,
      monetary: product.type === 'monetary_fund',
      custom: false,
      intention_visitors: visitors.length,
      top_visitors: visitors.slice(0, 3),
    }));
  },
  '/bank/promotion/user/product/deal_intention/visitor_list': ({
    user,
    params: {product_code, page, count},
  }): IntentionVisitor[] => pageOf(intentionsFor(user, product_code), page, count),
  '/bank/promotion/user/product/potential_intention/visitor_list': ({user, params}): IntentionVisitor[] => {
    // A product type goes before the label code. 'public_fund' becomes other_fund and
    // monetary_fund, a type without an entry is used as it is, and a code without an entry falls
    // back to other_fund.
    const kinds = params.product_type
      ? (POTENTIAL_TYPES[params.product_type] ?? [params.product_type])
      : (POTENTIAL_KINDS[params.product_label_code] ?? ['other_fund']);
    // Only visits to other products of these kinds count. Somebody who viewed the given product
    // too still appears if they also viewed another one.
    const interested = byVisitor(
      user.visits.filter(
        ({share: {product}}) => product && kinds.includes(product.type) && product.code !== params.product_code,
      ),
    );
    return pageOf(interested, params.page, params.count).map(([visitor]) => intentionVisitor(user, visitor));
  },
};
