import {Pressable, StyleSheet, View} from 'react-native';
import {SearchBasePage} from '../../commonView/SearchBasePage';
import {type DiagnosisFund, queryFundZhenDanList} from '../../core/api/products';
import {Colors} from '../../core/Colors';
import {getSearchKeyText} from '../../core/getSearchKeyText';
import {jumpFundZhenDuan} from '../../core/productDetails';
import type {ListRequest} from '../../tessara';
import {DiagnoseButton} from './JijinZhenduanPage/RankingList';

const PAGE_SIZE = 20;

/** Finds funds that can be diagnosed. */
export class JijinZhenduanSearchPage extends SearchBasePage {
  override placeholder = '基金简称/代码/拼音';

  override request: ListRequest = (page, _rows, done) => {
    queryFundZhenDanList(this.searchKeyWord, page + 1, PAGE_SIZE, (isSucc, data) => {
      if (isSucc) {
        this.total = data.total;
      }
      done(isSucc, isSucc ? data.data_list : undefined);
      this.update();
    });
  };

  private diagnose = (code: string) => jumpFundZhenDuan(this.push, '非货币', code);

  override renderSearchItem({item: {fund_code, fund_name}}: {item: DiagnosisFund}) {
    const diagnose = () => this.diagnose(fund_code);
    return (
      <Pressable
        style={({pressed}) => [styles.row, pressed && styles.pressed]}
        accessibilityRole="link"
        onPress={diagnose}
      >
        <View style={styles.fund}>
          {getSearchKeyText(fund_name, this.searchKeyWord, styles.name)}
          {getSearchKeyText(fund_code, this.searchKeyWord, styles.code)}
        </View>
        <DiagnoseButton onPress={diagnose} />
      </Pressable>
    );
  }
}

const styles = StyleSheet.create({
  row: {height: 68, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', backgroundColor: Colors.white},
  pressed: {backgroundColor: Colors.white_FAFAFA},
  fund: {flex: 1, paddingRight: 16, gap: 4},
  name: {fontSize: 14, color: Colors.black_262626},
  code: {fontSize: 12, color: Colors.gray_B3B3B3},
});
