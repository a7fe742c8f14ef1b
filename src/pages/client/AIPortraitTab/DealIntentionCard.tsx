import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {NoDealIntentions} from '../../../commonView/people/NoIntentions';
import {type DealIntentionProduct, searchDealUsersAllProduct} from '../../../core/api/visitorProfile';
import {Colors} from '../../../core/Colors';
import type {Id} from '../../../core/ids';
import {PageView} from '../../../core/PageView';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {DealIntentionList} from './DealIntentionList';

const SHOWN = 5;

type Props = {userId?: Id};

/** The products that a visitor may buy, the likeliest first. */
export class DealIntentionCard extends PageView<{hasMore: boolean}, object, Props> {
  override isPage = false;
  override state = {hasMore: false};

  private request: ListRequest<DealIntentionProduct> = (_page, _size, done) => {
    const {userId} = this.props;
    if (!userId) {
      done(true, []);
      return;
    }
    searchDealUsersAllProduct(1, SHOWN + 1, userId, (isSucc, products) => {
      if (done(isSucc, isSucc ? products.slice(0, SHOWN) : undefined)) {
        this.setState({hasMore: isSucc && products.length > SHOWN});
      }
    });
  };

  private showAll = () => this.push('DealUserAllPage', {uId: this.props.userId});

  override render() {
    return (
      <View style={styles.card}>
        <View style={styles.top}>
          <Text style={styles.title}>成交意向</Text>
          <Text style={styles.note}>意向等级越高，说明Ta越感兴趣~</Text>
        </View>
        <CommonListView<DealIntentionProduct>
          initRefresh
          request={this.request}
          enableLoadMore={false}
          enablePullTofresh={false}
          enableFooterComponent={false}
          scrollEnabled={false}
          renderItem={({item}) => <DealIntentionList data={item} showbordes={8} navigation={this.props.navigation} />}
          emptyView={<NoDealIntentions />}
        />
        {this.state.hasMore ? (
          <TouchableOpacity style={styles.more} accessibilityRole="button" onPress={this.showAll}>
            <Text style={styles.moreText}>查看更多</Text>
          </TouchableOpacity>
        ) : null}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  card: {borderRadius: 8, overflow: 'hidden', backgroundColor: Colors.white},
  top: {
    height: 52,
    paddingHorizontal: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
  },
  title: {fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  note: {fontSize: 12, color: Colors.gray_9FA9BA},
  more: {
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_EBEBEB,
  },
  moreText: {fontSize: 14, color: Colors.blue_3377FF},
});
