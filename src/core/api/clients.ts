import {PATH_ASSISTANT, PATH_CLIENT} from '../environment';
import {report} from '../NetWorkUtils';
import type {PortfolioProfile} from './portfolios';
import {type Callback, get, post, postForm} from './request';

/** "N" asks for clients, "Y" for visitors: people who opened what a manager shared. */
export type IsVisitor = 'N' | 'Y';

export type ClientListItem = {
  id: string;
  name: string;
  /** Shown in place of the name unless empty. */
  remark_name?: string;
  /** "F" or "M". */
  sex?: string;
  age?: string | number;
  image?: string;
  /** "Y" when the client has seen the manager's card; only then can they chat. */
  is_sent?: string;
  /** The visitor who is this client. */
  related_id?: string;
  portfolio_code?: string;
  portfolio_ext?: PortfolioProfile;
};

export type ClientListSection = {
  title: string;
  data: ClientListItem[];
  /** On the first section of a search: how many were found. */
  total?: number | string;
};

/** One page of clients or visitors, in sections. A search for visitors answers the rows without sections. */
export const queryClientList = <Row extends ClientListSection | ClientListItem = ClientListSection>(
  is_visitor: IsVisitor,
  page: number,
  count: number,
  name: string | null | undefined,
  callback?: Callback<Row[]>,
) => get(`${PATH_CLIENT}query_client_list`, {is_visitor, page, count, name}, callback);

export type InvestProfile = {
  /** The expected return, in percent. */
  return_rate?: {min_income?: string; max_income?: string};
  /** In percent. */
  tolerate_drawdown?: string;
  /** From 1. */
  risk_index?: number;
  invest_experience?: string[];
};

/** A client as the forms keep them. */
export type AssetClient = {
  client_id?: string;
  client_name: string;
  /** "M" or "F". */
  sex?: string;
  /** yyyyMMdd */
  birth?: string;
  wx_number?: string;
  contact_number?: string;
  personal_profile?: string;
  industry?: string;
  annual_income?: string;
  family_state?: string;
  work_position?: string;
  location?: string;
  related_visitor_id?: string;
  visitor_name?: string;
  visitor_image?: string;
  /** "NEW" for a client added by hand, "UPG" for one who was a visitor. */
  type?: string;
  portfolio_code?: string;
  label?: Record<string, string>;
  invest?: InvestProfile;
};

export const queryAssetClient = (client_id: string | number, callback?: Callback<AssetClient | null>) =>
  post('/bank/asset/client/detail', {client_id: String(client_id)}, callback);

/** A client or visitor as the client book names their fields. */
export type ClientRecord = {
  id?: string;
  name?: string;
  visitor_id?: string;
  image?: string;
  wx?: string;
  family?: string;
  income?: string;
  area?: string;
  job_post?: string;
  job_type?: string;
  tel?: string;
  remark?: string;
  portfolio_code?: string;
  /** Short texts about the person. */
  label?: Record<string, string>;
};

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

/** One client or visitor. The server keeps them in two places, under different names. */
export const queryClient = (id: string, is_visitor: IsVisitor, callback?: Callback<ClientRecord | null>) => {
  if (is_visitor !== 'N') {
    get(`${PATH_CLIENT}query_client`, {id, is_visitor}, callback);
    return;
  }
  queryAssetClient(id, (...outcome) => {
    if (outcome[0]) {
      const [isSucc, client, ...rest] = outcome;
      report<ClientRecord | null>(callback, isSucc, client && toClientRecord(client), ...rest);
    } else {
      report<ClientRecord | null>(callback, ...outcome);
    }
  });
};

export type Persona = {
  id?: string;
  name?: string;
  remark_name?: string;
  image?: string;
  /** "NEW" for a client who was added by hand. */
  client_type?: string;
  is_sent?: string;
  portfolio_code?: string;
  relate_visitor?: {id?: string; name?: string; visitor_name?: string; image?: string};
};

