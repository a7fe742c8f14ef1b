import type {ChicangItem} from '../../../core/api/reports';
import type {BasePage} from '../../../core/BasePage';
import {hearEvent} from '../../../core/events';
import {isSameId} from '../../../core/ids';
import {
  fundsOf,
  headOf,
  type InputType,
  inputWays,
  type ListName,
  type ListParams,
  openInputPage,
  type ReportHead,
  saveHoldings,
} from '../holdings';

/**
 * The list of a report for which the user chooses funds. The way from the report's editor to a fund may lead through several
 * screens, and each has its own `EditedList`. It learns what other screens save in the list, passes the list on to the next
 * screen, and closes its own screen once funds have been added.
 */
export class EditedList {
  readonly head: ReportHead;
  readonly limit: number;
  /** The funds that are saved in the list. */
  held: ChicangItem[];
  /** The report's second list, where it has one. */
  readonly other: ChicangItem[];

  /** `its` and `others` are the names of the page's parameters for `held` and `other`. */
  constructor(
    private page: BasePage<any, any, any>,
    readonly type: InputType,
    its: ListName = 'choosedData',
    others: ListName = 'otherData',
  ) {
    const {limit, otherList} = inputWays[type];
    this.head = headOf(page, its, ...(otherList ? [others] : []));
    this.limit = limit;
    this.held = fundsOf(page, its);
    this.other = fundsOf(page, others);
  }

  /** Keeps `held` up to date until the returned function is called. */
  follow() {
    const subscription = hearEvent(inputWays[this.type].event, ({reportId, choosedData}) => {
      if (isSameId(reportId, this.head.reportId)) {
        this.held = choosedData;
        this.page.forceUpdate();
      }
    });
    return () => subscription.remove();
  }

  /** Called when funds have been added. Closes all screens on the way, each through its `callback`, back to the editor. */
  finish = () => {
    this.page.callback();
    this.page.closePage();
  };

  /** What the next screen on the way to the funds is opened with. */
  get params(): ListParams {
    const {head, type, held, other, finish} = this;
    return {...head, type, choosedData: held, otherData: other, callback: finish};
  }

  openPortfolio(portfolio: {name: string; code: string}) {
    this.page.push('FundZuheDetailPage', {...this.params, ...portfolio});
  }

  /** Asks for the amounts of new funds. `rest` is what the list keeps. */
  enter(funds: ChicangItem[], rest = this.held) {
    const {page, type, head, other, finish} = this;
    openInputPage(page.push, type, head, {choosedData: funds, otherData: rest, other, callback: finish});
  }

  save(list: ChicangItem[], saved?: () => void) {
    saveHoldings(this.page, this.type, this.head, list, this.other, saved);
  }

  /** For new funds that don't fit into the list. `view` asks the user whether to delete others first. */
  askToManage(view: BasePage<any, any, any>, managed?: () => void) {
    view.showTwoBtnDialog(
      '基金个数超上限',
      `每份报告最多可选择${this.limit}支基金，是否去管理已选基金`,
      '取消',
      '去管理',
      null,
      () => this.page.push('ChiCangListManagePage', {...this.params, callback: managed}),
    );
  }
}
