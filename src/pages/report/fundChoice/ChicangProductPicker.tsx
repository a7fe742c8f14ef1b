/*
 * Lets the user search for funds and collect them for one list of a report. `list` has the funds
 * that are saved, `picks` those chosen here, and `chosen` joins the two for the count, the ticks
 * and the dialog. A tap on a result or a deletion in the dialog goes through `choose`, which adds
 * a pick, drops one, or asks before it removes a saved fund. Removals are saved once the question
 * is answered, while picks go to the input page through `confirm`. The list is followed from
 * mounting on, so that what other screens save shows up here.
 */
import {createRef, type ReactNode} from 'react';
import {Image, Keyboard, StyleSheet, TouchableOpacity, View} from 'react-native';
import {type FoundFund, FundSelectPage} from '../../../commonView/products/FundSelectPage';
import {ProductSearchItem} from '../../../commonView/products/ProductSearchItem';
import type {ChicangItem} from '../../../core/api/reports';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {PRODUCT_TYPE_ID_CHICANGZHENDUAN} from '../../../core/products/ProductTypeIds';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {ChicangFundPickDialog} from '../ChicangFundPickDialog';
import {
  holds,
  INPUT_JIANYISHU,
  INPUT_ZHENDUAN,
  INPUT_ZPHJIANYISHU,
  INPUT_ZPHXJJIANYISHU,
  isSameFund,
  type ListParams,
} from '../holdings';
import {newFund} from './choices';
import type {EditedList} from './EditedList';

/** The question before a fund is removed from its list. */
const REMOVAL = {
  [INPUT_ZHENDUAN]: {question: '该基金已持仓，确定删除该持仓', button: '确定'},
  [INPUT_JIANYISHU]: {question: '该基金已添加至推荐基金，确定从推荐基金中删除', button: '删除'},
  [INPUT_ZPHJIANYISHU]: {question: '该基金已添加至原有组合，确定从原有组合中删除', button: '确定'},
  [INPUT_ZPHXJJIANYISHU]: {question: '该基金已添加新荐组合，确定从新荐组合中删除', button: '确定'},
};

type Params = ListParams & {
  /**
   * Only for a rebalance: the funds that the client should hold. `choosedData` then has those that they hold now, whichever of
   * the two lists is edited.
   */
  xjData: ChicangItem[];
};

/** Chooses funds for a report's list. They are saved in the list once their amounts are entered. */
export abstract class ChicangProductPicker extends FundSelectPage<Params> {
  override rightTitle = '';
  override asksOnWayBack = false;

  /**
   * A subclass sets this as a field, which happens after the fields of this class are set. No
   * initializer here may read it.
   */
  protected abstract list: EditedList;
  /** The funds that were chosen here and aren't saved in the list yet, the newest first. */
  private picks: ChicangItem[] = [];
  private dialog = createRef<ChicangFundPickDialog>();

  override componentDidMount() {
    super.componentDidMount();
    // Without this, `held` would stay as it was on opening, and the next removal would save that
    // old list over what other screens have saved since.
    this.whenGone(this.list.follow());
  }

  override hasUnsaved() {
    // Removals don't count, as they are saved on their own. The 确定 button is enabled by the same
    // test.
    return this.picks.length > 0;
  }

  /**
   * What counts against the limit: 2 picks and 5 saved funds make 7.
   */
  private get chosen() {
    return [...this.picks, ...this.list.held];
  }

  /**
   * The order of the cases matters. Funds that are already chosen are looked for before the limit
   * is tested, so with a full list the user can still take one out. Say the limit is 10, with 7
   * saved and 3 picked: a further fund gets the message, while a tap on a pick drops it and leaves
   * room for another.
   */
  protected choose = ({name, code}: FoundFund) => {
    const {list, picks} = this;
    if (holds(list.held, code)) {
      this.askToRemove(code);
    } else if (holds(picks, code)) {
      // No question here, since a pick was not saved anywhere.
      this.picks = this.without(code, picks);
    } else if (this.chosen.length === list.limit) {
      Toast.show(`最多可选${list.limit}支基金`);
    } else {
      this.picks = [newFund(code, name), ...picks];
    }
    // `picks` is a plain field and not React state, so changing it redraws nothing by itself.
    this.update();
  };

  /**
   * Gives a new array and leaves `funds` as it is. Codes are compared by `isSameFund`, because one
   * fund's code may be written in two ways, with or without an ending.
   */
  private without(code: string, funds: ChicangItem[]) {
    return funds.filter(({hold_product_code}) => !isSameFund(hold_product_code, code));
  }

  /**
   * `remove` reads `held` when the user answers, not when the question appears, so a change heard
   * in between is kept. It doesn't alter `held` itself; that happens when `follow` hears of the
   * new list.
   */
  private askToRemove(code: string) {
    const {question, button} = REMOVAL[this.list.type];
    // The list is saved without `picks`, which have no amounts yet.
    const remove = () => this.list.save(this.without(code, this.list.held));
    this.showTwoBtnDialog(null, question, '取消', button, null, remove, false);
  }

  private confirm = () => {
    const {limit} = this.list;
    // `choose` stops at the limit, but `held` can grow afterwards through another screen. With a
    // limit of 10, 8 saved and 2 picked, one more fund saved elsewhere makes 11. A list that is
    // exactly full may pass.
    if (this.chosen.length > limit) {
      Toast.show(`最多可以选择${limit}支基金`);
    } else {
      // Just the picks need amounts. The saved funds go along as the `rest` that the list keeps,
      // which is the default of `enter`.
      this.list.enter(this.picks);
    }
  };

