import type {Id} from '../ids';
import {post} from './request';
import type {Callback} from './requestTypes';
import {
  anything,
  figure,
  flag,
  id,
  isSet,
  list,
  mapOf,
  maybe,
  needed,
  number,
  type Of,
  oneOf,
  record,
  recordOrNothing,
  text,
} from './shapes';

const openContest = recordOrNothing({status: isSet, match_code: maybe(text)});

/** Whether a contest is open to the user (`status`), and the one that the user has joined. */
export const canIntoChaoJi = (callback?: Callback<Of<typeof openContest>>) =>
  post('/bank/fundmatch/entrance/available', null, openContest, callback);

/** The code of a refused `authCompetition`: the user was excluded from the contest. */
export const EXCLUDED_FROM_CONTEST = 'QRK20750001007';

const enteredContest = record({match_code: text});

/** Enters a contest by its code. Fails with `COMMON_BUSS_CODE_BUSINESS_ERROW` when there is none of this code. */
export const authCompetition = (auth_code: string, callback?: Callback<Of<typeof enteredContest>>) =>
  post('/bank/fundmatch/entrance/approve', {auth_code}, enteredContest, callback);

const contestBanner = record({img_url: text, url: text});
export type ContestBanner = Of<typeof contestBanner>;

/** "0": not signed up, "1": being signed up, "2": signed up. */
export type ParticipateStatus = '0' | '1' | '2';
const participateStatus = oneOf<ParticipateStatus>();

const contestInfo = record({
  match_code: text,
  /** "1": open to everybody; "0": an institution's own. */
  match_type: text,
  /** "2": running, "3": over, else not begun. */
  match_status: text,
  /** "Y" while one can sign up. */
  match_reg_status: text,
  participate_status: participateStatus,
  /** How many have signed up. */
  count: number,
  portfolio_code: text,
  /** The portfolio for trying out; empty until there is one. */
  temporary_code: text,
  /** HTML. */
  match_simple_desc: text,
  pictures: list(contestBanner),
});
export type ContestInfo = Of<typeof contestInfo>;

export const queryChaoJiGame = (match_code: string, callback?: Callback<ContestInfo>) =>
  post('/bank/fundmatch/entrance/query_match_detail', {match_code}, contestInfo, callback);

const rules = recordOrNothing({complete_desc: maybe(text)});

/** The rules, as HTML. */
export const queryShuoMingDetail = (match_code: string, callback?: Callback<Of<typeof rules>>) =>
  post('/bank/fundmatch/match_homepage/match_complete_detail', {match_code}, rules, callback);

const signUpState = record({status: participateStatus, portfolio_code: text});

export const checkSignUpInfo = (match_code: string, callback?: Callback<Of<typeof signUpState>>) =>
  post('/bank/fundmatch/match_homepage/registration_status', {match_code}, signUpState, callback);

const tryOut = recordOrNothing({temporary_code: maybe(text)});

/** Opens a portfolio to try the contest out. Making it takes a while, during which `temporary_code` is empty. */
export const signUpMoniInfo = (match_code: string, callback?: Callback<Of<typeof tryOut>>) =>
  post('/bank/fundmatch/match_homepage/try_out', {match_code}, tryOut, callback);

/** Who takes part in an institution's contest. */
const orgParticipant = record({
  name: text,
  number: text,
  dept_id: id,
  dept_name: text,
  org_id: id,
  org_name: text,
});
export type OrgParticipant = Of<typeof orgParticipant>;

const signUpResult = record({participate_status: participateStatus, portfolio_code: text});
export type SignUpResult = Of<typeof signUpResult>;

/** `participant` is an `OrgParticipant`, or in an open contest the values of the form's fields. */
export const setChaoJiBaoMing = (
  match_code: string,
  match_type: string,
  participant: OrgParticipant | Record<string, string>,
  callback?: Callback<SignUpResult>,
) => post('/bank/fundmatch/match_homepage/sign_up', {match_code, match_type, participant}, signUpResult, callback);

const participantField = record({
  /** The value's name in `participant`; "avatar" is a picture. */
  field_key: text,
  field_name: text,
  must: flag,
  /** Whether a gap sets it apart from the field above. */
  keep_space: flag,
  content: maybe(text),
});
export type ParticipantField = Of<typeof participantField>;

/** The form of an open contest, and what the user has entered. */
const participantForm = record({relation: needed(list(participantField)), participant: maybe(mapOf(text))});
export type ParticipantForm = Of<typeof participantForm>;

export const getChaoJiUserInfo = (match_code: string, callback?: Callback<ParticipantForm>) =>
  post(
    '/bank/fundmatch/match_homepage/query_participant_detail',
    {match_code, match_type: 1},
    participantForm,
    callback,
  );

