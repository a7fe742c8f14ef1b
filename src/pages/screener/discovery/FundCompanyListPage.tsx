import {Image, StyleSheet, TouchableOpacity} from 'react-native';
import {RightViewTextButton} from '../../../commonView/bars/HeaderRightView';
import {SearchBasePage} from '../../../commonView/search/SearchBasePage';
import {searchIssuer} from '../../../core/api/products';
import {list, text} from '../../../core/api/shapes';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {deepCompare} from '../../../core/texts/json';
import type {CommonListViewProps, ListRequest} from '../../../tessara/CommonListView';
import {renderSearchEmptyComponent} from '../../../tessara/renderEmptyComponent';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

type Params = {
  /** The names that are chosen so far. */
  companyList: string[];
  callback: (companyList: string[]) => void;
};

/** Where fund companies are chosen. Only "确定" hands them back. */
export class FundCompanyListPage extends SearchBasePage<{name: string}, Params> {
  override pageTitle = '基金公司';
  override placeholder = '搜索';
  override rightTitle = '';
  override autoFocus = false;
  override listsAll = true;
  override asksOnWayBack = false;

  private chosen = list(text)(this.getParam('companyList')) ?? [];
  private opened = this.chosen;

  override hasUnsaved() {
    return !deepCompare(this.chosen, this.opened);
  }

  override request: ListRequest<{name: string}> = (page, size, done) =>
    searchIssuer('公募基金', size * page, size, this.searchedWord, done);

  private confirm = () => {
    this.callback(this.chosen);
    this.closePage();
  };

  override renderRightView() {
    return <RightViewTextButton buttonText="确定" onButtonPress={this.confirm} />;
  }

  override listSettings(): Partial<CommonListViewProps<{name: string}>> {
    return {
      initRefresh: true,
      pageSize: 20,
      separatorHeight: 0,
      ListHeaderComponent: <Text style={styles.heading}>所有基金公司</Text>,
      emptyView: this.searchedWord ? renderSearchEmptyComponent(this.searchedWord, '基金公司') : undefined,
      emptyMsg: '暂无相关内容',
    };
  }

  override renderSearchItem({item: {name}}: {item: {name: string}}) {
    const isChosen = this.chosen.includes(name);
    return (
      <TouchableOpacity
        style={styles.row}
        accessibilityRole="checkbox"
        aria-checked={isChosen}
        onPress={() => {
          this.chosen = isChosen ? this.chosen.filter((one) => one !== name) : [...this.chosen, name];
          this.update();
        }}
      >
        <Text style={styles.name}>{name}</Text>
        <Image source={isChosen ? Images.icon_kong_blue : Images.zixuan_del_uncheck} />
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  heading: {padding: 8, paddingLeft: 16, fontSize: 12, color: Colors.gray_999999, backgroundColor: Colors.gray_F5F5F7},
  row: {
    height: 48,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EFEFEF,
  },
  name: {flex: 1, fontSize: 15, color: Colors.black_262626},
});
