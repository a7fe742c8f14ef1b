/*
 * Draws one row of the list of favourite public funds: name and code, two columns of figures, and
 * a link to what is written about the fund. `FavFundItem` chooses the fields by the kind of fund,
 * and `Column` stacks what it is given as value, change and date, leaving out what is absent. The
 * widths come from `FAV_FUND_SHARES`, which the list's headings share, so both stay in line.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import {ProductRow} from '../../../commonView/products/ProductRow';
import type {FavouriteFund} from '../../../core/api/favourites';
import {Colors} from '../../../core/Colors';
import {formartDateString} from '../../../core/texts/dates';
import {asWritten, type Figure, gainOf, isNoneOrZero} from '../../../core/texts/money';
import {Text} from '../../../tessara/Text';

/** The columns' shares of the row's width. The headings above the list use them too. */
export const FAV_FUND_SHARES = {name: 0.4, figure: 0.22, opinion: 0.16};

type Props = {
  fund: FavouriteFund;
  /**
   * Money funds show 万份收益 and 七日年化, other funds the estimated and the latest net value, each with
   * its change.
   */
  isMoneyFund: boolean;
  onPress: () => void;
  /** Called when the user wants to read what is written about the fund. */
  onPressOpinion: () => void;
};

/** A favourite public fund with its latest figures. */
export const FavFundItem = ({fund, isMoneyFund, onPress, onPressOpinion}: Props) => (
  <ProductRow name={fund.基金简称} note={fund.基金代码} nameShare={FAV_FUND_SHARES.name} onPress={onPress}>
    {isMoneyFund ? (
      <>
        <Column value={fund.万份收益 ?? '--'} date={fund.最新净值日期} />
        <Column change={fund.七日年化 ?? '--'} />
      </>
    ) : (
      <>
        <Column value={fund.估算净值} change={fund.估算净值涨幅 ?? '--'} date={fund.估算净值日期} />
        <Column value={fund.最新净值} change={fund.日涨幅 ?? '--'} date={fund.最新净值日期} />
      </>
    )}
    <Pressable style={styles.opinion} accessibilityRole="link" onPress={onPressOpinion}>
      <Text style={styles.look}>查看</Text>
    </Pressable>
  </ProductRow>
);

/**
 * An undefined `change` leaves its line out, while the '--' that the callers pass for a null
 * figure still reaches `gainOf` as a placeholder. The date loses its first five characters after
 * formatting, which turns "2024-05-17" into "05-17".
 */
const Column = ({value, change, date}: {value?: Figure; change?: Figure; date?: string | null}) => {
  // The server writes the "%" itself.
  const {text, color} = gainOf(change, {unit: ''});
  // A value that is none or zero isn't drawn. The change then stands alone and takes the larger
  // text style of the value.
  const hasValue = !isNoneOrZero(value);
  return (
    <View style={styles.column}>
      {hasValue ? (
        <Text style={styles.value} numberOfLines={1} adjustsFontSizeToFit>
          {asWritten(value, 4)}
        </Text>
      ) : null}
      {change === undefined ? null : (
        <Text style={[hasValue ? styles.change : styles.value, {color}]} numberOfLines={1} adjustsFontSizeToFit>
          {text}
        </Text>
      )}
      {date ? <Text style={styles.date}>{formartDateString(date).slice(5)}</Text> : null}
    </View>
  );
};

/**
 * The shares of a row add up to 1: 0.4 for the name, twice 0.22 for the figures and 0.16 for the
 * link.
 */
const styles = StyleSheet.create({
  column: {flex: FAV_FUND_SHARES.figure, alignItems: 'center', gap: 3},
  value: {fontSize: 14, color: Colors.black_323232},
  change: {fontSize: 12},
  date: {fontSize: 11, color: Colors.gray_999999},
  opinion: {flex: FAV_FUND_SHARES.opinion, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center'},
  look: {fontSize: 13, color: Colors.blue_3377FF},
});
