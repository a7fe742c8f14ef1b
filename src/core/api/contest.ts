import {type Callback, post} from './request';

const PATH_ENTRANCE = '/bank/fundmatch/entrance/';
const PATH_HOMEPAGE = '/bank/fundmatch/match_homepage/';

/** Whether a contest is open to the user (`status`), and the one that the user has joined. */
export const canIntoChaoJi = (callback?: Callback<{status: boolean; match_code?: string}>) =>
  post(`${PATH_ENTRANCE}available`, null, callback);

/** The code of a refused `authCompetition`: the user was excluded from the contest. */
export const EXCLUDED_FROM_CONTEST = 'QRK20750001007';

/** Enters a contest by its code. Fails with `COMMON_BUSS_CODE_BUSINESS_ERROW` when there is none of this code. */
export const authCompetition = (auth_code: string, callback?: Callback<{match_code: string}>) =>
  post(`${PATH_ENTRANCE}approve`, {auth_code}, callback);

export type ContestBanner = {
  img_url: string;
  url: string;
};

/** "0": not signed up, "1": being signed up, "2": signed up. */
export type ParticipateStatus = '0' | '1' | '2';

export type ContestInfo = {
  match_code: string;
  /** "1": open to everybody; "0": an institution's own. */
  match_type: string;
  /** "2": running, "3": over, else not begun. */
  match_status: string;
  /** "Y" while one can sign up. */
  match_reg_status: string;
  participate_status: ParticipateStatus;
  /** How many have signed up. */
  count: number;
  portfolio_code: string;
  /** The portfolio for trying out; empty until there is one. */
  temporary_code: string;
  /** HTML. */
  match_simple_desc: string;
  pictures: ContestBanner[];
};

export const queryChaoJiGame = (match_code: string, callback?: Callback<ContestInfo>) =>
  post(`${PATH_ENTRANCE}query_match_detail`, {match_code}, callback);

/** The rules, as HTML. */
export const queryShuoMingDetail = (match_code: string, callback?: Callback<{complete_desc: string}>) =>
  post(`${PATH_HOMEPAGE}match_complete_detail`, {match_code}, callback);

export const checkSignUpInfo = (
  match_code: string,
  callback?: Callback<{status: ParticipateStatus; portfolio_code: string}>,
) => post(`${PATH_HOMEPAGE}registration_status`, {match_code}, callback);

/** Opens a portfolio to try the contest out. Making it takes a while, during which `temporary_code` is empty. */
export const signUpMoniInfo = (match_code: string, callback?: Callback<{temporary_code: string}>) =>
  post(`${PATH_HOMEPAGE}try_out`, {match_code}, callback);

/** Who takes part in an institution's contest. */
export type OrgParticipant = {
  name: string;
  number: string;
  dept_id: string;
  dept_name: string;
  org_id: string;
  org_name: string;
};

export type SignUpResult = {
  participate_status: ParticipateStatus;
  portfolio_code: string;
};

/** `participant` is an `OrgParticipant`, or in an open contest the values of the form's fields. */
export const setChaoJiBaoMing = (
  match_code: string,
  match_type: string,
  participant: OrgParticipant | Record<string, string>,
  callback?: Callback<SignUpResult>,
) => post(`${PATH_HOMEPAGE}sign_up`, {match_code, match_type, participant}, callback);

export type ParticipantField = {
  /** The value's name in `participant`; "avatar" is a picture. */
  field_key: string;
  field_name: string;
  must: boolean;
  /** Whether a gap sets it apart from the field above. */
  keep_space: boolean;
  content?: string;
};

/** The form of an open contest, and what the user has entered. */
export type ParticipantForm = {
  relation: ParticipantField[];
  participant?: Record<string, string>;
};

export const getChaoJiUserInfo = (match_code: string, callback?: Callback<ParticipantForm>) =>
  post(`${PATH_HOMEPAGE}query_participant_detail`, {match_code, match_type: 1}, callback);

export const getOrgChaoJiUserInfo = (match_code: string, callback?: Callback<OrgParticipant>) =>
  post(`${PATH_HOMEPAGE}query_org_participant_detail`, {match_code, match_type: 0}, callback);

