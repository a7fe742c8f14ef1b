/*
 * Answers requests about the user's clients and the visitors of their pages. The two are separate
 * lists, joined only by `related_visitor_id` in a client's record, so most answers look up one
 * side and then the other. Requests that create, change or link a client end with `shareName`,
 * which copies the client's name to the visitor as a remark name. Lists are filtered first, then
 * sorted by letter and cut into pages. The analysis and the visit records are both worked out from
 * `visitsOf` at each request.
 */
import type {
  AssetClient,
  ChatPerson,
  ClientListItem,
  ClientListSection,
  ClientRecord,
  Persona,
  RiskLevel,
  VisitorAnalysis,
  VisitRecord,
} from '../../src/core/api/clients';
import {nameOf} from '../../src/core/people/nameOf';
import {writeDate} from '../../src/core/texts/dates';
import {type Answers, NOT_FOUND, pageOf, Refusal} from '../operations';
import {dayFromToday} from '../world/calendar';
import {ageOf, type Client, newClient, type Visitor} from '../world/clients';
import type {Manager} from '../world/managers';
import {byLetter, letterOf} from '../world/names';
import {portfolioFigures} from '../world/portfolios';
import {CONTENT_KINDS, sharesOf, timeSlotOf, visitsOf} from '../world/visits';

/**
 * Gives undefined for an unknown id, unlike `clientOf`, because a client needn't have a visitor.
 * Callers that need one must check.
 */
const visitorOf = (user: Manager, id: unknown) => user.visitors.find((visitor) => visitor.id === id);

/**
 * Ids are strings in the list, so a number from a request is converted first. An unknown id ends
 * the request with an error.
 */
export const clientOf = (user: Manager, id: unknown) => {
  const client = user.clients.find((one) => one.id === String(id));
  if (!client) {
    throw NOT_FOUND('客户');
  }
  return client;
};

/**
 * Clients have no picture of their own. They show that of the linked visitor, or an empty string
 * without one.
 */
const imageOf = (user: Manager, {record}: Client) => visitorOf(user, record.related_visitor_id)?.image ?? '';

const clientItem = (user: Manager, client: Client): ClientListItem => ({
  id: client.id,
  name: client.record.client_name,
  sex: client.record.sex,
  age: ageOf(client.record),
  image: imageOf(user, client),
  is_sent: client.isSent ? 'Y' : 'N',
  related_id: client.record.related_visitor_id,
  portfolio_code: client.portfolio.code,
  portfolio_ext: portfolioFigures(client.portfolio),
});

const visitorItem = ({id, name, remarkName, sex, image}: Visitor): ClientListItem => ({
  id,
  name,
  remark_name: remarkName,
  sex,
  image,
});

/** One page of a list, in sections by letter. The last section may continue on the next page. */
const sections = (rows: ClientListItem[], page: unknown, count: unknown): ClientListSection[] => {
  // A remark name decides the letter, as it stands in for the name. An empty one falls back to the
  // name.
  const letter = ({name, remark_name}: ClientListItem) => letterOf(remark_name || name);
  // Sorting must come before paging, and the page is then grouped once more. With 15 rows under A,
  // 10 under B and pages of 20, the first page has A with 15 and B with 5, and the second has B
  // with the other 5.
  const ordered = byLetter(rows, letter).flatMap(({items}) => items);
  return byLetter(pageOf(ordered, page, count), letter).map(({letter: title, items}) => ({
    title,
    data: items,
  }));
};

/**
 * Empty fields are left out, so a label that is present has a text.
 */
const labelsOf = ({industry, annual_income, family_state, work_position}: AssetClient) =>
  Object.fromEntries(
    Object.entries({industry, annual_income, family_state, work_position}).filter(([, text]) => text),
  ) as Record<string, string>;

/** In the chat, a visitor's id begins with this. */
const CHAT_PREFIX = 'mini_';

/** The manager knows a client and the visitor linked to them under one name. */
const shareName = (user: Manager, {record}: Client) => {
  const visitor = visitorOf(user, record.related_visitor_id);
  if (visitor) {
    // If both names are the same, the remark is emptied, and readers fall back to the visitor's
    // own name.
    visitor.remarkName = record.client_name === visitor.name ? '' : record.client_name;
  }
};

