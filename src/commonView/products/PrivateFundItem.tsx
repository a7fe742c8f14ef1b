import {StyleSheet} from 'react-native';
import type {PrivateFund} from '../../core/api/products';
import {postEvent} from '../../core/api/statistics';
import {useOpeners} from '../../core/navigation';
import {jumpSimuFundDetail} from '../../core/products/productDetails';
import {adjustScale} from '../../tessara/ScreenMetrics';
import {ProductFigure, ProductRow} from './ProductRow';
import {changeOf} from './yieldOf';

type Props = {
  fundProduct: PrivateFund;
  /** The id of a tap in the statistics. */
  itemPressId?: string;
  pageName?: string;
  /** Handed to the fund's page. */
  callback?: () => void;
};

/** A private fund: its latest net worth, and how it changed over the period that the list shows. */
export const PrivateFundItem = ({fundProduct, itemPressId = '', pageName = '', callback}: Props) => {
  const {navigate} = useOpeners();
  const {私募代码: code, 基金名称: name, 最新净值: worth, 最新净值日期: day, 区间涨跌幅: change} = fundProduct;
  const open = () => {
    postEvent(itemPressId, pageName);
    jumpSimuFundDetail(navigate, code, name, callback);
  };
  return (
    <ProductRow name={name} height={63 * adjustScale} nameShare={0.52} style={styles.row} onPress={open}>
      <ProductFigure
        text={Number(worth) ? Number(worth).toFixed(4) : '--'}
        note={day ? `${day.slice(4, 6)}-${day.slice(6, 8)}` : '--'}
        share={0.26}
      />
      <ProductFigure {...changeOf(change)} share={0.22} />
    </ProductRow>
  );
};

const styles = StyleSheet.create({row: {paddingRight: 15 * adjustScale}});
