/*
 * Handles presses on a search result by its kind: articles and topics open their own screens, and
 * the rest is left to the base class. A press on the star needs a login, then sends one request
 * and changes the star when that succeeds. Private and trust products need a login even to be
 * opened. Wherever a login is needed, the press is carried out after it, by a callback.
 */
import {StyleSheet} from 'react-native';
import {ProductSearchItem} from '../../commonView/products/ProductSearchItem';
import {addFavProduct, FAVOURITES_FULL, removeFavProduct} from '../../core/api/favourites';
import {Colors} from '../../core/Colors';
import {MSG_STAR_CHANGED} from '../../core/EventNames';
import {raiseEvent} from '../../core/events';
import {isLogin} from '../../core/GlobalData';
import {openers} from '../../core/navigation';
import {openLoginPage} from '../../core/openLoginPage';
import {pickFirstKyc} from '../../core/openZixunPage';
import {NEWS, NEWS_SUBJECT, PRIVATE, TRUST} from '../../core/products/productKinds';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';

/** A product, article or topic that was found. A product's star puts it among the favourites. */
export class NewsFavItem extends ProductSearchItem {
  private isClicking = false;

  override onClickStore() {
    if (this.isClicking) {
      return;
    }
    if (!isLogin()) {
      // This must come before `isClicking` is set. The callback runs the whole method again, and
      // would return at once if the flag were already up.
      openLoginPage(this.props, () => this.onClickStore(), true);
      return;
    }
    this.isClicking = true;
    const {item, ptype = '', onOperate} = this.props;
    const {code, name, has_selected: isFavourite} = item;
    onOperate?.();
    // Runs for both adding and removing. The flag falls first, so the star can be pressed again
    // whatever the result.
    const finish = (isSucc: boolean, message: unknown, refusal?: unknown) => {
      this.isClicking = false;
      if (isSucc) {
        item.has_selected = !isFavourite;
        this.update();
        Toast.show(isFavourite ? '删除自选成功' : '添加自选成功');
        raiseEvent(MSG_STAR_CHANGED);
      } else {
        // Only a full list has its own text here; for other failures the message from the request
        // is shown.
        Toast.show(refusal === FAVOURITES_FULL ? '最多可添加50个自选' : String(message));
      }
    };
    if (isFavourite) {
      removeFavProduct(ptype, code, finish);
    } else {
      addFavProduct(ptype, code, name, finish);
    }
  }

  override onItemPress() {
    const {item, ptype = '', navigation} = this.props;
    const {navigate} = openers(navigation);
    if (ptype === NEWS) {
      pickFirstKyc(navigate, item.code, null, item.is_kyc === 'Y');
    } else if (ptype === NEWS_SUBJECT) {
      navigate('TopicZixunListPage', {subject_id: item.code});
    } else if ([PRIVATE, TRUST].includes(ptype) && !isLogin()) {
      // Only users who are signed in may see these products.
      openLoginPage(this.props, () => super.onItemPress(), true);
    } else {
      super.onItemPress();
    }
  }

  override renderRightView() {
    const {item, ptype} = this.props;
    if (ptype === NEWS) {
      // An article shows its time where a product has its star, and a topic shows nothing there.
      return <Text style={styles.time}>{item.time}</Text>;
    }
    return ptype === NEWS_SUBJECT ? null : super.renderRightView();
  }
}

const styles = StyleSheet.create({time: {marginLeft: 8, fontSize: 12, color: Colors.gray_999999}});