export const getOrgChaoJiUserInfo = (match_code: string, callback?: Callback<OrgParticipant>) =>
  post(
    '/bank/fundmatch/match_homepage/query_org_participant_detail',
    {match_code, match_type: 0},
    orgParticipant,
    callback,
  );

export const updateChaoJiUserInfo = (match_code: string, filed_key: string, filed_value: string, callback?: Callback) =>
  post(
    '/bank/fundmatch/match_homepage/update_participant_detail',
    {match_code, filed_key, filed_value},
    anything,
    callback,
  );

export const contestRanking = record({
  rank_code: text,
  rank_name: text,
  rank_synopsis: text,
  /** What is ranked, such as "LJSYL", the return. */
  type: text,
  /** 1: nobody's portfolio can be looked at. */
  rule: number,
});
export type ContestRanking = Of<typeof contestRanking>;

export const queryChaoJiRank = (match_code: string, callback?: Callback<ContestRanking[]>) =>
  post('/bank/fundmatch/match_homepage/query_match_ranking_lst', {match_code}, list(contestRanking), callback);

const rankingFields = {
  /** The picture, the name and a line below it. */
  first_field: text,
  second_field: text,
  third_field: text,
  ranking_data: figure,
  portfolio_code: text,
};
const rankingRow = record(rankingFields);
export type RankingRow = Of<typeof rankingRow>;

export const rankHeadInfo = recordOrNothing({
  /** The ranking's latest table; without it there is none yet. */
  ranking_id: maybe(id),
  date: maybe(text),
  total: maybe(number),
  /** The user's places by return, Sharpe ratio, drawdown and alpha, where the ranking is made of these. */
  extra_rate: maybe(record({income_rate: number, sharp_rate: number, max_retreat: number, alpha_rate: number})),
  personal: maybe(record({...rankingFields, ranking: figure})),
});
export type RankHeadInfo = Of<typeof rankHeadInfo>;

/** The user's place in a ranking. Fails with `COMMON_BUSS_CODE_NO_DATA` while it has no data. */
export const queryMyRank = (rank_code: string, match_code: string, callback?: Callback<RankHeadInfo>) =>
  post('/bank/fundmatch/ranking_detail/header_ranking', {rank_code, match_code}, rankHeadInfo, callback);

const rankingPage = recordOrNothing({rankings: list(rankingRow)});

export const queryAllRank = (
  page: number,
  size: number,
  ranking_id: Id,
  rank_code: string,
  match_code: string,
  callback?: Callback<Of<typeof rankingPage>>,
) =>
  post(
    '/bank/fundmatch/ranking_detail/all_ranking',
    {page, size, ranking_id, rank_code, match_code},
    needed(rankingPage),
    callback,
  );

const userMatch = record({match_name: text, portfolio_code: text});

/** The user's portfolios in contests. */
export const queryUserMatchList = (callback?: Callback<Of<typeof userMatch>[]>) =>
  post('/bank/fundmatch/portfolio/get_user_match', {}, list(userMatch), callback);

// The contests of an earlier server, which no screen opens any more.

export const queryActivityInfo = (activity_id: Id, callback?: Callback) =>
  post('/bank/index/fund_competition/query_activity_info', {activity_id}, anything, callback);

export const signupMoniChaoji = (
  dept_id: Id,
  competition_id: Id,
  employee_name: string,
  employee_number: string,
  try_out: boolean,
  callback?: Callback,
) =>
  post(
    '/bank/index/fund_competition/insert_competition_user',
    {dept_id, competition_id, employee_name, employee_number, try_out},
    anything,
    callback,
  );

export const getOrgStaffInfo = (activity_id: Id, callback?: Callback) =>
  post('/bank/index/fund_competition/get_org_staff_info', {activity_id}, anything, callback);

export const queryDepReg = (competition_id: Id, callback?: Callback) =>
  post('/bank/index/fund_competition/query_dept_reg', {competition_id}, anything, callback);

export const checkOrgActivityStatus = (callback?: Callback) =>
  post('/bank/index/fund_competition/check_org_activity_status', {}, anything, callback);

export const checkJoinChaoJiDaSai = checkOrgActivityStatus;

export const getSpecialPortfolioRankSummary = (competition_id: Id, callback?: Callback) =>
  post('/bank/special_portfolio/query_rank_list', {competition_id}, anything, callback);

export const queryRankingList = (id: Id, card_id: Id, type: string, page: number, count: number, callback?: Callback) =>
  post('/bank/special_portfolio/query_ranking_list', {id, card_id, type, page, count}, anything, callback);

export const getSpecialPortfolioTeamRank = (type: string, page: number, count: number, callback?: Callback) =>
  post('/bank/special_portfolio/query_team_ranking_list', {type, page, count}, anything, callback);
