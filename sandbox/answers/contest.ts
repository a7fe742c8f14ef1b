/*
 * Plays the contests: entering with a password, trying out, signing up and the rankings. A
 * password adds an entry to `user.entries`, and the requests for one contest find that entry by
 * `match_code` or fail. Signing up gives the entry a portfolio, and from then on the user counts
 * as a participant. Rankings aren't stored: each request puts the user among the world's
 * competitors and sorts them anew.
 */
import type {
  ContestInfo,
  ContestRanking,
  OrgParticipant,
  ParticipantForm,
  ParticipateStatus,
  RankHeadInfo,
  RankingRow,
  SignUpResult,
} from '../../src/core/api/contest';
import {addressOf} from '../addresses';
import {type Answers, type Asked, NOT_FOUND, pageOf, Refusal, sorted} from '../operations';
import {dayFromToday} from '../world/calendar';
import {
  CONTESTS,
  type Competitor,
  competitorOf,
  contestPortfolio,
  type Entry,
  FORM,
  PENDING_RANKING,
  RULES,
  rankings,
  SUMMARY,
} from '../world/contest';
import type {Manager} from '../world/managers';

/**
 * Finds a contest only if the user has an entry for it. One that merely exists in `CONTESTS`
 * counts as not found.
 */
const entryOf = ({entries}: Manager, code: unknown): Entry => {
  const entry = entries.find(({contest}) => contest.code === code);
  if (!entry) {
    throw NOT_FOUND('比赛');
  }
  return entry;
};

/**
 * The status follows from the portfolio and isn't stored, so the two can't disagree.
 */
const statusOf = ({portfolio}: Entry): ParticipateStatus => (portfolio ? '2' : '0');

/** Making the portfolio takes the servers some seconds. */
const TRY_OUT_MS = 3000;
/**
 * Gives an empty string until the time is over, and also if no try-out was started.
 */
const temporaryCode = ({contest, tryOut}: Entry) =>
  tryOut && Date.now() - tryOut > TRY_OUT_MS ? `SY${contest.code}` : '';

/**
 * The pending ranking is refused like an unknown one, though the list of rankings may name it.
 */
const rankingOf = (code: unknown) => {
  const ranking = rankings.find(({rank_code}) => rank_code === code);
  if (!ranking || code === PENDING_RANKING) {
    throw new Refusal('QRK20750001006', '暂无排名数据');
  }
  return ranking;
};

/** Everybody who takes part, the user included, in the order of a ranking. */
const ranked = ({world, user, params}: Asked, type: string) => {
  const {portfolio, participant} = entryOf(user, params.match_code);
  // Without a portfolio the user has no figures and isn't ranked. Name and picture come from the
  // sign-up form, or from the profile where the form has none.
  const own =
    portfolio &&
    competitorOf(participant.nick_name || user.profile.real_name, participant.avatar || user.profile.avatar, portfolio);
  // This makes a new list. Adding to `world.competitors` itself would put the user in once more
  // with each request.
  const all = own ? [...world.competitors, own] : world.competitors;
  // 'ZDHC', which the header calls `max_retreat`, is sorted the other way round from the other
  // types.
  return {own, all: sorted(all, type === 'ZDHC', ({figures}) => figures[type])};
};

/**
 * Figures are rounded to two decimals but stay numbers: 3.14159 becomes 3.14, and 12.5 stays 12.5
 * rather than '12.50'.
 */
const row = ({name, team, picture, portfolio, figures}: Competitor, type: string): RankingRow => ({
  first_field: picture,
  second_field: name,
  third_field: team,
  ranking_data: Number(figures[type]?.toFixed(2)),
  portfolio_code: portfolio,
});

const signUp = ({user, world, params}: Asked): SignUpResult => {
  const entry = entryOf(user, params.match_code);
  entry.participant = params.participant;
  // Signing up again replaces the form but keeps the portfolio, so its code stays the same.
  entry.portfolio ??= contestPortfolio(world.funds, entry.contest, user.userId);
  return {participate_status: statusOf(entry), portfolio_code: entry.portfolio.code};
};

