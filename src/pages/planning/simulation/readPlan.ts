/*
 * Turns the client's data, as the server sends it, into the numbers that the simulation adds up.
 * Percentages become fractions, ages become distances from today's age, and gaps are filled with
 * zeros, empty lists or defaults. An event without an age lands beyond the last row, so the sums
 * in `computeLifeCurve` drop it without a check of their own. Planned purchases are built before
 * the loans, because the amount and the start of a purchase's loan come from them.
 */
import type {LifeCurveModel} from '../../../core/api/lifeCurve';
import type {Loan} from './loans';
import {returnPath} from './returnPath';

/**
 * The age in the last row. For a client of 40 the curve has 46 rows, from year 0 to year 45.
 */
export const LAST_AGE = 85;

/** A number of years that is later than any row. */
export const NEVER = 200;

export type PlannedPurchase = {
  /** In today's money. */
  price: number;
  /** What is paid at once, as a fraction. */
  share: number;
  /**
   * Years from today. The price grows for this long, and the asset is first owned in row `bought`.
   */
  bought: number;
  /**
   * Years from today. The asset is in the rows before this one; `NEVER` keeps it to the end and
   * drops the money from a sale.
   */
  sale: number;
};

/** A client's situation as the server knows it. */
export type PlanningModel = Omit<LifeCurveModel, 'save' | 'template_id'>;

/**
 * What the simulation calculates with. Every time is a number of years from today, every rate is a fraction, and nothing is
 * missing.
 */
export type Plan = ReturnType<typeof readPlan>;

type Age = number | string | null | undefined;

