/*
 * Lists the watched products of one kind and lets the user open, remove or add them. The base
 * class runs the list and its editing and calls the methods here for what differs: loading,
 * identifying, removing and drawing an item. Nothing in this class loads the list until the owner
 * calls `init`, so a list that isn't looked at needs no request. The owner hears of changes
 * through `refreshFinish`.
 */
import {Image, StyleSheet, View} from 'react-native';
import {WideButton} from '../../../commonView/bars/WideButton';
import {EditableListPage} from '../../../commonView/lists/EditableListPage';
import {doRemovePickList, doSelfPickList, type SelfPick, type SentimentKind} from '../../../core/api/sentiment';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {jumpH5YuqingDetailPage} from '../../../core/products/productDetails';
import {ID_ZIXUAN, PAGE_VENTARO_YUQING_GUANLI} from '../../../core/StatIds';
import type {ListRequest} from '../../../tessara/CommonListView';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';

type Props = {
  type: SentimentKind;
  title: string;
  /** Sent to the statistics when the user wants to add something. */
  addEventId: string;
  /** Called when the list was filled or emptied, and when its editing has begun or ended. */
  refreshFinish: () => void;
};

/** The products of one kind that the manager watches. */
export class SelfPickEditList extends EditableListPage<SelfPick, object, Props> {
  /**
   * The list is part of another screen and not a page of its own.
   */
  override isPage = false;

  protected words = {deleted: '已删除自选', failed: '删除自选失败'};
  private isLoaded = false;

  override getPageName() {
    return PAGE_VENTARO_YUQING_GUANLI;
  }

  /** Loads the list when it is first looked at. */
  init() {
    if (!this.isLoaded) {
      // Set before the load and not after it, so that a second call while the first answer is
      // awaited doesn't ask again.
      this.isLoaded = true;
      this.refresh();
    }
  }

  /**
   * The answer holds the whole list, so page and size are ignored. On failure `picks` is the
   * message instead of the products, which is why `isSucc` is checked before the kind is looked
   * up.
   */
  protected request: ListRequest<SelfPick> = (_page, _size, done) => {
    const {type} = this.props;
    doSelfPickList(type, (isSucc, picks) => {
      done(isSucc, isSucc ? picks[type] : []);
      if (!isSucc) {
        Toast.show(picks);
      }
    });
  };

  protected idOf({code}: SelfPick) {
    return code;
  }

  /**
   * The codes are sent as one string with a comma after each, the last one included: ["A", "B"]
   * becomes "A,B,".
   */
  protected remove(codes: string[]) {
    return doRemovePickList(this.props.type, codes.map((code) => `${code},`).join(''));
  }

  protected override changed() {
    this.props.refreshFinish();
  }

  protected open({code, name}: SelfPick) {
    this.postEvent(ID_ZIXUAN);
    jumpH5YuqingDetailPage(this.push, code, name, this.props.type);
  }

  /**
   * An arrow function, as it is handed to the button without its object. No `productType` is
   * passed, so the search shows no header with the name of the kind.
   */
  gotoAddFavPage = () => {
    const {type, title, addEventId} = this.props;
    this.postEvent(addEventId);
    this.push('SearchSentimentMorePage', {
      ptype: type,
      rightTitle: '完成',
      placeholder: `请输入${title}名称/代码`,
    });
  };

  /**
   * The empty list offers the same way to the search as `gotoAddFavPage`, so the statistics count
   * it with the same event.
   */
  protected override listSettings() {
    return {
      emptyView: (
        <View style={styles.empty}>
          <Image source={Images.noData} />
          <Text style={styles.emptyText}>您还未添加自选</Text>
          <WideButton text="添加自选" style={styles.add} onPress={this.gotoAddFavPage} />
        </View>
      ),
    };
  }

  protected renderRow({code, name}: SelfPick) {
    return (
      <View style={styles.row}>
        <Image source={Images.lifangti} />
        <Text style={styles.name} numberOfLines={1}>
          {`${code}  ${name}`}
        </Text>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: {height: 70, flexDirection: 'row', alignItems: 'center', gap: 8},
  name: {flex: 1, fontSize: 15, color: Colors.black_262626},
  empty: {alignItems: 'center', paddingTop: 72, paddingHorizontal: 30},
  emptyText: {marginTop: 12, fontSize: 14, color: Colors.gray_9FA9BA},
  add: {alignSelf: 'stretch', marginTop: 40},
});
