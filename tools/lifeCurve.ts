// Measures how long the simulation of a client's life takes. A loop that is written for this one client shows what is possible.
import {newPlanningClient} from '../src/core/people/planningClient';
import {matchWealthInfo} from '../src/pages/planning/records/convert';
import {newDebt, newIndicators, newPurchase, withDetails} from '../src/pages/planning/records/wealthInfo';
import {computeLifeCurve} from '../src/pages/planning/simulation/computeLifeCurve';
import {returnPath} from '../src/pages/planning/simulation/returnPath';

const client = {
  ...newPlanningClient('林佳'),
  client_age: 38,
  existing_house_value: '300.00',
  investible_assets: '80.00',
  salary: '30.00',
  invest_return_rate: '5.5',
  daily_living_expense: '12.00',
};
const parts = withDetails(client, {assets: null, income: null, expenditure: null, house_purchasing: null});
parts.assets.debts.push({...newDebt(), capit: '100.00', years: 20});
parts.house_purchasing.houses.push({
  ...newPurchase(),
  allAmouts: '200.00',
  firstPays: '30.00',
  startTime: 45,
  loanYears: 20,
});
Object.assign(parts.expenditure, {eduExpenditure: '3.00', eduStartTime: 40, eduEndTime: 55});
const model = matchWealthInfo({client, ...parts, economic_index: newIndicators(), save: 'N'});

const FIELDS = ['income', 'expenditure', 'liable_assets', 'investable_assets', 'fixed_assets', 'total_assets'] as const;
const YEARS = 48;
const returnAt = returnPath(5.5);
const returns = Float64Array.from({length: YEARS}, (_, year) => returnAt(38 + year));

/** Computes the same rows as `computeLifeCurve`, with this client's numbers written into the code. */
const plainLife = () => {
  const rows = new Float64Array(YEARS * FIELDS.length);
  const price = 200 * 1.015 ** 7;
  let [invested, house, newHouse, debt, loan] = [80, 300, 0, 100, 0];
  let [prices, wages, tuition, income, expenditure] = [1, 1, 1, 0, 0];
  for (let year = 0; year < YEARS; year += 1) {
    const fixed = house + newHouse;
    const owed = debt + loan;
    const at = year * FIELDS.length;
    rows[at] = income / prices;
    rows[at + 1] = expenditure / prices;
    rows[at + 2] = -owed / prices;
    rows[at + 3] = invested / prices;
    rows[at + 4] = fixed / prices;
    rows[at + 5] = (invested + fixed - owed) / prices;

    const repaid = (year < 20 ? 5 : 0) + (year > 6 && year < 27 ? (price * 0.7) / 20 : 0);
    const expense = repaid + owed * 0.049 + 12 * prices + (year > 1 && year < 17 ? 3 * tuition : 0);
    const atWork = invested - expense / 3;
    prices *= 1.06;
    wages *= 1.03;
    const earned = year < 21 ? 30 * wages : (0.16 * 30 * wages) / 1.03 ** 22;
    income = earned * prices + (atWork > 0 ? atWork * (returns[year] ?? 0) : 0);
    expenditure = expense + (year === 6 ? price * 0.3 : 0);
    invested += income - expenditure;
    tuition *= 1.05;
    house *= 0.975 * 1.015;
    newHouse = year === 6 ? price : newHouse * (year === 7 ? 1 : 0.975 * 1.015);
    debt = Math.max(0, debt - 5);
    loan = year === 6 ? price * 0.7 : Math.max(0, loan - (price * 0.7) / 20);
  }
  return rows;
};

/** Microseconds for one call. Of many rounds the quickest counts, as it was least disturbed by the machine's other work. */
const timeOf = (run: () => unknown) => {
  const rounds = Array.from({length: 100}, () => {
    const start = performance.now();
    for (let i = 0; i < 1000; i += 1) {
      run();
    }
    return performance.now() - start;
  });
  return Math.min(...rounds);
};

export const benchLifeCurve = () => {
  const plain = plainLife();
  const rows = computeLifeCurve(model).drawData.flatMap((row) => FIELDS.map((field) => row[field]));
  if (rows.length !== plain.length || rows.some((value, i) => Math.abs(value - (plain[i] ?? 0)) > 1e-6)) {
    throw new Error('The plain loop computes another life');
  }
  const [ours, loop] = [timeOf(() => computeLifeCurve(model)), timeOf(plainLife)];
  console.log(
    `A client's life computed in ${ours.toFixed(1)} µs, by a loop for this client alone in ${loop.toFixed(1)} µs: ${(ours / loop).toFixed(1)} times as long`,
  );
};