export const readPlan = ({client, assets, income, expenditure, house_purchasing, economic_index}: PlanningModel) => {
  // The times below are counted from this age. It has no fallback, so it must be a number.
  const age = Number(client.client_age);
  // At 40, an age of 60 gives 20, and a past age gives a negative number. Null, 0 and text that
  // isn't a number give `unset`.
  const since = (when: Age, unset = NEVER) => (Number(when) ? Number(when) - age : unset);
  const percent = (value: number | null | undefined) => (value ?? 0) / 100;

  const inflation = percent(economic_index?.inflation_rate);
  const house = percent(economic_index?.house_yield);
  // Factors are multiplied instead of rates added: a market gain of 5 % and a loss of 2 % give
  // 0.98 * 1.05 - 1 = 0.029, not 0.03.
  const rates = {
    inflation,
    house,
    /** What a house is worth after a year: it gains by the market, and loses by its age. */
    houseValue: (1 - percent(economic_index?.house_depreciation_rate)) * (1 + house) - 1,
    goodsValue: (1 - percent(economic_index?.substance_depreciation_rate)) * (1 + inflation) - 1,
    salary: percent(economic_index?.salary_growth_rate),
    tuition: percent(economic_index?.tuition_growth_rate),
    medicalForAll: percent(economic_index?.capite_medical_growth_rate),
    medicalForOne: percent(economic_index?.personal_medical_growth_rate),
    premium: percent(economic_index?.premium_growth_rate),
  };

  const heldAssets = (items: {assets: number | null; sale_age: Age}[] | null | undefined) =>
    (items ?? []).map((item) => ({value: item.assets ?? 0, sale: since(item.sale_age)}));

  type Terms = {purchasing_year: Age; down_payment_rate: number | null; sell_age?: Age};
  // `purchasing_year` is read as the client's age, not as a calendar year: at 40, a value of 45
  // gives `bought` 5.
  const planned = (price: number | null, item: Terms): PlannedPurchase => ({
    price: price ?? 0,
    share: percent(item.down_payment_rate),
    bought: Number(item.purchasing_year) - age,
    sale: since(item.sell_age),
  });
  const plannedHouses = (house_purchasing?.house_loan_list ?? []).map((item) => planned(item.house_value, item));
  const plannedGoods = (house_purchasing?.car_loan_list ?? []).map((item) => planned(item.total_assets, item));
  // This is only the cash that comes in. The debt for the same items is added to `loans` below.
  const otherLoans = (house_purchasing?.decoration_loan_list ?? []).map((item) => ({
    amount: item.total_assets ?? 0,
    taken: Number(item.loan_date) - age,
  }));

  /** Until a loan is taken, its amount rises with the price of houses, whatever it is for. */
  const loan = (amount: number, start: number, term: Age, rate: number | null, type: string): Loan => ({
    principal: amount * (1 + house) ** start,
    start,
    term: Number(term),
    rate: percent(rate),
    hasEqualParts: type === '等额本金',
  });
  // Only what the down payment leaves is borrowed: a price of 300 with a share of 0.3 gives 210 in
  // today's money, which `loan` then grows to the year of purchase.
  const purchaseLoan = (
    {price, share, bought}: PlannedPurchase,
    {
      repayment_term,
      repayment_interest,
      repayment_type,
    }: {
      repayment_term: Age;
      repayment_interest: number | null;
      repayment_type: string;
    },
  ) => loan(price * (1 - share), bought, repayment_term, repayment_interest, repayment_type);
  // Running loans start at 0, so their principal isn't grown. A purchase is found by the index of
  // its item, so `plannedHouses` and `plannedGoods` must keep the length and order of the server's
  // lists.
  const loans = [
    ...(assets?.loan ?? []).map((item) =>
      loan(item.remaining_principal ?? 0, 0, item.remaining_repayment_term, item.debt_interest, item.repayment_type),
    ),
    ...(house_purchasing?.house_loan_list ?? []).flatMap((item, i) =>
      plannedHouses.slice(i, i + 1).map((purchase) => purchaseLoan(purchase, item)),
    ),
    ...(house_purchasing?.car_loan_list ?? []).flatMap((item, i) =>
      plannedGoods.slice(i, i + 1).map((purchase) => purchaseLoan(purchase, item)),
    ),
    ...(house_purchasing?.decoration_loan_list ?? []).map((item) =>
      loan(
        item.total_assets ?? 0,
        Number(item.loan_date) - age,
        item.loan_term,
        item.loan_interest,
        item.repayment_type,
      ),
    ),
  ];

  // The default pension is derived from this too: a salary of 20 gives 3.2, also when the given
  // pension is 0.
  const salary = client.salary ?? 0;
  // Without an age the amount falls past the end of the sums and isn't counted.
  const at = (amount: number | null | undefined, when: Age) => ({amount: amount ?? 0, at: since(when)});
  // `from` is included and `to` is not. Without `from` nothing is counted, and without `to` it
  // goes on to the last row.
  const during = (amount: number | null | undefined, from: Age, to: Age) => ({
    amount: amount ?? 0,
    from: since(from),
    to: since(to),
  });

  // `returnAt` is called with an age, not with years from today. The default amounts for education
  // and medicine apply only when `expenditure` as a whole is missing; otherwise an empty amount
  // counts as 0. With the default education ages, a client of 30 pays from year 5 until before
  // year 28, one of 40 from year 0 until before year 18, and one of 58 not at all.
  return {
    age,
    /** The last row, which shows the client at 85. */
    last: LAST_AGE - age,
    retirement: Number(client.retire_age) - age,
    investable: client.investible_assets ?? 0,
    returnAt: returnPath(client.invest_return_rate ?? 0),
    rates,
    houses: heldAssets(assets?.house),
    goods: [...heldAssets(assets?.car), ...heldAssets(assets?.other)],
    plannedHouses,
    plannedGoods,
    otherLoans,
    loans,
    income: {
      salary,
      // Without a given pension, it is 16 % of today's salary.
      pension: income?.retire_annuity || 0.16 * salary,
      rent: during(income?.rental_income, income?.from_age, income?.to_age),
      unemployment: since(income?.unemployment_age),
      once: at(income?.disposable_income, income?.disposable_income_age),
    },
    expense: {
      living: client.daily_living_expense ?? 0,
      amusement: expenditure?.amusement_expense ?? 0,
      // Without ages it is paid from 35 to 58, as far as that lies ahead.
      education: {
        amount: expenditure ? (expenditure.education_expense ?? 0) : 3,
        from: since(expenditure?.education_from_age, age > 57 ? NEVER : Math.max(0, 35 - age)),
        to: since(expenditure?.education_to_age, Math.max(0, 58 - age)),
      },
      insurance: during(expenditure?.insurance_expense, expenditure?.insurance_from_age, expenditure?.insurance_to_age),
      persistent: during(
        expenditure?.persistent_expense,
        expenditure?.persistent_from_age,
        expenditure?.persistent_to_age,
      ),
      medical: {
        amount: expenditure ? (expenditure.medical_expense ?? 0) : 0.1,
        from: since(expenditure?.medical_expense_age, Math.max(0, 51 - age)),
      },
      illness: at(expenditure?.serious_medical_expense, expenditure?.serious_medical_age),
      study: at(expenditure?.children_study_expense, expenditure?.children_study_age),
      other: at(expenditure?.disposable_expense, expenditure?.disposable_age),
    },
  };
};