/** The portrait of a client or visitor. */
export const queryPersonas = (id: string, is_visitor: IsVisitor, callback?: Callback<Persona>) =>
  get(`${PATH_CLIENT}query_personas`, {id, is_visitor}, callback);

/** Who is behind a chat. */
export type ChatPerson = {
  name?: string;
  image?: string;
  visitor_id?: string;
  client_id?: string;
  is_visitor?: string;
};

/** People by their chat ids: `visitors` is one id, or several with a comma behind each. */
export const getVisitorImage = (visitors: string, callback?: Callback<Partial<Record<string, ChatPerson>>>) =>
  post(`${PATH_CLIENT}query_visitor_image`, {visitors}, callback);

type NewClient = {client_id: string; portfolio_code: string};

/** Gives a client a portfolio. */
export const oldClientToNewClient = (name: string, client_id: string, callback?: Callback<NewClient>) =>
  post(`${PATH_CLIENT}add_new_client_portfolio`, {type: 'UPG', name, client_id}, callback);

/** Creates a client with a portfolio. The server takes 32 characters of a name. */
export const addNewClientPortfolio = (params: {name: string} & Record<string, unknown>, callback?: Callback) =>
  post(`${PATH_CLIENT}add_new_client_portfolio`, {...params, name: params.name.slice(0, 32)}, callback);

export const addAssetClient = (params: AssetClient, callback?: Callback<NewClient>) =>
  post('/bank/asset/client/add', {...params, type: 'NEW'}, callback);

/** Makes a visitor a client. */
export const visitorUpdateToClient = (
  client_name: string,
  related_visitor_id: string,
  callback?: Callback<NewClient>,
) => post('/bank/asset/client/add', {type: 'UPG', client_name, related_visitor_id}, callback);

export const modifyAssetClient = (params: AssetClient, callback?: Callback) =>
  post('/bank/asset/client/update', params, callback);

export const deleteCilent = (client_id: string | number, callback?: Callback) =>
  post('/bank/asset/client/delete', {client_id: String(client_id)}, callback);

/** Says which visitor a client is; without one the two are parted. */
export const relevanceVisitor = (id: string, related_id: string | null | undefined, callback?: Callback) =>
  post('/bank/asset/client/modify_related_visitor', {related_id, id}, callback);

export type RiskLevel = {risk_level: string; risk_type: string};

/** The risk levels that a client can have, in order. */
export const getRiskLevelList = (callback?: Callback<RiskLevel[]>) =>
  post('/bank/asset/client/query_risk_rating', {}, callback);

/** Sets the name under which the manager sees a visitor. */
export const changeRemarkName = (visitor_id: string, remark_name: string, callback?: Callback) =>
  postForm(`${PATH_ASSISTANT}visitor/remark_name`, {visitor_id, remark_name}, callback);

/** What is known of a visitor's reading. */
export type VisitorAnalysis = {
  name?: string;
  remarkName?: string;
  icon?: string;
  location?: string;
  /** Seconds or milliseconds since 1970. */
  latestAccessTime?: number;
  readCount?: number;
  forwardCount?: number;
  /** In percent, by kind of content. */
  visitTypeStatistics?: Partial<Record<string, number>>;
  /** In percent, by time of day, such as "8时-10时". */
  visitTimeStatistics?: Partial<Record<string, number>>;
  visitTrend?: {date: string; visitCount: number}[];
};

export const marketingVisitorInfo = (visitor_id: string, callback?: Callback<VisitorAnalysis>) =>
  get(`${PATH_ASSISTANT}visitor_analysis`, {visitor_id}, callback);

export type VisitRecord = {
  date: string;
  recordType?: string;
  recordTitle?: string;
  pageAddress?: string;
  versionId?: string;
};

/** One page of what a visitor opened. The next page is asked for with the `token` of the last one. */
export const marketingVisitorRecord = (
  visitor_id: string,
  token: string | null | undefined,
  page: number,
  callback?: Callback<{token?: string; visitRecords?: VisitRecord[]}>,
) => get(`${PATH_ASSISTANT}visitor_record`, {visitor_id, page, count: 20, ...(token && {token})}, callback);
