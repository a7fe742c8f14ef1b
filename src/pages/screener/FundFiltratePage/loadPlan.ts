import {type FundFilterPlan, obtainFundFiltrateDetail} from '../../../core/api/screener';
import type {BasePage} from '../../../core/BasePage';
import {Toast} from '../../../tessara/Toast';

/** Fetches the saved plan with which an editor begins, if there is one of its kind. A failure leaves the editor closed. */
export const loadPlan = (
  editor: Pick<BasePage, 'getParam' | 'showLoading' | 'hideLoading' | 'isUnmount'>,
  isMine: boolean,
  begin: (plan?: FundFilterPlan | null) => void,
) => {
  const planId = editor.getParam<string | undefined>('planId');
  if (!planId || !isMine) {
    begin();
    return;
  }
  editor.showLoading(false);
  obtainFundFiltrateDetail(planId, (isSucc, answer) => {
    editor.hideLoading();
    if (editor.isUnmount) {
      return;
    }
    if (isSucc) {
      begin(answer.categories);
    } else {
      Toast.show(answer);
    }
  });
};