  private showChosen = () => {
    Keyboard.dismiss();
    this.dialog.current?.show();
  };

  override getCustomDialogProps() {
    return {rightBtnColor: this.list.type === INPUT_ZHENDUAN ? '#3377ff' : '#e93030'};
  }

  override renderRightView() {
    const disabled = !this.hasUnsaved();
    return (
      <TouchableOpacity
        style={[styles.confirm, disabled && styles.pale]}
        disabled={disabled}
        accessibilityRole="button"
        onPress={this.confirm}
      >
        <Text style={styles.confirmText}>确定</Text>
      </TouchableOpacity>
    );
  }

  override renderPage() {
    // The covered view stays mounted during a search, so that ticks made in it survive. It must
    // therefore be hidden from screen readers by hand, or they would still find what lies beneath
    // the results.
    const isSearching = this.searchKeyWord.trim() !== '';
    return (
      <View style={styles.page}>
        {this.renderSearch()}
        <View style={styles.page}>
          <View
            style={styles.page}
            aria-hidden={isSearching}
            importantForAccessibility={isSearching ? 'no-hide-descendants' : 'auto'}
          >
            {this.renderOtherView()}
          </View>
          {isSearching ? (
            <View style={styles.results}>
              {this.renderTopView()}
              {this.renderContent()}
            </View>
          ) : null}
        </View>
      </View>
    );
  }

  /** Other ways to find funds, such as portfolios. Search results only cover this view, so that it stays as it was. */
  protected renderOtherView(): ReactNode {
    return (
      <View>
        {this.renderImport('导入基金组合中的产品', 'FundZuheListPage')}
        {this.renderImport('导入自选基金', 'FundInfoListPage')}
      </View>
    );
  }

  /**
   * `params` is built at the tap and not when drawing, so the next screen starts with the funds
   * that are saved by then.
   */
  private renderImport(text: string, pageName: 'FundInfoListPage' | 'FundZuheListPage') {
    return (
      <TouchableOpacity
        style={styles.import}
        accessibilityRole="link"
        onPress={() => this.push(pageName, this.list.params)}
      >
        <Text style={styles.importText}>{text}</Text>
        <Image source={Images.gray_arrow_right} />
      </TouchableOpacity>
    );
  }

  /**
   * The left text stays empty while there is no total, but keeps its place so that the count
   * remains on the right. With nothing chosen, the count can't be pressed, as the dialog would
   * have nothing to list.
   */
  override renderTopView() {
    const count = this.chosen.length;
    return (
      <View style={styles.top}>
        <Text style={styles.topText}>
          {this.total ? (
            <>
              共<Text style={styles.total}>{this.total}</Text>条结果
            </>
          ) : null}
        </Text>
        <TouchableOpacity
          style={styles.count}
          disabled={count === 0}
          accessibilityRole="button"
          onPress={this.showChosen}
        >
          <Text style={styles.topText}>
            已选{count}/{this.list.limit}
          </Text>
          {count > 0 ? <Image source={Images.arrow_down} /> : null}
        </TouchableOpacity>
      </View>
    );
  }

  override listSettings() {
    // The rows have lines of their own.
    return {...super.listSettings(), separatorHeight: 0};
  }

  /**
   * With a limit of 10, 9 saved and 1 picked, the rows that aren't chosen get an opacity of 0.4.
   * With 10 saved and no picks, all rows stay at 1. Pale rows keep `choose` as their handler,
   * which then explains the limit.
   */
  override renderSearchItem({item, index}: {item: FoundFund; index: number}) {
    const {chosen, picks} = this;
    const isChosen = holds(chosen, item.code);
    // Rows turn pale when the user has filled the list, but not if it was full from the start.
    const isFull = picks.length > 0 && chosen.length === this.list.limit;
    return (
      <ProductSearchItem
        item={item}
        index={index}
        pageId={PRODUCT_TYPE_ID_CHICANGZHENDUAN}
        codePosition
        searchWord={this.searchedWord}
        itemOpacity={isFull && !isChosen ? 0.4 : 1}
        rightView={
          <Image
            source={isChosen ? Images.client_select : Images.client_unselect}
            style={styles.ring}
            accessibilityLabel={isChosen ? '已选' : '未选'}
          />
        }
        didSelect={this.choose}
      />
    );
  }

  override renderPageDialog() {
    return (
      <ChicangFundPickDialog
        ref={this.dialog}
        title="已选基金"
        data={this.chosen}
        onDelete={(fund) => {
          // The count is read before `choose` changes it, so 1 means that the last fund is being
          // deleted and the dialog would end up empty. If that fund is a saved one, the dialog
          // closes and the question follows, whatever the answer will be.
          if (this.chosen.length === 1) {
            this.dialog.current?.hide();
          }
          this.choose(fund);
        }}
      />
    );
  }
}

/**
 * `results` needs its own background, because it lies on top of a view that is still drawn.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  results: {...StyleSheet.absoluteFill, backgroundColor: Colors.white},
  confirm: {height: 44, justifyContent: 'center'},
  confirmText: {fontSize: 16, color: Colors.blue_1379FF},
  pale: {opacity: 0.4},
  top: {height: 40, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingLeft: 16},
  topText: {fontSize: 13, color: Colors.gray_999999},
  total: {color: Colors.red_FF3D33},
  count: {height: 40, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 4},
  ring: {width: 22, height: 22},
  import: {
    height: 52,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
    backgroundColor: Colors.white,
  },
  importText: {fontSize: 15, color: Colors.black_262626},
});
