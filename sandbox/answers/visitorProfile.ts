/*
 * Answers the requests about a single visitor: visits, statistics, interests, question dialogs and
 * the labels drawn from them. Nearly everything is derived from the visits on each request, and
 * nothing here writes to the user. A dialog is simply a visit that has answers, so the dialog
 * list, its details and the history of a question all read the same records.
 */
import type {MarketingClue} from '../../src/core/api/marketing';
import type {NewsPreference} from '../../src/core/api/news';
import type {
  BrowseRecords,
  ClueStat,
  DealIntentionProduct,
  KycDialog,
  KycDialogDetail,
  LifeCurveLabel,
  PersonaLabel,
  VisitorClueAnalysis,
} from '../../src/core/api/visitorProfile';
import {writeDate} from '../../src/core/texts/dates';
import {type Answers, NOT_FOUND, pageOf} from '../operations';
import {ageOf} from '../world/clients';
import type {Manager} from '../world/managers';
import {newsTags} from '../world/newsTags';
import {createRandom} from '../world/random';
import {CONTENT_KINDS, sharesOf, timeSlotOf, type Visit, visitsOf} from '../world/visits';
import {clueOf, preferencesOf, starsOf, within} from './marketing';

/**
 * A dialog takes its id from the visit, which is how the detail request finds it again.
 */
const dialogOf = ({id, time, share}: Visit): KycDialog => ({
  clue_id: id,
  dialog_title: '了解您的理财需求',
  access_time: time,
  news_title: share.title,
});

/**
 * Collects the answers to one question across the visitor's visits. Questions are matched by their
 * exact text, and each answer gets the time of its visit.
 */
const answersTo = (user: Manager, visitorId: unknown, asked: string) =>
  visitsOf(user, visitorId).flatMap(({answers = [], time}) =>
    answers.filter(({question}) => question === asked).map(({answer}) => ({answer, access_time: time})),
  );

/**
 * Amounts are drawn in units of ten thousand and multiplied out, so a draw of 80 becomes 800000.
 */
const WAN = 10000;

/** What the visitor's answers say about their situation, with earlier answers in `before`. Empty if there are no answers. */
const labelsOf = (user: Manager, visitorId: string): (LifeCurveLabel & {before: string[]})[] => {
  // The dialogs decide whether there are labels at all and how many values each history gets.
  const dialogs = visitsOf(user, visitorId).filter(({answers}) => answers);
  const record = user.clients.find((one) => one.record.related_visitor_id === visitorId)?.record;
  // The seed depends on the visitor alone, so the labels and their history can be asked for
  // separately. The histories below take their draws from this one sequence in order, so moving a
  // label changes the values of others.
  const random = createRandom(`labels ${visitorId}`);
  // Makes one value per dialog. Rounding comes before the unit, so amounts are whole multiples of
  // it.
  const history = (low: number, high: number, unit = 1) =>
    dialogs.map(() => String(Math.round(random.between(low, high)) * unit));
  // The first value is the current label and the rest are the earlier ones.
  const label = (indicator: string, life_curve_index: string, [latest = '', ...before]: string[]) => ({
    indicator,
    life_curve_index,
    label: latest,
    before,
  });
  // Age and sex come from the client record linked to the visitor and have no earlier values.
  // Without an age from a record one between 28 and 55 is drawn, and a sex other than F, or none,
  // gives 男.
  return dialogs.length
    ? [
        label('年龄', 'client_age', [String((record && ageOf(record)) ?? random.whole(28, 55))]),
        label('性别', 'client_sex', [record?.sex === 'F' ? '女' : '男']),
        label('退休年龄', 'retire_age', history(55, 65)),
        label('现有房产价值', 'existing_house_value', history(80, 600, WAN)),
        label('可投资资产', 'investible_assets', history(20, 300, WAN)),
        label('工资等固定收入', 'salary', history(12, 60, WAN)),
        label('日常生活支出', 'daily_living_expense', history(6, 20, WAN)),
        label('预期投资收益', 'expected_invest_return_rate', history(3, 8)),
      ]
    : [];
};

