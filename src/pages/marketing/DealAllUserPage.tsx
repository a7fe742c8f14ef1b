import {StyleSheet, View} from 'react-native';
import {TabbedPager} from '../../commonView/bars/TabbedPager';
import {IntentionProductCard} from '../../commonView/people/IntentionProductCard';
import {searchProductPotentialUsers, searchProductYiXiangUsers} from '../../core/api/marketing';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {MONETARY_FUND, OTHER_FUND, PRIVATE, PRIVATE_FUND, PUBLIC_FUND} from '../../core/products/productKinds';
import {
  ID_CHANPIN,
  ID_QIANZAI,
  ID_RENYUAN1,
  ID_RENYUAN2,
  ID_YIXIANG,
  PAGE_VENTARO_CHENJIAOYIXIANG_XIANGQING,
} from '../../core/StatIds';
import {onePx} from '../../tessara/ScreenMetrics';
import {IntentionUserList} from './IntentionUserList';

const TABS = [
  {title: '意向成交', eventId: ID_YIXIANG},
  {title: '潜在目标', eventId: ID_QIANZAI},
];

/** The request for potential buyers has names of its own for some kinds of products. */
const POTENTIAL_TYPES: Partial<Record<string, string>> = {
  [MONETARY_FUND]: PUBLIC_FUND,
  [OTHER_FUND]: PUBLIC_FUND,
  [PRIVATE]: PRIVATE_FUND,
};

type Params = {
  /** The product: its kind, as the servers call it, its name and its code. */
  type: string;
  name: string;
  code: string;
  /** Whether the manager has entered the product by hand. There is no page about it then. */
  custom: boolean;
  /** Whether it is a money-market fund. */
  monetary: boolean;
};

/** Everybody who may buy a product: visitors who have shown interest in it, and visitors who resemble them. */
export class DealAllUserPage extends BasePage<object, Params> {
  override pageTitle = '意向客户';

  private type = this.getParam('type', '');
  private name = this.getParam('name', '');
  private code = this.getParam('code', '');

  override getPageName() {
    return PAGE_VENTARO_CHENJIAOYIXIANG_XIANGQING;
  }

  override componentDidMount() {
    super.componentDidMount();
    this.postEvent(ID_YIXIANG);
  }

  override renderPage() {
    const {type, name, code} = this;
    const {navigation} = this.props;
    return code ? (
      <View style={styles.page}>
        <IntentionProductCard
          type={type}
          name={name}
          code={code}
          custom={this.getParam('custom', false)}
          monetary={this.getParam('monetary', false)}
          pressTitle={() => this.postEvent(ID_CHANPIN)}
          navigation={navigation}
        />
        <TabbedPager
          drawsAll
          titles={TABS.map(({title}) => title)}
          bar={{textSize: 16, selectTextSize: 17}}
          band={<View style={styles.line} />}
          onSelected={(index) => this.postEvent(TABS[index]?.eventId ?? '')}
          style={styles.lists}
        >
          {[
            <IntentionUserList
              key="deal"
              initRefresh
              showStar
              ask={(page, count, callback) => searchProductYiXiangUsers(code, page, count, callback)}
              press={() => this.postEvent(ID_RENYUAN1)}
              navigation={navigation}
            />,
            <IntentionUserList
              key="potential"
              initRefresh
              ask={(page, count, callback) =>
                searchProductPotentialUsers(code, POTENTIAL_TYPES[type] ?? type, null, page, count, callback)
              }
              press={() => this.postEvent(ID_RENYUAN2)}
              navigation={navigation}
            />,
          ]}
        </TabbedPager>
      </View>
    ) : null;
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  lists: {marginTop: 10},
  line: {height: onePx, backgroundColor: Colors.gray_EBEBEB},
});
