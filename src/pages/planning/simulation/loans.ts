export type Loan = {
  /** What is owed when it is taken. */
  principal: number;
  /** Years from today; 0 for one that runs already. */
  start: number;
  /** Years of repayment. */
  term: number;
  /** A year's, as a fraction. */
  rate: number;
  /** Each year repays the same part of the principal. Otherwise each year costs the same. */
  hasEqualParts: boolean;
};

/** What a year costs, when each costs the same. Without interest that is a part of the principal. */
const instalmentOf = ({principal, rate, term}: Loan) => {
  const growth = (1 + rate) ** term;
  return rate ? (principal * rate * growth) / (growth - 1) : principal / term;
};

/** What is owed in each row. */
export const balancesOf = (loan: Loan, rows: number) => {
  const {principal, start, term, rate, hasEqualParts} = loan;
  const balances = new Float64Array(rows);
  const instalment = instalmentOf(loan);
  let owed = principal;
  for (let row = start; row < Math.min(start + term, rows); row += 1) {
    balances[row] = owed;
    owed = hasEqualParts ? owed - principal / term : owed * (1 + rate) - instalment;
  }
  return balances;
};

/** What is paid in each year: what is owed with its interest, less what is owed a year later. */
export const repaymentsOf = ({rate}: Loan, balances: Float64Array) =>
  balances.map((owed, year) => (owed ? owed * (1 + rate) - (balances[year + 1] ?? 0) : 0));