/** The subjects that a visitor reads about, each with the tags of what they have read. */
const personaOf = (visits: readonly Visit[]): PersonaLabel[] => {
  // Repeated tags are kept on purpose, since the level of a subject counts them.
  const tags = visits.flatMap(({share}) => share.article?.tags ?? []);
  const products = sharesOf(visits.flatMap(({share}) => share.product?.label ?? []));
  // A subject stays only if at least one of its child tags was read.
  const subjects = newsTags
    .flatMap(({tag}) => tag)
    .map(({name, children_tag}) => ({name, read: children_tag.filter(({id}) => tags.includes(id))}))
    .filter(({read}) => read.length);
  // For a subject the level is the number of times its tags occur: reading tag A twice and tag B
  // once gives 3, with two second labels. For a product label it is the share in steps of 20,
  // rounded up, so 45 gives 3.
  return [
    ...subjects.map(({name, read}) => ({
      label_name: name,
      level: tags.filter((id) => read.some((tag) => tag.id === id)).length,
      label_type: '1',
      second_label: read.map((tag) => ({label_name: tag.name})),
    })),
    ...Object.entries(products).map(([name, share]) => ({
      label_name: `关注${name}`,
      level: Math.ceil(share / 20),
      label_type: '2',
      second_label: [],
    })),
  ];
};

