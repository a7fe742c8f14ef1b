import {INPUT_JIANYISHU} from '../holdings';
import {ChicangInputForm} from './ChicangInputForm';

/** How much of each fund a proposal recommends. */
export class FundInfoEditPage extends ChicangInputForm {
  protected override readonly type = INPUT_JIANYISHU;
}
