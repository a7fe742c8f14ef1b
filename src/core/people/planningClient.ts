import type {LifeCurveLabel} from '../api/visitorProfile';

/** What the financial diagnosis begins with. Money is in 万元. */
export type PlanningClientInfo = {
  client_name: string;
  client_sex: 'M' | 'F';
  retire_age: number;
  /** Empty until it is chosen. */
  client_age: number | '';
  existing_house_value: string;
  investible_assets: string;
  salary: string;
  invest_return_rate: string;
  daily_living_expense: string;
};

export const newPlanningClient = (client_name = ''): PlanningClientInfo => ({
  client_name,
  client_sex: 'M',
  retire_age: 60,
  client_age: '',
  existing_house_value: '',
  investible_assets: '',
  salary: '',
  invest_return_rate: '',
  daily_living_expense: '',
});

const SEXES: Partial<Record<string, 'M' | 'F'>> = {男: 'M', M: 'M', 女: 'F', F: 'F'};

const MONEY = ['existing_house_value', 'investible_assets', 'salary', 'daily_living_expense'];
const AGES = ['client_age', 'retire_age'];

/** How a label is shown, and the field of the diagnosis that it fills. If it should be a number but isn't, it fills no field. */
export const planningFieldOf = ({
  life_curve_index: index,
  label,
}: Pick<LifeCurveLabel, 'life_curve_index' | 'label'>): {
  shown: string;
  unit: string;
  field: Partial<Record<string, string | number>>;
} => {
  const amount = Number.parseFloat(label);
  const isNumber = !Number.isNaN(amount);
  if (AGES.includes(index)) {
    const age = Math.trunc(amount);
    return isNumber ? {shown: String(age), unit: '岁', field: {[index]: age}} : {shown: label, unit: '', field: {}};
  }
  if (MONEY.includes(index)) {
    // Rounded to whole yuan first, so that the amount in 万元 has four decimals at most.
    const inWan = Math.round(amount) / 10_000;
    // "50万" isn't 50 yuan.
    return isNumber && !Number.isNaN(Number(label))
      ? {shown: String(inWan), unit: '万元', field: {[index]: inWan.toFixed(2)}}
      : {shown: label, unit: '', field: {}};
  }
  if (index === 'expected_invest_return_rate') {
    return isNumber
      ? {shown: String(amount), unit: '%', field: {invest_return_rate: amount.toFixed(1)}}
      : {shown: label, unit: '', field: {}};
  }
  if (index === 'client_sex') {
    const sex = SEXES[label];
    return {shown: sex ? {M: '男', F: '女'}[sex] : label, unit: '', field: sex ? {client_sex: sex} : {}};
  }
  return {shown: label, unit: '', field: {[index]: label}};
};

/** A label as it is handed from screen to screen: money in 万元, all else as the server holds it. */
export const labelInWan = ({life_curve_index: index, label}: Pick<LifeCurveLabel, 'life_curve_index' | 'label'>) =>
  MONEY.includes(index) ? planningFieldOf({life_curve_index: index, label}).shown : label;

/** The reverse of `labelInWan`: the label as the server holds it. */
export const storedLabelOf = (index: string, label: string) =>
  !MONEY.includes(index) || label === '' || Number.isNaN(Number(label))
    ? label
    : String(Math.round(Number(label) * 10_000));
