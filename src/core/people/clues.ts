import type {MarketingClue} from '../api/marketing';

/** What a clue says that the visitor did when they answered questions, rather than read or forwarded something. */
export const KYC = '5';
export const KYC_DEED = '通过KYC助手录入了新消息';

/** What it was: a page, or a set of questions. */
export const titleOf = ({action, title, dialog_title}: Pick<MarketingClue, 'action' | 'title' | 'dialog_title'>) =>
  action === KYC ? dialog_title : title;
