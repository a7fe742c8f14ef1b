import type {Id, MaybeId} from '../ids';
import {getIMSUserInfo} from './account';
import {ERROR_TYPE_NETWORK, success} from './NetWorkUtils';
import {portfolioProfile} from './portfolios';
import {type Answer, get, post, postForm, readAndReport} from './request';
import type {Callback} from './requestTypes';
import {
  anything,
  figure,
  id,
  list,
  mapOf,
  maybe,
  moment,
  number,
  type Of,
  orNull,
  record,
  recordOrNothing,
  type Shape,
  text,
} from './shapes';

/** "N" asks for clients, "Y" for visitors: people who opened what a manager shared. */
export type IsVisitor = 'N' | 'Y';

const clientListItem = record({
  id,
  name: text,
  /** Shown in place of the name unless empty. */
  remark_name: maybe(text),
  /** "F" or "M". */
  sex: maybe(text),
  age: maybe(figure),
  image: maybe(text),
  /** "Y" when the client has seen the manager's card; only then can they chat. */
  is_sent: maybe(text),
  /** The visitor who is this client. */
  related_id: maybe(id),
  portfolio_code: maybe(text),
  portfolio_ext: maybe(portfolioProfile),
});
export type ClientListItem = Of<typeof clientListItem>;

const clientListSection = record({
  title: text,
  data: list(clientListItem),
  /** On the first section of a search: how many were found. */
  total: maybe(figure),
});
export type ClientListSection = Of<typeof clientListSection>;

/** One page of clients or visitors, in sections. A search for visitors answers the rows without sections. */
export const queryClientList = <Row extends ClientListSection | ClientListItem = ClientListSection>(
  is_visitor: IsVisitor,
  page: number,
  count: number,
  name: string | null | undefined,
  callback?: Callback<Row[]>,
) => {
  const row: Shape<any> = is_visitor === 'Y' && name ? clientListItem : clientListSection;
  return get('/bank/client/query_client_list', {is_visitor, page, count, name}, list<Row>(row), callback);
};

export const investProfile = record({
  /** The expected return, in percent. */
  return_rate: maybe(record({min_income: maybe(text), max_income: maybe(text)})),
  /** In percent. */
  tolerate_drawdown: maybe(text),
  /** From 1. */
  risk_index: maybe(number),
  invest_experience: maybe(list(text)),
});
export type InvestProfile = Of<typeof investProfile>;

/** A client as the forms keep them. */
export const assetClient = record({
  client_id: maybe(id),
  client_name: text,
  /** "M" or "F". */
  sex: maybe(text),
  /** yyyyMMdd */
  birth: maybe(text),
  wx_number: maybe(text),
  contact_number: maybe(text),
  personal_profile: maybe(text),
  industry: maybe(text),
  annual_income: maybe(text),
  family_state: maybe(text),
  work_position: maybe(text),
  location: maybe(text),
  related_visitor_id: maybe(id),
  visitor_name: maybe(text),
  visitor_image: maybe(text),
  /** "NEW" for a client added by hand, "UPG" for one who was a visitor. */
  type: maybe(text),
  portfolio_code: maybe(text),
  label: maybe(mapOf(text)),
  invest: maybe(investProfile),
});
export type AssetClient = Of<typeof assetClient>;

export const queryAssetClient = (client_id: Id, callback?: Callback<AssetClient | null>) =>
  post('/bank/asset/client/detail', {client_id: String(client_id)}, orNull(assetClient), callback);

/** A client or visitor as the client book names their fields. */
const clientRecord = record({
  id: maybe(id),
  name: maybe(text),
  visitor_id: maybe(id),
  image: maybe(text),
  wx: maybe(text),
  family: maybe(text),
  income: maybe(text),
  area: maybe(text),
  job_post: maybe(text),
  job_type: maybe(text),
  tel: maybe(text),
  remark: maybe(text),
  portfolio_code: maybe(text),
  /** Short texts about the person. */
  label: maybe(mapOf(text)),
});
export type ClientRecord = Of<typeof clientRecord>;

const toClientRecord = ({
  client_id: id,
  client_name: name,
  related_visitor_id: visitor_id,
  visitor_image: image,
  wx_number: wx,
  family_state: family,
  annual_income: income,
  location: area,
  industry: job_post,
  work_position: job_type,
  contact_number: tel,
  personal_profile: remark,
  ...others
}: AssetClient): ClientRecord => ({
  ...others,
  id,
  name,
  visitor_id,
  image,
  wx,
  family,
  income,
  area,
  job_post,
  job_type,
  tel,
  remark,
});

const queryBookedClient = async (id: Id) => {
  const answer = await queryAssetClient(id);
  return answer.isSucc ? {...answer, data: answer.data && toClientRecord(answer.data)} : answer;
};

/** One client or visitor. The server keeps clients and visitors in two places, with different field names. */
export const queryClient = (id: Id, is_visitor: IsVisitor, callback?: Callback<ClientRecord | null>) =>
  is_visitor === 'N'
    ? readAndReport('queryClient', queryBookedClient(id), orNull(clientRecord), callback)
    : get('/bank/client/query_client', {id, is_visitor}, orNull(clientRecord), callback);

const persona = record({
  id: maybe(id),
  name: maybe(text),
  remark_name: maybe(text),
  image: maybe(text),
  /** "NEW" for a client who was added by hand. */
  client_type: maybe(text),
  is_sent: maybe(text),
  portfolio_code: maybe(text),
  relate_visitor: maybe(record({id: maybe(id), name: maybe(text), visitor_name: maybe(text), image: maybe(text)})),
});
export type Persona = Of<typeof persona>;

