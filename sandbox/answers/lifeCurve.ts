/*
 * Stores the financial plans that a manager makes for clients and computes advice on them. Plans
 * live in user.lifeCurves, newest first, with the client's data nested under client. Reading one
 * back goes through modelOf, which finds it or throws, and recordOf, which flattens it into a
 * PlanningModelRecord. The advice takes a record of that same flat shape straight from the params,
 * so it works without a saved plan, and projects it year by year up to LAST_AGE.
 */
import type {
  LifeCurveModel,
  LifeCurveRow,
  OptimizeInfo,
  PlanningModelRecord,
  SavedModel,
  Terminology,
  TerminologyQuery,
} from '../../src/core/api/lifeCurve';
import {writeDate} from '../../src/core/texts/dates';
import {type Answers, NOT_FOUND} from '../operations';
import type {Manager} from '../world/managers';

/**
 * The id may come as text or number, hence the conversion before comparing. Callers get the stored
 * object itself, so changing it changes the saved plan.
 */
const modelOf = (user: Manager, id: unknown) => {
  const model = user.lifeCurves.find((one) => one.id === Number(id));
  if (!model) {
    throw NOT_FOUND('模版');
  }
  return model;
};

/**
 * Takes client out of the model and gives its fields the flat names of the record; the remaining
 * parts are passed on whole under life_curve_ names.
 */
const recordOf = ({client, ...parts}: LifeCurveModel): PlanningModelRecord => ({
  name: client.client_name,
  sex: client.client_sex,
  age: client.client_age,
  retire_age: client.retire_age,
  house_value: client.existing_house_value,
  investible_assets: client.investible_assets,
  salary: client.salary,
  expected_invest_return_rate: client.invest_return_rate,
  daily_expense: client.daily_living_expense,
  life_curve_assets: parts.assets,
  life_curve_income: parts.income,
  life_curve_expenditure: parts.expenditure,
  life_curve_zy: parts.house_purchasing,
  life_curve_economic_index: parts.economic_index,
});

/**
 * The age of the last projected row, itself included: a client of 35 gets 85 - 35 + 1 = 51 rows.
 * Above this age the list is empty.
 */
const LAST_AGE = 85;

/** The finances of every year when the advice is followed: a tenth less is spent, and all that is left is invested. */
const improved = (model: PlanningModelRecord): LifeCurveRow[] => {
  const age = Number(model.age);
  const retirement = Number(model.retire_age);
  const salary = model.salary ?? 0;
  // Without a stated annuity the pension is 40% of the salary. An annuity of 0 counts as stated
  // and stays 0.
  const pension = model.life_curve_income?.retire_annuity ?? salary * 0.4;
  const spending = (model.daily_expense ?? 0) * 0.9;
  const interest = (model.expected_invest_return_rate ?? 0) / 100;
  const house = model.house_value ?? 0;
  // Carried from one row to the next, so the rows must be computed in order of age.
  let invested = model.investible_assets ?? 0;
  return Array.from({length: LAST_AGE - age + 1}, (_, i) => {
    // Row 0 is the starting point, without income or spending. With a salary of 30, expenses of
    // 20, assets of 100 and a return of 5%, row 1 earns 30 + 5, spends 18 and ends at 117. The
    // year of retirement itself still pays the salary.
    const income = i ? (age + i <= retirement ? salary : pension) + invested * interest : 0;
    const expenditure = i ? spending : 0;
    invested += income - expenditure;
    return {
      index: age + i,
      income,
      expenditure,
      liable_assets: 0,
      investable_assets: invested,
      fixed_assets: house,
      total_assets: invested + house,
    };
  });
};

/** What to talk about next, each with the setting that it changes and whether this client has left it open. */
const TOPICS: [string, string, (query: TerminologyQuery) => boolean][] = [
  ['如果家人生了一场大病，积蓄够用吗？', 'seriousMedicalExpense', ({insurance_expense}) => !insurance_expense],
  ['如果三年后置换一套房，现金流会断吗？', 'housePurchasing', (query) => query.has_purchasing_house === 'N'],
  ['如果投资收益提高1%，晚年会多出多少？', 'investReturnRate', (query) => (query.invest_return_rate ?? 0) < 12],
  ['如果中途失业一年，计划还能继续吗？', 'unemployment', ({unemployment_age}) => !unemployment_age],
  ['如果每月少花一千元，几年后能买车？', 'dailyLivingExpense', () => true],
  ['如果每年多一次旅行，退休会推迟吗？', 'amusementExpense', ({amusement_expense}) => !amusement_expense],
];

