import {REPORT_DELETED} from '../../core/api/performance';
import type {Failure} from '../../core/api/requestTypes';
import type {BasePage} from '../../core/BasePage';
import {Toast} from '../../tessara/Toast';

/** Tells why something about a report wasn't saved. If the report is gone, there is nothing left to do but to `leave`. */
export const refusalOf =
  (page: Pick<BasePage, 'showOneBtnDialog'>, leave: () => void) => (message: string, code: Failure['code']) => {
    if (code === REPORT_DELETED) {
      page.showOneBtnDialog('提示', '汇报已删除，请联系管理员', '我知道了', leave);
    } else {
      Toast.show(message);
    }
  };
