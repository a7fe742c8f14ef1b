import {Component, createRef} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {type DiagnosisFund, queryDiagRanking} from '../../../core/api/products';
import {postEvent} from '../../../core/api/statistics';
import {Colors} from '../../../core/Colors';
import {type Navigation, openers} from '../../../core/navigation';
import {jumpFundDetail, jumpFundZhenDuan} from '../../../core/products/productDetails';
import {ID_XIANGQING, ID_ZHENDUAN, PAGE_VENTARO_ZHENDUAN} from '../../../core/StatIds';
import {gainOf, getNonZeroStr} from '../../../core/texts/money';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {Text} from '../../../tessara/Text';
import {DiagnoseButton} from '../FundHitRow';

type Props = {
  /** The kind of funds, such as "stock". */
  type: string;
  /** Whether the best come first. */
  isDescending: boolean;
  navigation?: Navigation;
};

/** The funds of one kind by what they have yielded since they began. It loads when it is first seen. */
export class RankingList extends Component<Props> {
  private list = createRef<CommonListView<DiagnosisFund>>();

  override componentDidUpdate({isDescending}: Props) {
    if (isDescending !== this.props.isDescending) {
      this.list.current?.startAnew();
    }
  }

  /** Called when the list comes into sight. Loads the funds again if none have come so far, and none are on their way. */
  show() {
    const list = this.list.current;
    if (list?.isListEmpty() && !list.isRunning) {
      list.refresh(true);
    }
  }

  private request: ListRequest<DiagnosisFund> = (page, size, done) => {
    const {type, isDescending} = this.props;
    queryDiagRanking(type, isDescending ? 'desc' : 'asc', page, size, (isSucc, data) =>
      done(isSucc, isSucc ? data.data_list : undefined),
    );
  };

  override render() {
    return (
      <CommonListView<DiagnosisFund>
        ref={this.list}
        request={this.request}
        renderItem={({item, index}) => this.renderRow(item, index)}
        initRefresh
        pageStart={1}
        pageSize={20}
      />
    );
  }

  private renderRow({fund_code, fund_name, profit}: DiagnosisFund, index: number) {
    const {navigation} = this.props;
    // The diagnosis of a fund can open this ranking. With `navigate`, the next fund would take the place of that diagnosis.
    const {push} = openers(navigation);
    const open = () => {
      postEvent(ID_XIANGQING, PAGE_VENTARO_ZHENDUAN);
      jumpFundDetail(push, '非货币', fund_code, fund_name);
    };
    const diagnose = () => {
      postEvent(ID_ZHENDUAN, PAGE_VENTARO_ZHENDUAN);
      jumpFundZhenDuan(push, '非货币', fund_code);
    };
    const {text, color} = gainOf(getNonZeroStr(profit), {neutral: '#41485D'});
    return (
      <Pressable style={({pressed}) => [styles.row, pressed && styles.pressed]} accessibilityRole="link" onPress={open}>
        <Text style={styles.place}>{index + 1}</Text>
        <View style={styles.fund}>
          <Text style={styles.name} numberOfLines={2}>
            {fund_name}
          </Text>
          <Text style={styles.code}>{fund_code}</Text>
        </View>
        <Text style={[styles.profit, {color}]}>{text}</Text>
        <View style={styles.last}>
          <DiagnoseButton onPress={diagnose} />
        </View>
      </Pressable>
    );
  }
}

const styles = StyleSheet.create({
  row: {paddingVertical: 16, flexDirection: 'row', alignItems: 'center', backgroundColor: Colors.white},
  pressed: {backgroundColor: Colors.white_FAFAFA},
  place: {width: 38, textAlign: 'center', fontSize: 16, color: Colors.black_262626},
  fund: {flex: 2, marginRight: -38, paddingRight: 46, gap: 4},
  name: {fontSize: 14, lineHeight: 19, color: Colors.black_262626},
  code: {fontSize: 12, color: Colors.gray_B3B3B3},
  profit: {flex: 1, textAlign: 'center', fontSize: 14},
  last: {flex: 1, alignItems: 'center'},
});
