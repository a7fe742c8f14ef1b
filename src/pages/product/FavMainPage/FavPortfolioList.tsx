import {Image, Pressable, StyleSheet, TouchableOpacity, View} from 'react-native';
import type {FavouritePortfolio} from '../../../core/api/favourites';
import {Colors} from '../../../core/Colors';
import {getH5Url} from '../../../core/environment';
import {Images} from '../../../core/Images';
import {PAGE_VENTARO_ZIXUAN} from '../../../core/StatIds';
import type {UrlParams} from '../../../core/texts/buildGetUrl';
import {asWritten, numberOf} from '../../../core/texts/money';
import {Text} from '../../../tessara/Text';
import {FavProductListBase} from './FavProductListBase';

const BENCHMARKS: Record<string, string> = {1: '沪深300', 2: '上证指数'};

/** The fund portfolios that the manager has put together. They are made and shown by web pages. */
export class FavPortfolioList extends FavProductListBase<FavouritePortfolio> {
  override itemNameKey = 'portfolio_name' as const;
  override itemCodeKey = 'portfolio_code' as const;
  override emptyText = '暂无组合';
  override emptyBtnText = '添加组合';

  override get eventId() {
    return 'zuhe';
  }

  getCurrManageTitle() {
    return '组合';
  }

  getSubIndex() {
    return 0;
  }

  override gotoSearch() {
    this.openWebPage('fundcombination/edit', null, true);
  }

  private changeInfo(code: string) {
    this.openWebPage('fundcombination/edit', {code});
  }

  private goToInfo(code: string, name: string) {
    this.postEvent(`${this.eventId}.kapiandianji`, PAGE_VENTARO_ZIXUAN);
    this.openWebPage('fundcombination', {code, name});
  }

  private openWebPage(pageId: string, params: UrlParams | null, needLogin = false) {
    this.gotoPage('BrowserPage', {hideHead: true, url: getH5Url(pageId, params)}, needLogin);
  }

  override renderRow({
    portfolio_code: code,
    portfolio_name: name,
    benchmark,
    return_value: income,
  }: FavouritePortfolio) {
    return (
      <Pressable
        style={({pressed}) => [styles.row, pressed && styles.pressed]}
        accessibilityRole="link"
        onPress={() => this.goToInfo(code, name)}
      >
        <View style={styles.line}>
          <Text style={styles.name} numberOfLines={1}>
            {name}
          </Text>
          <TouchableOpacity
            style={styles.change}
            hitSlop={12}
            accessibilityRole="button"
            onPress={() => this.changeInfo(code)}
          >
            <Text style={styles.changeText}>修改资料</Text>
            <Image source={Images.blueRightIcon} style={styles.arrow} />
          </TouchableOpacity>
        </View>
        <View style={styles.line}>
          <Text style={styles.tag}>业绩基准:{BENCHMARKS[String(benchmark)]}</Text>
          <Text style={styles.tag}>现金分红</Text>
        </View>
        {Number.isNaN(numberOf(income)) ? null : (
          <Text style={styles.income}>
            {'成立以来收益(元):  '}
            <Text style={[styles.figure, {color: Number(income) < 0 ? Colors.green_2C9F3B : Colors.red_F95116}]}>
              {asWritten(income)}
            </Text>
          </Text>
        )}
      </Pressable>
    );
  }
}

const styles = StyleSheet.create({
  row: {paddingHorizontal: 15, paddingVertical: 20, gap: 12, backgroundColor: Colors.white},
  pressed: {backgroundColor: Colors.white_FAFAFA},
  line: {flexDirection: 'row', alignItems: 'center', gap: 8},
  name: {flex: 1, fontSize: 16, fontWeight: 'bold', color: Colors.black_323232},
  change: {flexDirection: 'row', alignItems: 'center'},
  changeText: {fontSize: 13, color: Colors.blue_3377FF},
  arrow: {width: 14, height: 14},
  tag: {
    paddingHorizontal: 6,
    paddingVertical: 3,
    borderRadius: 2,
    overflow: 'hidden',
    fontSize: 11,
    color: Colors.black_666F83,
    backgroundColor: '#f1f3fa',
  },
  income: {fontSize: 13, color: Colors.gray_999999},
  figure: {fontSize: 16, fontWeight: 'bold'},
});
