import {Component, type ReactNode} from 'react';
import {Pressable, type PressableProps, StyleSheet, TouchableOpacity, View} from 'react-native';
import type {PublicFund} from '../../core/api/products';
import {postEvent} from '../../core/api/statistics';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {type Navigation, openers} from '../../core/navigation';
import {jumpFundDetail, jumpFundZhenDuan} from '../../core/products/productDetails';
import {ID_XINXI, ID_ZHENDUAN, PAGE_VENTARO_CHANPIN_GONGMU} from '../../core/StatIds';
import {formartDateString} from '../../core/texts/dates';
import {asWritten} from '../../core/texts/money';
import {Icon} from '../../tessara/Icon';
import {adjustScale} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

/** A public fund as its lists show it, in the server's own texts. */
export class Fund {
  code: string;
  name: string;
  /** A short word such as "售"; empty when nothing is to be said. */
  status: string;
  /** yyyyMMdd */
  date: string;
  /** The net value, or a money fund's yield of ten thousand. */
  value: string;
  /** The change over the list's period, with "%". */
  increase: string;

  constructor(row: PublicFund) {
    this.code = row.基金代码;
    this.name = row.基金简称;
    this.status = row.申购状态 ?? '';
    this.date = row.最新净值日期 ?? '';
    this.value = row.单位净值 || '--';
    this.increase = row.区间涨跌幅 || '--';
  }
}

/** How the columns share the width of a row. The headings above a list share theirs in the same way. */
export const FUND_COLUMNS = {name: 140, value: 83, change: 76, right: 50} as const;

/** What the row and the headings above it have in common, so that the headings stand over their columns. */
export const fundRow = {
  paddingLeft: 15 * adjustScale,
  paddingRight: 11 * adjustScale,
  flexDirection: 'row',
  alignItems: 'center',
} as const;

export const PUBLIC_FUND_ROW_HEIGHT = 68;

const colorOf = (increase: string) => {
  if (increase === '0.00%') {
    return Colors.black_262626;
  }
  if (increase === '--') {
    return Colors.black_323232;
  }
  return increase.startsWith('-') ? Colors.green_2C9F3B : Colors.red_F95116;
};

export type PublicFundItemProps = {
  fund: Fund;
  /** "货币" or "非货币". */
  fundType: string;
  navigation?: Navigation;
};

/**
 * A public fund in a list. For lists in which the user chooses funds, a subclass changes what a tap does and the right column.
 */
export class PublicFundItem<Props extends PublicFundItemProps = PublicFundItemProps> extends Component<Props> {
  fundsDetailPress() {
    const {fund, fundType, navigation} = this.props;
    postEvent(ID_XINXI, PAGE_VENTARO_CHANPIN_GONGMU);
    jumpFundDetail(openers(navigation).navigate, fundType, fund.code, fund.name);
  }

  diagnosisPress() {
    const {fund, fundType, navigation} = this.props;
    postEvent(ID_ZHENDUAN, PAGE_VENTARO_CHANPIN_GONGMU);
    jumpFundZhenDuan(openers(navigation).navigate, fundType, fund.code);
  }

  /** What the row is to somebody who can't see it. */
  protected get role(): Pick<PressableProps, 'accessibilityRole' | 'aria-checked'> {
    return {accessibilityRole: 'link'};
  }

  override render(): ReactNode {
    const increase = asWritten(this.props.fund.increase);
    return (
      <Pressable
        style={({pressed}) => [styles.row, pressed && styles.pressed]}
        {...this.role}
        onPress={() => this.fundsDetailPress()}
      >
        {this.titleItem()}
        {this.valueItem()}
        <Text style={[styles.change, {color: colorOf(increase)}]} numberOfLines={1} adjustsFontSizeToFit>
          {increase}
        </Text>
        {this.renderRightView()}
      </Pressable>
    );
  }

  titleItem(): ReactNode {
    const {name, code} = this.props.fund;
    return (
      <View style={styles.name}>
        <Text style={styles.title} numberOfLines={2}>
          {name}
        </Text>
        <View style={styles.facts}>
          {this.statusView()}
          <Text style={styles.code}>{code}</Text>
        </View>
      </View>
    );
  }

  statusView(): ReactNode {
    const {status} = this.props.fund;
    const isOnSale = status === '售';
    return status ? (
      <View style={[styles.status, isOnSale && styles.onSale]}>
        <Text style={[styles.statusText, isOnSale && styles.onSaleText]}>{status}</Text>
      </View>
    ) : null;
  }

  valueItem(): ReactNode {
    const date = this.adjustDateFormate();
    return (
      <View style={styles.value}>
        <Text style={styles.figure} numberOfLines={1} adjustsFontSizeToFit>
          {asWritten(this.props.fund.value, 4)}
        </Text>
        {date ? <Text style={styles.date}>{date}</Text> : null}
      </View>
    );
  }

  adjustDateFormate() {
    const {date} = this.props.fund;
    return date.length === 8 ? formartDateString(date) : null;
  }

  renderRightView(): ReactNode {
    return (
      <View style={styles.right}>
        <TouchableOpacity
          style={styles.diagnosis}
          hitSlop={12}
          accessibilityRole="button"
          accessibilityLabel="诊断"
          onPress={() => this.diagnosisPress()}
        >
          <Icon source={Images.icon_zxzd} />
        </TouchableOpacity>
      </View>
    );
  }
}

const {name, value, change, right} = FUND_COLUMNS;

const styles = StyleSheet.create({
  row: {
    width: '100%',
    height: PUBLIC_FUND_ROW_HEIGHT,
    ...fundRow,
    backgroundColor: Colors.white,
  },
  pressed: {backgroundColor: Colors.white_FAFAFA},
  name: {flex: name, gap: 5},
  title: {fontSize: 14, lineHeight: 18, color: Colors.black_323232},
  facts: {flexDirection: 'row', alignItems: 'center', gap: 5},
  code: {fontSize: 12, color: Colors.gray_999999},
  status: {width: 18, height: 18, alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.red_FEE3E0},
  onSale: {backgroundColor: Colors.white_D6E8FF},
  statusText: {fontSize: 12, color: Colors.red_F73016},
  onSaleText: {color: Colors.blue_1379FF},
  value: {flex: value, alignItems: 'center', gap: 3},
  figure: {fontSize: 14, color: Colors.black_323232},
  date: {fontSize: 10, color: Colors.gray_999999},
  change: {flex: change, fontSize: 16, textAlign: 'center'},
  right: {flex: right, alignItems: 'center'},
  diagnosis: {padding: 5, borderRadius: 2 * adjustScale, backgroundColor: Colors.gray_F4F4F4},
});
