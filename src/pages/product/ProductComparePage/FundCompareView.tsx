/*
 * Adds what is special to funds: the two buttons, the dialog for a recommendation and the address
 * of the web page that compares. 对比 opens that page at once, while 设置推荐基金 shows YouXuanView first,
 * and confirming there ends in the same `compare` method, now with a fund.
 */
import {createRef} from 'react';
import {openBrowserPage} from '../../../commonView/BrowserPage/openBrowserPage';
import {postEvent} from '../../../core/api/statistics';
import {getH5Url} from '../../../core/environment';
import {ID_BIJIAO, ID_JIJIN, ID_YOUXUAN, PAGE_VENTARO_DUIBI_YOUXUAN} from '../../../core/StatIds';
import {BaseDialog} from '../../../tessara/BaseDialog';
import type {SelectableProduct} from '../comparableProducts';
import {CompareButton, type CompareState, CompareView} from './CompareView';
import {YouXuanView} from './YouXuanView';

/** The index that funds are measured against. */
const BASE = '000300.SH';

/** Compares funds. The manager can mark one of them as recommended. */
export class FundCompareView extends CompareView<{marked?: SelectableProduct}> {
  override type = '基金' as const;
  override eventId = ID_JIJIN;
  /**
   * Replaces the state as a whole, so both lists must be started here too: the first render
   * already reads `selection.length`.
   */
  override state: CompareState & {marked?: SelectableProduct} = {selection: [], favourites: []};

  private dialog = createRef<BaseDialog>();

  /**
   * Funds 1, 2 and 3 with 2 recommended give codes "1,2,3" and greate "2". Without a
   * recommendation the spread adds nothing, so `greate` is absent from the address.
   */
  private compare(recommended?: SelectableProduct) {
    if (recommended) {
      postEvent(ID_BIJIAO, PAGE_VENTARO_DUIBI_YOUXUAN);
    } else {
      this.count(ID_BIJIAO);
    }
    const codes = this.state.selection.map(({code}) => code).join(',');
    const url = getH5Url('fundcomparison', {codes, base: BASE, ...(recommended && {greate: recommended.code})});
    openBrowserPage(this.navigate, url);
  }

  /**
   * The old mark is cleared because its fund may have been deleted since. It would then match no
   * row, and could still be confirmed.
   */
  private recommend = () => {
    this.count(ID_YOUXUAN);
    this.setState({marked: undefined});
    this.dialog.current?.show();
  };

  override renderButtons() {
    const isEnabled = this.canCompare();
    return (
      <>
        <CompareButton text="设置推荐基金" isPlain isEnabled={isEnabled} onPress={this.recommend} />
        <CompareButton text="对比" isEnabled={isEnabled} onPress={() => this.compare()} />
      </>
    );
  }

  override renderPageDialog() {
    return (
      <BaseDialog ref={this.dialog} useModal touchOutsideHide={false}>
        <YouXuanView
          data={this.state.selection}
          marked={this.state.marked}
          onMark={(marked) => this.setState({marked})}
          onClickCancel={() => this.dialog.current?.hide()}
          onClickOk={(fund) => {
            // The dialog is hidden first, so that it isn't still open when the manager returns
            // from the web page.
            this.dialog.current?.hide();
            this.compare(fund);
          }}
        />
      </BaseDialog>
    );
  }
}
