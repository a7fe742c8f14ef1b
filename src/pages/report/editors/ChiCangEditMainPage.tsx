import {INPUT_JIANYISHU, type InputType} from '../holdings';
import {ProposalEditPage} from './ProposalEditPage';

/** A proposal what to buy. */
export class ChiCangEditMainPage extends ProposalEditPage {
  protected override lists: [InputType] = [INPUT_JIANYISHU];
}