/** The portrait of a client or visitor. */
export const queryPersonas = (id: Id, is_visitor: IsVisitor, callback?: Callback<Persona>) =>
  get('/bank/client/query_personas', {id, is_visitor}, persona, callback);

/** Who is behind a chat. */
const chatPerson = record({
  name: maybe(text),
  image: maybe(text),
  visitor_id: maybe(id),
  client_id: maybe(id),
  is_visitor: maybe(text),
});
export type ChatPerson = Of<typeof chatPerson>;

/** People by their chat ids: `visitors` is one id, or several with a comma behind each. */
export const getVisitorImage = (visitors: string, callback?: Callback<Partial<Record<string, ChatPerson>>>) =>
  post('/bank/client/query_visitor_image', {visitors}, mapOf(chatPerson), callback);

const addedClient = record({client_id: id, portfolio_code: text});
type NewClient = Of<typeof addedClient>;

/** The id of the client whom a visitor has become, if any. The servers tell it only for the visitor's id in the chat. */
export const queryClientOfVisitor = async (visitor_id: Id): Answer<MaybeId> => {
  const account = await getIMSUserInfo(visitor_id, 'MINI');
  if (account.errorType === ERROR_TYPE_NETWORK) {
    return account;
  }
  const ims_id = account.isSucc && account.data.ims_id;
  if (!ims_id) {
    // The chat service is down, or doesn't know the visitor. Their page can do without it.
    return success(undefined);
  }
  const people = await getVisitorImage(ims_id);
  return people.isSucc ? {...people, data: people.data[ims_id]?.client_id} : people;
};

/** Gives a client a portfolio. */
export const oldClientToNewClient = (name: string, client_id: Id, callback?: Callback<NewClient>) =>
  post('/bank/client/add_new_client_portfolio', {type: 'UPG', name, client_id}, addedClient, callback);

/** Creates a client with a portfolio. The server takes 32 characters of a name. */
export const addNewClientPortfolio = (params: {name: string} & Record<string, unknown>, callback?: Callback) =>
  post('/bank/client/add_new_client_portfolio', {...params, name: params.name.slice(0, 32)}, anything, callback);

export const addAssetClient = (params: AssetClient, callback?: Callback<NewClient>) =>
  post('/bank/asset/client/add', {...params, type: 'NEW'}, addedClient, callback);

/** Makes a visitor a client. */
export const visitorUpdateToClient = (client_name: string, related_visitor_id: Id, callback?: Callback<NewClient>) =>
  post('/bank/asset/client/add', {type: 'UPG', client_name, related_visitor_id}, addedClient, callback);

export const modifyAssetClient = (params: AssetClient, callback?: Callback) =>
  post('/bank/asset/client/update', params, anything, callback);

export const deleteCilent = (client_id: Id, callback?: Callback) =>
  post('/bank/asset/client/delete', {client_id: String(client_id)}, anything, callback);

/** Tells the server which visitor a client is. Without `related_id`, the client is no longer linked to a visitor. */
export const relevanceVisitor = (id: Id, related_id: Id | null | undefined, callback?: Callback) =>
  post('/bank/asset/client/modify_related_visitor', {related_id, id}, anything, callback);

const riskLevel = record({risk_level: text, risk_type: text});
export type RiskLevel = Of<typeof riskLevel>;

/** The risk levels that a client can have, in order. */
export const getRiskLevelList = (callback?: Callback<RiskLevel[]>) =>
  post('/bank/asset/client/query_risk_rating', {}, list(riskLevel), callback);

/** Sets the name under which the manager sees a visitor. */
export const changeRemarkName = (visitor_id: Id, remark_name: string, callback?: Callback) =>
  postForm('/bank/assistant/visitor/remark_name', {visitor_id, remark_name}, anything, callback);

/** What is known of a visitor's reading. */
const visitorAnalysis = recordOrNothing({
  name: maybe(text),
  remarkName: maybe(text),
  icon: maybe(text),
  location: maybe(text),
  /** Seconds or milliseconds since 1970. */
  latestAccessTime: maybe(moment),
  readCount: maybe(number),
  forwardCount: maybe(number),
  /** In percent, by kind of content. */
  visitTypeStatistics: maybe(mapOf(number)),
  /** In percent, by time of day, such as "8时-10时". */
  visitTimeStatistics: maybe(mapOf(number)),
  visitTrend: maybe(list(record({date: text, visitCount: number}))),
});
export type VisitorAnalysis = Of<typeof visitorAnalysis>;

export const marketingVisitorInfo = (visitor_id: Id, callback?: Callback<VisitorAnalysis>) =>
  get('/bank/assistant/visitor_analysis', {visitor_id}, visitorAnalysis, callback);

const visitRecord = record({
  date: text,
  recordType: maybe(text),
  recordTitle: maybe(text),
  pageAddress: maybe(text),
  versionId: maybe(id),
});
export type VisitRecord = Of<typeof visitRecord>;

const visitRecords = recordOrNothing({token: maybe(text), visitRecords: maybe(list(visitRecord))});

/** One page of what a visitor opened. The next page is asked for with the `token` of the last one. */
export const marketingVisitorRecord = (
  visitor_id: Id,
  token: string | null | undefined,
  page: number,
  count: number,
  callback?: Callback<Of<typeof visitRecords>>,
) => get('/bank/assistant/visitor_record', {visitor_id, page, count, ...(token && {token})}, visitRecords, callback);
