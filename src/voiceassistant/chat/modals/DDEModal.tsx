import {FlatList, StyleSheet, View} from 'react-native';
import {txtIsUndefined} from '../../../core/texts/fields';
import {convertUnit} from '../../../core/texts/money';
import {renderEmptyComponent} from '../../../tessara/renderEmptyComponent';
import {Text} from '../../../tessara/Text';
import {onePx, pxToDim} from '../../language/VALayoutUtils';
import {ModalContainer} from './ModalContainer';
import {TalvoModalTitle} from './TalvoModalTitle';

type Deal = {time: string; direction: string; dealMoney: string | number; dealCount: string; avaCost: string};

const HEADINGS = ['时间', '成交金额', '成交量', '平均成本'];
/** Amounts need more room than times and prices. */
const SHARES = [9, 11, 11, 9];
const HEIGHT = pxToDim(820);

/** The large orders of a stock: bought ones red, sold ones green. */
export const DDEModal = ({data}: {data?: Deal[]}) => (
  <ModalContainer childrenHeight={HEIGHT}>
    <TalvoModalTitle middleText="大单成交明细" />
    <Row texts={HEADINGS} colour="#999999" />
    <FlatList
      data={Array.isArray(data) ? data : []}
      keyExtractor={(_, i) => String(i)}
      ListEmptyComponent={renderEmptyComponent()}
      renderItem={({item: {time, direction, dealMoney, dealCount, avaCost}}) => (
        <Row
          texts={[time, convertUnit(dealMoney), dealCount, avaCost]}
          colour={direction === '买入' ? '#e93030' : '#009900'}
        />
      )}
    />
  </ModalContainer>
);

const Row = ({texts, colour}: {texts: (string | number | null | undefined)[]; colour: string}) => (
  <View style={styles.row}>
    {texts.map((text, i) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a column is its place.
      <Text key={i} style={[styles.cell, i > 0 && styles.figure, {flex: SHARES[i], color: colour}]} numberOfLines={1}>
        {txtIsUndefined(text)}
      </Text>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: {
    height: pxToDim(84),
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: pxToDim(32),
    borderBottomWidth: onePx,
    borderBottomColor: '#eeeeee',
  },
  cell: {fontSize: pxToDim(28)},
  figure: {textAlign: 'right'},
});