export const updateChaoJiUserInfo = (match_code: string, filed_key: string, filed_value: string, callback?: Callback) =>
  post(`${PATH_HOMEPAGE}update_participant_detail`, {match_code, filed_key, filed_value}, callback);

export type ContestRanking = {
  rank_code: string;
  rank_name: string;
  rank_synopsis: string;
  /** What is ranked, such as "LJSYL", the return. */
  type: string;
  /** 1: nobody's portfolio can be looked at. */
  rule: number;
};

export const queryChaoJiRank = (match_code: string, callback?: Callback<ContestRanking[]>) =>
  post(`${PATH_HOMEPAGE}query_match_ranking_lst`, {match_code}, callback);

export type RankingRow = {
  /** The picture, the name and a line below it. */
  first_field: string;
  second_field: string;
  third_field: string;
  ranking_data: number | string;
  portfolio_code: string;
};

export type RankHeadInfo = {
  /** The ranking's latest table; without it there is none yet. */
  ranking_id?: string;
  date?: string;
  total: number;
  /** The user's places by return, Sharpe ratio, drawdown and alpha, where the ranking is made of these. */
  extra_rate?: Record<'income_rate' | 'sharp_rate' | 'max_retreat' | 'alpha_rate', number>;
  personal?: RankingRow & {ranking: number | string};
};

/** The user's place in a ranking. Fails with `COMMON_BUSS_CODE_NO_DATA` while it has no data. */
export const queryMyRank = (rank_code: string, match_code: string, callback?: Callback<RankHeadInfo>) =>
  post('/bank/fundmatch/ranking_detail/header_ranking', {rank_code, match_code}, callback);

export const queryAllRank = (
  page: number,
  size: number,
  ranking_id: string,
  rank_code: string,
  match_code: string,
  callback?: Callback<{rankings: RankingRow[]}>,
) => post('/bank/fundmatch/ranking_detail/all_ranking', {page, size, ranking_id, rank_code, match_code}, callback);

/** The user's portfolios in contests. */
export const queryUserMatchList = (callback?: Callback<{match_name: string; portfolio_code: string}[]>) =>
  post('/bank/fundmatch/portfolio/get_user_match', {}, callback);

// The contests of an earlier server, which no screen opens any more.

const PATH_COMPETITION = '/bank/index/fund_competition/';
const PATH_PORTFOLIO = '/bank/special_portfolio/';

export const queryActivityInfo = (activity_id: string, callback?: Callback) =>
  post(`${PATH_COMPETITION}query_activity_info`, {activity_id}, callback);

export const signupMoniChaoji = (
  dept_id: string,
  competition_id: string,
  employee_name: string,
  employee_number: string,
  try_out: boolean,
  callback?: Callback,
) =>
  post(
    `${PATH_COMPETITION}insert_competition_user`,
    {dept_id, competition_id, employee_name, employee_number, try_out},
    callback,
  );

export const getOrgStaffInfo = (activity_id: string, callback?: Callback) =>
  post(`${PATH_COMPETITION}get_org_staff_info`, {activity_id}, callback);

export const queryDepReg = (competition_id: string, callback?: Callback) =>
  post(`${PATH_COMPETITION}query_dept_reg`, {competition_id}, callback);

export const checkOrgActivityStatus = (callback?: Callback) =>
  post(`${PATH_COMPETITION}check_org_activity_status`, {}, callback);

export const checkJoinChaoJiDaSai = checkOrgActivityStatus;

export const getSpecialPortfolioRankSummary = (competition_id: string, callback?: Callback) =>
  post(`${PATH_PORTFOLIO}query_rank_list`, {competition_id}, callback);

export const queryRankingList = (
  id: string,
  card_id: string,
  type: string,
  page: number,
  count: number,
  callback?: Callback,
) => post(`${PATH_PORTFOLIO}query_ranking_list`, {id, card_id, type, page, count}, callback);

export const getSpecialPortfolioTeamRank = (type: string, page: number, count: number, callback?: Callback) =>
  post(`${PATH_PORTFOLIO}query_team_ranking_list`, {type, page, count}, callback);
