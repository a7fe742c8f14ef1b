export type Loan = {
  /** What is owed when it is taken. */
  principal: number;
  /** Years from today; 0 for one that runs already. */
  start: number;
  /** Years of repayment. */
  term: number;
  /** The interest for one year, as a fraction. */
  rate: number;
  /** Whether the same part of the principal is repaid each year. Otherwise the whole payment is the same each year. */
  hasEqualParts: boolean;
};

/** The payment for a year, if it is the same each year. Without interest it is an equal part of the principal. */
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
