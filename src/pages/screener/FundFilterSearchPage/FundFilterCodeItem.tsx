/*
 * Draws a fund's name and code beside a star that adds it to the favourites or removes it. A press
 * asks the server first, and the star turns only when the answer is a success. The result is
 * written into the row object itself, which the table owns and also changes, so no copy of the
 * favourite mark is kept here.
 */
import {Component} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {addFavProduct, FAVOURITES_FULL, removeFavProduct} from '../../../core/api/favourites';
import type {FundSearchRow} from '../../../core/api/screener';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {fundTypeOf} from '../../../core/products/productDetails';
import {Icon} from '../../../tessara/Icon';
import {onePx} from '../../../tessara/ScreenMetrics';
import {FixedColumns} from '../../../tessara/SidewaysTable';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {NAME_WIDTH} from './columns';

/** The fund at the left edge of its row, with the star that makes it a favourite. */
export class FundFilterCodeItem extends Component<{item: FundSearchRow}> {
  /**
   * True from a press until its answer. It is no state, as nothing on the screen depends on it,
   * and a second quick press sees it at once.
   */
  private isAsking = false;

  private onClickStore = () => {
    if (this.isAsking) {
      return;
    }
    this.isAsking = true;
    // The mark is read once, at the press. The answer sets its opposite, so a row that was loaded
    // again meanwhile isn't flipped twice.
    const {fund_code, fund_name, fund_type, self_choose: isFavourite} = this.props.item;
    const type = fundTypeOf(fund_type) === '货币' ? 'monetary_fund' : 'other_fund';
    // Serves both requests. The flag is cleared on failure as well, or the star would stay dead
    // after one error.
    const finish = (isSucc: boolean, message: unknown, refusal?: unknown) => {
      this.isAsking = false;
      if (isSucc) {
        // The list may have loaded again meanwhile. Then `props.item` is a new row of the same fund, and must change, too.
        this.props.item.self_choose = !isFavourite;
        // Changing a field of a prop doesn't make React draw again, so this has to be asked for.
        this.forceUpdate();
        Toast.show(isFavourite ? '删除自选成功' : '添加自选成功');
      } else {
        // A full list of favourites gets its own text; other failures show the message that came
        // with them.
        Toast.show(refusal === FAVOURITES_FULL ? '最多可添加50个自选' : String(message));
      }
    };
    if (isFavourite) {
      removeFavProduct(type, fund_code, finish);
    } else {
      addFavProduct(type, fund_code, fund_name, finish);
    }
  };

  override render() {
    const {fund_code, fund_name, self_choose} = this.props.item;
    return (
      <FixedColumns style={styles.fund}>
        <TouchableOpacity
          style={styles.star}
          accessibilityRole="button"
          accessibilityLabel={self_choose ? '删除自选' : '添加自选'}
          onPress={this.onClickStore}
        >
          <Icon source={self_choose ? Images.icon_has_fav : Images.icon_add_fav} />
        </TouchableOpacity>
        <View style={styles.text}>
          <Text style={styles.name} numberOfLines={2}>
            {fund_name}
          </Text>
          <Text style={styles.code}>{fund_code}</Text>
        </View>
      </FixedColumns>
    );
  }
}

const styles = StyleSheet.create({
  fund: {
    width: NAME_WIDTH,
    borderRightWidth: onePx,
    borderRightColor: Colors.gray_E9E9E9,
    height: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: Colors.white,
  },
  star: {width: 44, height: '100%', alignItems: 'center', justifyContent: 'center'},
  text: {flex: 1, gap: 4, paddingRight: 8},
  name: {fontSize: 13, lineHeight: 17, color: Colors.black_262626},
  code: {fontSize: 11, color: Colors.gray_9FA9BA},
});
