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

/** Adds what is owed in each row, and what is paid in each year. */
export const addLoan = (loan: Loan, owed: number[], repaid: number[]) => {
  const {principal, start, term, rate, hasEqualParts} = loan;
  const instalment = instalmentOf(loan);
  let balance = principal;
  for (let year = start; year < Math.min(start + term, owed.length); year += 1) {
    const paid = hasEqualParts ? principal / term + balance * rate : instalment;
    owed[year] = (owed[year] ?? 0) + balance;
    repaid[year] = (repaid[year] ?? 0) + paid;
    balance += balance * rate - paid;
  }
};
