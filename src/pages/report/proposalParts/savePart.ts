import {editAnalysisModuleSetProposal, type ProposalSettings, type ReportKind} from '../../../core/api/reports';
import {askBlocking} from '../../../core/asking/askBlocking';
import type {BasePage} from '../../../core/BasePage';
import type {Id} from '../../../core/ids';
import {INPUT_JIANYISHU, type InputType} from '../holdings';
import {changing} from '../lostChanges';

/** The proposal that a screen edits a part of. */
export type ProposalParams = {
  reportId: Id;
  moduleType: ReportKind;
  /** The list that a proposal's editor works on. The editors pass it in place of `moduleType`, as it tells the kind as well. */
  type: InputType;
};

type Page = Pick<
  BasePage<any, ProposalParams, any>,
  'getParam' | 'isLoading' | 'isStillHere' | 'showLoading' | 'hideLoading'
>;

const KINDS: ReportKind[] = ['proposal', 'balance'];

/** Reads the proposal from a screen's parameters. Without a `moduleType` that a proposal can have, the `type` tells the kind. */
export const proposalOf = (page: Page) => {
  const kind = page.getParam('moduleType');
  const kindOfList = page.getParam('type', INPUT_JIANYISHU) === INPUT_JIANYISHU ? 'proposal' : 'balance';
  return {reportId: page.getParam('reportId', ''), moduleType: kind && KINDS.includes(kind) ? kind : kindOfList};
};

/** Saves one part of the proposal that a screen was opened for. `shown` is the part before the change. See `askBlocking`. */
export const savePart = <Module extends keyof ProposalSettings>(
  page: Page,
  module: Module,
  part: ProposalSettings[Module],
  shown: ProposalSettings[Module],
  saved: () => void,
) => {
  const {reportId, moduleType} = proposalOf(page);
  const send = (its: ProposalSettings[Module]) => editAnalysisModuleSetProposal(reportId, module, moduleType, its);
  askBlocking(page, () => changing(reportId, module, send(part), () => send(shown)), saved);
};