export const lifeCurve: Answers = {
  '/bank/asset_monitor/life_curve/save_client_basic_data': ({user, params}): number => {
    // Ids continue from the highest one in the list, and from 500 when the list is empty, so the
    // first saved plan gets 501.
    const id = Math.max(500, ...user.lifeCurves.map((model) => model.id)) + 1;
    user.lifeCurves.unshift({id, time: Date.now(), model: params});
    return id;
  },
  '/bank/asset_monitor/life_curve/update_client_basic_data': ({user, params}) => {
    // These two only address the call; taking them out keeps them from being stored in the model.
    const {template_id, module_name, ...parts} = params;
    const saved = modelOf(user, template_id);
    saved.time = Date.now();
    // The client is merged field by field, so an update may carry a single changed field of it.
    // Other parts, such as income, are replaced whole.
    saved.model = {...saved.model, ...parts, client: {...saved.model.client, ...parts.client}};
  },
  '/bank/asset_monitor/life_curve/get_model_list': ({user}): SavedModel[] =>
    user.lifeCurves.map(({id, time, model}) => ({
      model_id: id,
      template_name: `${model.client.client_name}的财务诊断`,
      time: writeDate(new Date(time), 'yyyy-MM-dd hh:mm:ss'),
    })),
  '/bank/asset_monitor/life_curve/get_model_info': ({user, params}): PlanningModelRecord =>
    recordOf(modelOf(user, params.model_id).model),
  '/bank/asset_monitor/life_curve/delete_model': ({user, params: {ids}}) => {
    // Ids are turned into numbers to match the stored ones; those that match no plan are ignored.
    user.lifeCurves = user.lifeCurves.filter(({id}) => !ids.map(Number).includes(id));
  },

  '/bank/asset_monitor/life_curve/get_life_curve_terminology': ({params}): Terminology[] =>
    TOPICS.filter(([, , isOpen]) => isOpen(params)).map(([terminology, module_name]) => ({terminology, module_name})),
  '/bank/asset_monitor/life_curve/get_optimize_info': ({params}): OptimizeInfo => {
    const model = params as PlanningModelRecord;
    // Salary less yearly spending as entered, without the tenth that improved saves: 30 and 20 are
    // shown as 10.00.
    const saved = (model.salary ?? 0) - (model.daily_expense ?? 0);
    return {
      rational_planning: {
        present_situation: [`每年结余约${saved.toFixed(2)}万元`, `预期投资收益率${model.expected_invest_return_rate}%`],
        suggest: ['将结余的七成用于长期投资，三成留作应急', '每年检视一次资产配置比例'],
        principle: '先储蓄后消费，让资产的增长跑赢通货膨胀。',
      },
      early_retirement: {
        present_situation: [`计划${model.retire_age}岁退休`],
        suggest: ['每年减少一成日常支出，可以更早实现财务自由', '用定投的方式积累退休金'],
        principle: '退休时的可投资资产应能覆盖二十年以上的支出。',
      },
      family_security: {
        present_situation: [
          model.life_curve_expenditure?.insurance_expense ? '已有保险支出' : '尚未安排保险，重大疾病会动用投资资产',
        ],
        suggest: ['优先为家庭主要收入者配置重疾与医疗保险', '保费控制在年收入的一成以内'],
        principle: '保额以三至五年的家庭支出为宜。',
      },
      old_security: {
        present_situation: [
          model.life_curve_income?.retire_annuity ? '已填写退休养老金' : '养老金主要依靠基本养老保险',
        ],
        suggest: ['每年缴存个人养老金账户', '用年金保险锁定一部分终身收入'],
        principle: '养老金替代率达到六成，才能基本维持原有的生活水平。',
      },
      draw_data: improved(model),
    };
  },
};
