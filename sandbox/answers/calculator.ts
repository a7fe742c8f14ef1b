/*
 * Keeps the calculations of the calculator for regular investments and answers its questions about
 * funds. Named templates and plain calculations share one list, `user.calculations`, with the
 * latest stored on top: the template list shows the named ones, the history shows both kinds.
 * Storing and renaming first go through the check for unique names. The requests about dates and
 * fees look up the fund in the world and change nothing.
 */
import type {
  CalculatorDates,
  CalculatorSettings,
  DingtouHistoryRecord,
  DingtouTemplate,
  FundStatus,
} from '../../src/core/api/calculator';
import {type Answers, NOT_FOUND, pageOf, Refusal} from '../operations';
import {dayFromToday, shortDay} from '../world/calendar';
import type {World} from '../world/createWorld';
import {findFund} from '../world/funds';
import type {Manager} from '../world/managers';

/**
 * An unknown code ends the request with an error, so callers can use the fund without a check.
 */
const fundOf = ({funds}: World, code: unknown) => {
  const fund = findFund(funds, code);
  if (!fund) {
    throw NOT_FOUND('基金');
  }
  return fund;
};

/**
 * Tells a saved template from a calculation that only the history shows.
 */
const isNamed = ({mobanChecked}: DingtouTemplate) => mobanChecked === '1';

const calculationOf = (user: Manager, id: unknown) => {
  const found = user.calculations.find(({templateId}) => templateId === String(id));
  if (!found) {
    throw NOT_FOUND('模板');
  }
  return found;
};

/** Names are unique. If another template has this name, the user must agree (`cover`) that it is deleted. */
const freeName = (user: Manager, name: string | undefined, id: unknown, cover: unknown) => {
  // The template's own id is left out, so saving it again under its present name is no conflict.
  const other = user.calculations.find(
    (one) => isNamed(one) && one.templateName === name && one.templateId !== String(id),
  );
  // This refusal comes before the list changes, so nothing is lost until the user agrees.
  if (other && String(cover) !== '1') {
    throw new Refusal('QRK12121500002', '该模板名称已存在');
  }
  // Without a conflict `other` is undefined, and the filter keeps the whole list.
  user.calculations = user.calculations.filter((one) => one !== other);
};

/** Puts a calculation on top, as the latest. */
const store = (user: Manager, calculation: DingtouTemplate) => {
  // The old version is dropped, so an id stands in the list once. The history takes the first 20
  // entries, so it relies on this order.
  user.calculations = [
    {...calculation, gmtModified: Date.now()},
    ...user.calculations.filter(({templateId}) => templateId !== calculation.templateId),
  ];
  return calculation.templateId;
};

const CREATE = 0;
const DELETE = 2;

/** What is wrong with the dates, in the words that the app shows. */
const faultOf = (dates: CalculatorDates, founded: string) => {
  // The days are compared as strings, so `shortDay` first brings the founding day into the form of
  // the others. Equal days pass: a plan may start on the day the fund was founded. Only the first
  // fault found is reported.
  if (dates.regularStartDate < shortDay(founded)) {
    return `定投开始日不能早于基金成立日${founded}`;
  }
  if (dates.regularEndDate < dates.regularStartDate) {
    return '定投结束日不能早于定投开始日';
  }
  return dates.redemptionDate < dates.regularEndDate ? '定投赎回日不能早于定投结束日' : undefined;
};

export const calculator: Answers = {
  '/bank/periodical_investment/template/get_templates': ({user, params}): DingtouTemplate[] =>
    pageOf(user.calculations.filter(isNamed), params.page_num, params.page_size),
  '/bank/periodical_investment/template/template_operation': ({user, params: {params}}) => {
    const {type, uid, cover, ...calculation} = params;
    if (type === DELETE) {
      // One request may delete several: 'a,b' removes both, and ids that aren't in the list are
      // ignored.
      const ids = calculation.templateId.split(',');
      user.calculations = user.calculations.filter(({templateId = ''}) => !ids.includes(templateId));
      return;
    }
    if (isNamed(calculation)) {
      freeName(user, calculation.templateName, calculation.templateId, cover);
    }
    // A new calculation gets the current time as its id. For a change, the id must already exist,
    // or the request fails before anything is stored.
    const templateId = type === CREATE ? String(Date.now()) : calculationOf(user, calculation.templateId).templateId;
    return store(user, {...calculation, templateId});
  },
  '/bank/periodical_investment/update_template_name': ({user, params: {cover, template_id, template_name}}) => {
    // The lookup comes first, so a wrong id fails before `freeName` can delete another template.
    // The new name is then written in place, and the template keeps its position and time.
    const calculation = calculationOf(user, template_id);
    freeName(user, template_name, template_id, cover);
    calculation.templateName = template_name;
  },
  '/bank/periodical_investment/query_history': ({user}): DingtouHistoryRecord[] =>
    user.calculations.slice(0, 20).map(({templateId = '', showTogether, gmtModified = 0, content}) => ({
      templateId,
      show_together: showTogether,
      time: gmtModified,
      fund_list: content.map(({fundCode, fundName}) => ({fund_code: fundCode, fund_name: fundName})),
    })),

  '/bank/periodical_investment/query_config': ({user}): CalculatorSettings => user.calculatorSettings,
  '/bank/periodical_investment/update_config': ({user, params: {config}}) => {
    user.calculatorSettings = config;
  },

  '/bank/periodical_investment/template/judge_fund_date': ({world, params}): string => {
    const {code, founded} = fundOf(world, params.fundCode);
    const fault = faultOf(params, founded);
    // A fault is a normal answer here, not an error: the fund's code, '.OF' and the text in one
    // string.
    return fault ? `${code}.OF${fault}` : 'success';
  },
  '/bank/periodical_investment/template/get_fund_default_fee': ({
    world,
    params: {qrkcode, pratetype},
  }): {sg: string; sh: string} => {
    const {fees} = fundOf(world, qrkcode);
    const isPaidLater = pratetype === '1';
    // Paying later means no fee for buying and the fund's full fee for selling. Otherwise buying
    // costs a tenth of the fund's fee and selling a flat 0.5: a `fees.buy` of 1.5 gives `sg`
    // '0.15' and `sh` '0.50'.
    return {sg: (isPaidLater ? 0 : fees.buy / 10).toFixed(2), sh: (isPaidLater ? fees.sell : 0.5).toFixed(2)};
  },
  '/bank/periodical_investment/template/get_fund_found_date': ({world, params}): string =>
    fundOf(world, params.fund_code).founded,
  '/bank/products/publicfund/query_fund_status': ({world, params}): FundStatus => {
    // The comparison is strict, so a fund founded exactly 90 days ago still has the status '0'.
    const {founded} = fundOf(world, params.fund_code);
    // A fund invests the first money for some weeks before it can be bought again.
    return {status: founded < dayFromToday(-90) ? '1' : '0', start_date: founded};
  },
};
