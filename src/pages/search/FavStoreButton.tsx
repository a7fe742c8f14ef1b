/*
 * One press of the star sends one request to add or remove the product, and the star changes only
 * once the answer reports success. Then the other screens hear of it through `MSG_STAR_CHANGED`.
 */
import {ProductSearchItem} from '../../commonView/products/ProductSearchItem';
import {doAddPickList, doRemovePickList, SELF_PICKS_FULL, type SentimentKind} from '../../core/api/sentiment';
import {postEvent} from '../../core/api/statistics';
import {MSG_STAR_CHANGED} from '../../core/EventNames';
import {raiseEvent} from '../../core/events';
import {ID_CRSS, ID_RSS, PAGE_VENTARO_YUQING_SOUSUO} from '../../core/StatIds';
import {Toast} from '../../tessara/Toast';

/** A found fund, bond or stock. Its star puts it on the list of what the manager watches for bad news. */
export class FavStoreButton extends ProductSearchItem {
  private isClicking = false;

  override onClickStore() {
    if (this.isClicking) {
      return;
    }
    this.isClicking = true;
    const {item, ptype} = this.props;
    // Read once, before the request, so that `finish` completes what this press began.
    const {code, name, has_selected: isWatched} = item;
    const kind = ptype as SentimentKind;
    const finish = (isSucc: boolean, _data: unknown, refusal?: unknown) => {
      // Released on failure too, or the star would ignore the next try.
      this.isClicking = false;
      if (isSucc) {
        // The item is changed in place, which makes React render nothing, hence the `update` after
        // it.
        item.has_selected = !isWatched;
        this.update();
        Toast.show(isWatched ? '删除自选成功' : '添加自选成功');
        raiseEvent(MSG_STAR_CHANGED);
      } else if (isWatched) {
        Toast.show('删除失败,请重试');
      } else {
        Toast.show(refusal === SELF_PICKS_FULL ? '最多可添加50个自选' : '添加失败,请重试');
      }
    };
    postEvent(isWatched ? ID_CRSS : ID_RSS, PAGE_VENTARO_YUQING_SOUSUO);
    if (isWatched) {
      doRemovePickList(kind, code, finish);
    } else {
      doAddPickList(kind, [{name, code}], finish);
    }
  }
}