/** Makes the record of a new client, alone or from a visitor. */
const addClient = (user: Manager, record: AssetClient) => {
  // Ids count up from the highest one: an empty list gives '600101', and after '600107' comes
  // '600108'. If the client with the highest id is deleted, the next new one gets that id again.
  const id = String(Math.max(600100, ...user.clients.map((client) => Number(client.id))) + 1);
  const client = newClient(id, record);
  user.clients.unshift(client);
  shareName(user, client);
  return {client_id: id, portfolio_code: client.portfolio.code};
};

export const clients: Answers = {
  '/bank/client/query_client_list': ({user, params: {is_visitor, page, count, name = ''}}) => {
    const people =
      is_visitor === 'Y' ? user.visitors.map(visitorItem) : user.clients.map((one) => clientItem(user, one));
    // Name and remark name are searched as one text, so a match in either is enough. An empty
    // search finds everybody.
    const found = people.filter((one) => `${one.name} ${one.remark_name ?? ''}`.includes(name));
    // A search among visitors returns a flat page, without sections by letter.
    if (name && is_visitor === 'Y') {
      return pageOf(found, page, count);
    }
    // In a search among clients, the first section of a page also tells how many were found on all
    // pages: 25 matches in pages of 20 give a `total` of 25.
    return sections(found, page, count).map((section, i) => (name && !i ? {...section, total: found.length} : section));
  },

  '/bank/client/query_client': ({user, params: {id}}): ClientRecord => {
    const visitor = visitorOf(user, id);
    if (!visitor) {
      throw NOT_FOUND('访客');
    }
    // Here `id` is a visitor's. The client is found through the link and may be missing: then the
    // answer has no portfolio and no labels.
    const client = user.clients.find(({record}) => record.related_visitor_id === id);
    return {
      id,
      name: visitor.remarkName || visitor.name,
      visitor_id: id,
      image: visitor.image,
      area: visitor.location,
      portfolio_code: client?.portfolio.code,
      label: client && labelsOf(client.record),
    };
  },

  '/bank/client/query_personas': ({user, params: {id, is_visitor}}): Persona => {
    // `is_visitor` decides whose id this is. With 'N' it is a client's, and the visitor is found
    // through the record. Otherwise it is a visitor's, and the client's fields stay undefined.
    const client = is_visitor === 'N' ? clientOf(user, id) : undefined;
    const visitor = visitorOf(user, client ? client.record.related_visitor_id : id);
    return {
      id,
      name: client?.record.client_name ?? visitor?.name,
      remark_name: visitor?.remarkName,
      image: visitor?.image,
      client_type: client?.record.type,
      is_sent: client?.isSent || !client ? 'Y' : 'N',
      portfolio_code: client?.portfolio.code,
      relate_visitor: client &&
        visitor && {id: visitor.id, name: visitor.name, visitor_name: visitor.name, image: visitor.image},
    };
  },

  '/bank/client/query_visitor_image': ({user, params: {visitors}}): Record<string, ChatPerson> =>
    Object.fromEntries(
      visitors.split(',').flatMap((chatId: string) => {
        // The prefix is removed only for the lookup: 'mini_7' finds visitor '7', but the answer's
        // key is again 'mini_7', as the chat asked. Ids without a visitor are left out of the
        // answer.
        const visitor = visitorOf(user, chatId.replace(CHAT_PREFIX, ''));
        const client = visitor && user.clients.find(({record}) => record.related_visitor_id === visitor.id);
        // The name in the client's record goes first, then the remark name, then the visitor's
        // own. `||` is needed for the remark, which may be an empty string.
        const name = client?.record.client_name ?? (visitor?.remarkName || visitor?.name);
        return visitor
          ? [
              [
                chatId,
                {
                  name,
                  image: visitor.image,
                  visitor_id: visitor.id,
                  client_id: client?.id,
                  is_visitor: client ? 'N' : 'Y',
                },
              ],
            ]
          : [];
      }),
    ),

  '/bank/client/add_new_client_portfolio': ({user, params: {name, client_id}}) => {
    // Without an id, a client is made with just a name, and so gets a portfolio. With one, the
    // existing portfolio is returned and `name` isn't used.
    if (!client_id) {
      return addClient(user, {client_name: name, type: 'NEW'});
    }
    return {client_id, portfolio_code: clientOf(user, client_id).portfolio.code};
  },

  '/bank/asset/client/detail': ({user, params: {client_id}}): AssetClient => {
    const client = clientOf(user, client_id);
    const visitor = visitorOf(user, client.record.related_visitor_id);
    return {
      ...client.record,
      visitor_name: visitor && nameOf({name: visitor.name, remark_name: visitor.remarkName}),
      visitor_image: visitor?.image,
      portfolio_code: client.portfolio.code,
      label: labelsOf(client.record),
    };
  },
  '/bank/asset/client/add': ({user, params}) => {
    const {type, related_visitor_id} = params;
    // A visitor can be turned into a client only once. Without this check, two records would claim
    // the same visitor, and lookups by the link would find only the first.
    if (type === 'UPG' && user.clients.some(({record}) => record.related_visitor_id === related_visitor_id)) {
      throw new Refusal('QRK12120000006', '该访客已是您的客户');
    }
    return addClient(user, params);
  },
  '/bank/asset/client/update': ({user, params}) => {
    const client = clientOf(user, params.client_id);
    // Fields that the request leaves out keep their value. The name is shared afterwards, as it
    // may just have changed.
    Object.assign(client.record, params);
    shareName(user, client);
  },
  '/bank/asset/client/delete': ({user, params: {client_id}}) => {
    // `clientOf` throws for an unknown id. This matters, as `indexOf` would otherwise give -1, and
    // `splice` would remove the last client.
    user.clients.splice(user.clients.indexOf(clientOf(user, client_id)), 1);
  },
  '/bank/asset/client/modify_related_visitor': ({user, params: {id, related_id}}) => {
    const client = clientOf(user, id);
    // A `related_id` of null removes the link. `isSent` follows it: true with a visitor, false
    // without.
    client.record.related_visitor_id = related_id ?? undefined;
    client.isSent = Boolean(related_id);
    shareName(user, client);
  },
  '/bank/asset/client/query_risk_rating': (): RiskLevel[] =>
    ['保守型', '稳健型', '平衡型', '成长型', '进取型'].map((risk_type, i) => ({risk_level: `C${i + 1}`, risk_type})),

  '/bank/assistant/visitor/remark_name': ({user, params: {visitor_id, remark_name}}) => {
    const visitor = visitorOf(user, visitor_id);
    if (!visitor) {
      throw NOT_FOUND('访客');
    }
    visitor.remarkName = remark_name;
  },

  '/bank/assistant/visitor_analysis': ({user, params: {visitor_id}}): VisitorAnalysis => {
    const visitor = visitorOf(user, visitor_id);
    if (!visitor) {
      throw NOT_FOUND('访客');
    }
    const visits = visitsOf(user, visitor_id);
    // Days are written in the same form as those of the trend below, where they are compared as
    // strings.
    const days = visits.map(({time}) => writeDate(new Date(time), 'MM-dd'));
    // The first visit counts as the latest, so this relies on `visitsOf` giving the newest first.
    // The trend covers ten days, from nine days ago up to today, and a day without visits gets 0.
    return {
      name: visitor.name,
      remarkName: visitor.remarkName,
      icon: visitor.image,
      location: visitor.location,
      latestAccessTime: visits[0]?.time,
      readCount: visits.filter(({isForward}) => !isForward).length,
      forwardCount: visits.filter(({isForward}) => isForward).length,
      visitTypeStatistics: sharesOf(visits.map(({share}) => share.kind)),
      visitTimeStatistics: sharesOf(visits.map(({time}) => timeSlotOf(time))),
      visitTrend: Array.from({length: 10}, (_, i) => dayFromToday(i - 9, 'MM-dd')).map((date) => ({
        date,
        visitCount: days.filter((day) => day === date).length,
      })),
    };
  },

  '/bank/assistant/visitor_record': ({user, params: {visitor_id, page, count}}): {visitRecords: VisitRecord[]} => {
    const visits = visitsOf(user, visitor_id);
    // A record's title, address and kind come from the shared content, its date and id from the
    // visit.
    return {
      visitRecords: pageOf(visits, page, count).map(({id, time, share}) => ({
        date: writeDate(new Date(time), 'yyyy-MM-dd'),
        recordType: CONTENT_KINDS[share.kind].label,
        recordTitle: share.title,
        pageAddress: share.address,
        versionId: id,
      })),
    };
  },
};
