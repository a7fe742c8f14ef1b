/** The kinds of product and news that rows of the search, the favourites and the assistant have. */
export const MONETARY_FUND = 'monetary_fund';
export const OTHER_FUND = 'other_fund';
export const PRIVATE = 'private';
export const PRIVATE_FUND = 'private_fund';
export const PUBLIC_FUND = 'public_fund';
export const BANK = 'bank';
export const INSURANCE = 'insurance';
export const TRUST = 'trust';
export const NEWS_SUBJECT = 'news_subject';
export const NEWS = 'news';
export const OTHER = 'other';
