import {createRef} from 'react';
import {StyleSheet} from 'react-native';
import {IntentionProductCard} from '../../../commonView/people/IntentionProductCard';
import {NoDealIntentions} from '../../../commonView/people/NoIntentions';
import {type IntentionProduct, type IntentionVisitor, searchProductDealUsers} from '../../../core/api/marketing';
import {PageView} from '../../../core/PageView';
import {visitorAfter, watchVisitors} from '../../../core/people/visitors';
import {
  ID_CHANPIN_MING,
  ID_QUANBU,
  ID_RENYUAN1,
  ID_YIXIANG,
  PAGE_VENTARO_CHENJIAOYIXIANG_MAIN,
} from '../../../core/StatIds';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {countReceived} from '../../../tessara/countReceived';
import {IntentionVisitorAvatar, VisitorSeparator} from '../IntentionVisitorAvatar';
import {IntentionAllUsersEntry} from './IntentionAllUsersEntry';

/** The same visitor may be about to buy several products. */
type Buyer = IntentionVisitor & {product_code: string};
type ProductSection = {title: string; product: IntentionProduct; data: Buyer[]};

/** The products that visitors are about to buy, each with the likeliest buyers. */
export class DealIntentionListView extends PageView {
  override isPage = false;
  private list = createRef<CommonListView<Buyer>>();

  override getPageName() {
    return PAGE_VENTARO_CHENJIAOYIXIANG_MAIN;
  }

  override componentDidMount() {
    super.componentDidMount();
    this.postEvent(ID_YIXIANG);
    this.whenGone(
      watchVisitors<ProductSection>(
        () => this.list.current,
        (section, change) => ({...section, data: section.data.map((visitor) => visitorAfter(visitor, change))}),
      ),
    );
  }

  private request: ListRequest<Buyer> = (page, size, done) =>
    searchProductDealUsers(page, size, (isSucc, products) => {
      if (!isSucc) {
        done(false);
        return;
      }
      const sections = products.map((product): ProductSection => {
        const {product_code, top_visitors} = product;
        return {title: product_code, product, data: top_visitors.map((visitor) => ({...visitor, product_code}))};
      });
      done(true, sections, countReceived(products));
    });

  override render() {
    const {navigation} = this.props;
    return (
      <CommonListView<Buyer>
        ref={this.list}
        request={this.request}
        initRefresh
        pageStart={1}
        pageSize={20}
        enablePullTofresh={false}
        useSectionList
        contentContainerStyle={styles.list}
        ItemSeparatorComponent={VisitorSeparator}
        keyExtractor={({product_code, visitor_id}) => `${product_code} ${visitor_id}`}
        renderSectionHeader={({section: {product}}: {section: ProductSection}) => (
          <IntentionProductCard
            name={product.product_name}
            code={product.product_code}
            type={product.product_type}
            monetary={product.monetary}
            custom={product.custom}
            pressTitle={() => this.postEvent(ID_CHANPIN_MING)}
            navigation={navigation}
            style={styles.product}
          />
        )}
        renderItem={({item}) => (
          <IntentionVisitorAvatar
            data={item}
            showStar
            press={() => this.postEvent(ID_RENYUAN1)}
            navigation={navigation}
          />
        )}
        renderSectionFooter={({section: {product}}: {section: ProductSection}) => (
          <IntentionAllUsersEntry
            product={product}
            pressBottom={() => this.postEvent(ID_QUANBU)}
            navigation={navigation}
          />
        )}
        emptyView={<NoDealIntentions />}
      />
    );
  }
}

const styles = StyleSheet.create({
  list: {paddingHorizontal: 12, paddingBottom: 12},
  product: {marginTop: 12, borderTopLeftRadius: 8, borderTopRightRadius: 8},
});
