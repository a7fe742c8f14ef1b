import {INPUT_JIANYISHU, type InputType} from '../holdings';
import {ProposalEditPage} from './ProposalEditPage';

/** The editor of a proposal that recommends funds to buy. */
export class ChiCangEditMainPage extends ProposalEditPage {
  protected override lists: [InputType] = [INPUT_JIANYISHU];
}