export const visitorProfile: Answers = {
  '/bank/promotion/user/visitor_detail/clue_list': ({user, params}): MarketingClue[] =>
    pageOf(visitsOf(user, params.visitor_id).filter(within(params.start, params.end)), params.page, params.count).map(
      clueOf,
    ),
  '/bank/promotion/user/visitor_detail/clue_stat': ({user, params: {visitor_id, start, end}}): ClueStat => {
    // The image and the remark name come from the visitor, so an unknown one is an error here.
    const visitor = user.visitors.find(({id}) => id === visitor_id);
    if (!visitor) {
      throw NOT_FOUND('访客');
    }
    const visits = visitsOf(user, visitor_id).filter(within(start, end));
    // Every visit counts as either a view or a forward, while the duration adds up the seconds of
    // both.
    return {
      view_num: visits.filter(({isForward}) => !isForward).length,
      forward_num: visits.filter(({isForward}) => isForward).length,
      duration: visits.reduce((sum, {seconds}) => sum + seconds, 0),
      visitor_image: visitor.image,
      remark_name: visitor.remarkName,
    };
  },
  '/bank/promotion/user/visitor_detail/browse_record': ({user, params}): BrowseRecords => {
    // Kept apart from the date filter below, because `show_history` compares the two lists: 12
    // visits of which 5 are in the range give Y.
    const all = visitsOf(user, params.visitor_id).filter(
      ({share}) => !params.content_type || CONTENT_KINDS[share.kind].code === params.content_type,
    );
    const asked = all.filter(within(params.start_date, params.end_date));
    // Paging counts visits, not days, so a busy day can continue on the next page.
    const rows = pageOf(asked, params.page, params.count);
    const dayOf = ({time}: Visit) => writeDate(new Date(time), 'yyyy-MM-dd');
    // The set keeps days in the order in which they first appear, so they follow the order of the
    // visits.
    return {
      day_browse_records: [...new Set(rows.map(dayOf))].map((date) => ({
        date,
        browse_records: rows
          .filter((visit) => dayOf(visit) === date)
          .map(({isForward, share, seconds, time}) => ({
            clue_type: isForward ? 'ZF' : 'LL',
            content_type: CONTENT_KINDS[share.kind].code,
            content_title: share.title,
            duration: seconds,
            time,
            page_address: share.address,
          })),
      })),
      show_history: all.length > asked.length ? 'Y' : 'N',
    };
  },
  '/bank/promotion/visitor/clue_analysis': ({user, params: {visitor_id}}): VisitorClueAnalysis => {
    const visits = visitsOf(user, visitor_id);
    // Each content field starts at 0, so a kind that was never visited still appears in the
    // answer.
    const fields = Object.values(CONTENT_KINDS).map(({field}) => [field, 0]);
    // The real shares must be spread last, or the zeros would overwrite them.
    return {
      content_type_statistics: {
        ...Object.fromEntries(fields),
        ipo_calendar: 0,
        ...sharesOf(visits.map(({share}) => CONTENT_KINDS[share.kind].field)),
      },
      time_statistics: sharesOf(visits.map(({time}) => timeSlotOf(time))),
      news_label_statistics: preferencesOf(visits),
    };
  },
  '/bank/assistant/news/query_news_analysis': ({user, params: {visitor_id}}): NewsPreference[] =>
    preferencesOf(visitor_id ? visitsOf(user, visitor_id) : user.visits),
  '/bank/assistant/news/query_user_all_analysis': ({user}): NewsPreference[] => preferencesOf(user.visits),
  '/bank/promotion/visitor/ai_persona': ({user, params: {visitor_id}}): {first_label: PersonaLabel[]} => ({
    first_label: personaOf(visitsOf(user, visitor_id)),
  }),
  '/bank/promotion/user/visitor_detail/deal_intention/product_list': ({
    user,
    params: {page, count, visitor_id},
  }): DealIntentionProduct[] => {
    const visits = visitsOf(user, visitor_id);
    // Products are told apart by identity, here and in the filter for the stars, so visits must
    // share one product object. Two visits to the same product then make one row, rated by both.
    const products = new Set(visits.flatMap(({share}) => share.product ?? []));
    return pageOf([...products], page, count).map((product) => ({
      product_type: product.type,
      product_code: product.code,
      product_name: product.name,
      custom: false,
      star_level: starsOf(visits.filter(({share}) => share.product === product)),
      monetary: product.type === 'monetary_fund',
    }));
  },

  '/bank/promotion/user/visitor/kyc_dialog/clue_list': ({
    user,
    params: {query = '', page, count, visitor_id},
  }): {dialogs: KycDialog[]; show_history: string} => {
    const dialogs = visitsOf(user, visitor_id).filter(({answers, share}) => answers && share.title.includes(query));
    // Here `show_history` tells whether dialogs remain after this page: 25 dialogs on page 2 of 10
    // give Y, on page 3 N.
    return {
      dialogs: pageOf(dialogs, page, count).map(dialogOf),
      show_history: dialogs.length > page * count ? 'Y' : 'N',
    };
  },
  '/bank/promotion/user/visitor/kyc_dialog/detail': ({user, params: {clue_id, visitor_id}}): KycDialogDetail => {
    const visit = visitsOf(user, visitor_id).find(({id}) => id === clue_id);
    // A visit without answers is no dialog, so it is treated like an unknown id.
    if (!visit?.answers) {
      throw NOT_FOUND('对话');
    }
    const {dialog_title, news_title} = dialogOf(visit);
    // The visit itself supplies one answer to each of its questions, so a history needs more than
    // one.
    return {
      dialog_title,
      news_title,
      questions: visit.answers.map(({question, answer}) => ({
        question,
        answer,
        access_time: visit.time,
        has_history: answersTo(user, visitor_id, question).length > 1 ? 'Y' : 'N',
      })),
    };
  },
  '/bank/promotion/user/visitor/kyc_dialog/history_answers': ({user, params: {visitor_id, question}}) =>
    answersTo(user, visitor_id, question),

  '/bank/promotion/user/visitor/label/life_curve/query_labels': ({user, params}): LifeCurveLabel[] =>
    labelsOf(user, params.visitor_id).map(({before, ...label}) => label),
  '/bank/promotion/user/visitor/label/life_curve/query_indicator_history_labels': ({
    user,
    params,
  }): {label: string}[] => {
    // The labels are worked out anew, and the requested one is picked by its index.
    const asked = labelsOf(user, params.visitor_id).find(
      ({life_curve_index}) => life_curve_index === params.life_curve_index,
    );
    // The label sent by the app may be a number, while the stored ones are text, hence `String`.
    // It is removed here because it is put in front below.
    const others = (asked ? [asked.label, ...asked.before] : []).filter((label) => label !== String(params.label));
    // The current label leads, followed by the others without duplicates. With an unknown index it
    // is the only entry.
    return pageOf([String(params.label), ...new Set(others)], params.page, params.count).map((label) => ({label}));
  },
};
