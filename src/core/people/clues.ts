import type {MarketingClue} from '../api/marketing';

/** The `action` of a clue that tells that a visitor has answered questions, and the text for it. */
export const KYC = '5';
export const KYC_DEED = '通过KYC助手录入了新消息';

/** The title of what the visitor has seen or answered: a page, or a set of questions. */
export const titleOf = ({action, title, dialog_title}: Pick<MarketingClue, 'action' | 'title' | 'dialog_title'>) =>
  action === KYC ? dialog_title : title;