export const contest: Answers = {
  '/bank/fundmatch/entrance/available': ({user}): {status: boolean; match_code?: string} => ({
    status: true,
    match_code: user.entries[0]?.contest.code,
  }),
  '/bank/fundmatch/entrance/approve': ({user, params: {auth_code}}): {match_code: string} => {
    const found = CONTESTS.find(({password}) => password === auth_code);
    if (!found) {
      throw new Refusal('900', '口令有误');
    }
    // Entering the same password twice adds no second entry, which would hide the first with its
    // portfolio. A new entry goes to the front, where `entrance/available` takes its `match_code`
    // from.
    if (!user.entries.some((entry) => entry.contest === found)) {
      user.entries.unshift({contest: found, participant: {}});
    }
    return {match_code: found.code};
  },
  '/bank/fundmatch/entrance/query_match_detail': ({world, user, params}): ContestInfo => {
    // `count` includes the user only after signing up, just as the rankings do: 30 competitors
    // make 31.
    const entry = entryOf(user, params.match_code);
    const {code, name, type, subtitle} = entry.contest;
    return {
      match_code: code,
      match_type: type,
      match_status: '2',
      match_reg_status: 'Y',
      participate_status: statusOf(entry),
      count: world.competitors.length + (entry.portfolio ? 1 : 0),
      portfolio_code: entry.portfolio?.code ?? '',
      temporary_code: temporaryCode(entry),
      match_simple_desc: SUMMARY,
      pictures: [subtitle, '每日更新排名'].map((text) => ({
        img_url: addressOf(`/pages/banners/${name.slice(-6)}/${text}.svg?height=379`),
        url: addressOf('/finance/page/guidepage'),
      })),
    };
  },

  '/bank/fundmatch/match_homepage/match_complete_detail': (): {complete_desc: string} => ({complete_desc: RULES}),
  '/bank/fundmatch/match_homepage/registration_status': ({
    user,
    params,
  }): {status: ParticipateStatus; portfolio_code: string} => {
    const entry = entryOf(user, params.match_code);
    return {status: statusOf(entry), portfolio_code: entry.portfolio?.code ?? ''};
  },
  '/bank/fundmatch/match_homepage/try_out': ({user, params}): {temporary_code: string} => {
    const entry = entryOf(user, params.match_code);
    // Only the first call starts the clock, and it returns an empty code. Later calls don't
    // restart it, so the app can repeat the request until a code comes.
    entry.tryOut ??= Date.now();
    return {temporary_code: temporaryCode(entry)};
  },
  '/bank/fundmatch/match_homepage/sign_up': signUp,
  '/bank/fundmatch/match_homepage/query_participant_detail': ({user, params}): ParticipantForm => {
    const {participant} = entryOf(user, params.match_code);
    const {avatar, real_name, mobile} = user.profile;
    // The profile fills in what the form doesn't have yet. The participant's values come last, so
    // they win.
    const known: Record<string, string> = {avatar, real_name, mobile, ...participant};
    return {relation: FORM.map((field) => ({...field, content: known[field.field_key] ?? ''})), participant: known};
  },
  '/bank/fundmatch/match_homepage/query_org_participant_detail': ({user: {certification}}): OrgParticipant => ({
    name: certification.staff_name ?? '',
    number: certification.employ_number ?? '',
    dept_id: certification.department_id ?? '',
    dept_name: certification.department_name ?? '',
    org_id: certification.institution_id ?? '',
    org_name: certification.institution_name ?? '',
  }),
  '/bank/fundmatch/match_homepage/update_participant_detail': ({user, params}) => {
    // Saves a single field under its key, even before signing up.
    entryOf(user, params.match_code).participant[params.filed_key] = params.filed_value;
  },

  '/bank/fundmatch/match_homepage/query_match_ranking_lst': ({world}): ContestRanking[] =>
    world.competitors.length ? rankings : [],
  '/bank/fundmatch/ranking_detail/header_ranking': (asked): RankHeadInfo => {
    const {rank_code, type} = rankingOf(asked.params.rank_code);
    const {own, all} = ranked(asked, type);
    // Places count from 1, and 0 means that the user doesn't take part. They are found by
    // portfolio code, since every call of `ranked` builds a new object for the user.
    const place = (kind: string) =>
      own ? ranked(asked, kind).all.findIndex(({portfolio}) => portfolio === own.portfolio) + 1 : 0;
    // Only the type 'ZHNL' also shows the user's places in four other rankings, and each of these
    // is sorted separately. The id carries today's date, while the figures are dated yesterday.
    return {
      ranking_id: `${rank_code}_${dayFromToday(0, 'yyyyMMdd')}`,
      date: dayFromToday(-1),
      total: all.length,
      extra_rate:
        own && type === 'ZHNL'
          ? {
              income_rate: place('LJSYL'),
              sharp_rate: place('XPBL'),
              max_retreat: place('ZDHC'),
              alpha_rate: place('ALPHA'),
            }
          : undefined,
      personal: own && {...row(own, type), ranking: place(type)},
    };
  },
  '/bank/fundmatch/ranking_detail/all_ranking': (asked): {rankings: RankingRow[]} => {
    // Pages are cut from the full order with the user in it, so the rows agree with the place in
    // the header.
    const {page, size, rank_code} = asked.params;
    const {type} = rankingOf(rank_code);
    return {rankings: pageOf(ranked(asked, type).all, page, size).map((competitor) => row(competitor, type))};
  },

  '/bank/fundmatch/portfolio/get_user_match': ({user}): {match_name: string; portfolio_code: string}[] =>
    user.entries.flatMap(({contest: {name}, portfolio}) =>
      portfolio ? [{match_name: name, portfolio_code: portfolio.code}] : [],
    ),
};
