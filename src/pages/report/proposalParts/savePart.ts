import {editAnalysisModuleSetProposal, type ProposalSettings, type ReportKind} from '../../../core/api/reports';
import type {Callback} from '../../../core/api/request';
import type {BasePage} from '../../../core/BasePage';
import {Toast} from '../../../tessara/Toast';
import {INPUT_JIANYISHU} from '../holdings';

type Page = Pick<BasePage, 'getParam' | 'isLoading' | 'isResume' | 'showLoading' | 'hideLoading'>;

/** Whose part a screen edits. The proposals' editors tell the kind by the list that they work on, the others as it is. */
export const proposalOf = (page: Page) => ({
  reportId: page.getParam('reportId', ''),
  moduleType: page.getParam<ReportKind>(
    'moduleType',
    page.getParam('type', INPUT_JIANYISHU) === INPUT_JIANYISHU ? 'proposal' : 'balance',
  ),
});

/**
 * Saves from a screen, which is covered until the answer, what replaces the whole that the server holds: two of them must
 * not be on their way at once. Nor is one sent again while the screen closes.
 */
export const saveWhole = (page: Page, send: (answer: Callback) => void, saved: () => void) => {
  if (page.isLoading || !page.isResume) {
    return;
  }
  page.showLoading(false);
  send((isSucc: boolean, message: unknown) => {
    page.hideLoading();
    if (isSucc) {
      saved();
    } else {
      Toast.show(String(message));
    }
  });
};

export const savePart = <Module extends keyof ProposalSettings>(
  page: Page,
  module: Module,
  part: ProposalSettings[Module],
  saved: () => void,
) => {
  const {reportId, moduleType} = proposalOf(page);
  saveWhole(page, (answer) => editAnalysisModuleSetProposal(reportId, module, moduleType, part, answer), saved);
};
