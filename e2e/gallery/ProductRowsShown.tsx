/*
 * Shows the rows used for bank, trust, insurance, fund and search results, together with the sort
 * cells above such lists, all with fixed data. The rows sit in the single screen of a stack
 * navigator, so components that ask for navigation find a context. The data mixes texts and
 * numbers, and English and Chinese field names, to cover the forms the rows accept.
 */
import {NavigationContainer} from '@react-navigation/native';
import {createStackNavigator} from '@react-navigation/stack';
import {ScrollView, View} from 'react-native';
import {SortCell} from '../../src/commonView/lists/SortCell';
import {BankProductItem} from '../../src/commonView/products/BankProductItem/BankProductItem';
import {InsuranceProductItem} from '../../src/commonView/products/InsuranceProductItem';
import {PrivateFundItem} from '../../src/commonView/products/PrivateFundItem';
import {ProductSearchItem} from '../../src/commonView/products/ProductSearchItem';
import {Fund, PublicFundItem} from '../../src/commonView/products/PublicFundItem';
import {TrustProductItem} from '../../src/commonView/products/TrustProductItem';
import {PRODUCT_TYPE_ID_BANK_FINANCIAL, PRODUCT_TYPE_ID_RAISED_FUNDS} from '../../src/core/products/ProductTypeIds';

/**
 * Created once at module level; a navigator made during render would be a new component type each
 * time and would remount its screen.
 */
const Stack = createStackNavigator();

/**
 * Used by three search rows. The second spreads it into a copy with has_selected false, so the
 * others keep true.
 */
const hit = {code: '005827', name: '望潮蓝筹精选混合', type: '混合型', has_selected: true};

/**
 * The sort cells cover no order, descending and ascending. In the public funds, i ties the
 * literals together: i = 1 gives code 005821, the second name, the status 停 and -0.12%. The status
 * is also the key, so the three must differ, the empty one included. Of the search rows, the first
 * matches its word in the name, the second finds 58 inside the code 005827, and the third has no
 * search word.
 */
const Rows = () => (
  <ScrollView style={{backgroundColor: '#f5f5f5'}} contentContainerStyle={{gap: 12}}>
    <View style={{height: 40, flexDirection: 'row', backgroundColor: '#ffffff'}}>
      <SortCell title="产品期限" style={{flex: 1}} onPress={() => {}} />
      <SortCell title="预期收益" order="DESC" style={{flex: 1}} onPress={() => {}} />
      <SortCell title="最新净值" order="ASC" style={{flex: 1}} onPress={() => {}} />
    </View>
    <BankProductItem
      canContrast
      bankProduct={{
        code: 'B00001',
        name: '睿盈180天美元理财第103期（高净值客户专属）',
        issuer_short_name: '江州银行',
        commission_period: '无固定期限',
        return_rate: '3.5%~4.2',
      }}
    />
    <BankProductItem bankProduct={{产品代码: 'B2', 产品名称: '安享90天', 发行机构: '望海银行', 产品期限: 90}} />
    <TrustProductItem
      fiduciary={{
        code: 'T1',
        name: '钱塘潮信托恒信128号基础设施集合资金信托计划',
        issuer_short_name: '钱塘潮信托',
        status: '募集期',
        investment_field: '基础设施',
        return_rate: 7.85,
        survival_period: 24,
      }}
    />
    <InsuranceProductItem
      insurance={{
        code: 'I1',
        name: '安屿传家宝终身寿险（分红型）',
        issuer_short_name: '安屿保险',
        second_insurance_type: '特定意外伤害保险、一般商业信用保险、年金保险',
      }}
    />
    <View>
      <PrivateFundItem
        fundProduct={{
          私募代码: 'P1',
          基金名称: '知白稳健二号私募证券投资基金',
          最新净值: '1.2',
          最新净值日期: '20261222',
          区间涨跌幅: '-3.456',
        }}
      />
      <PrivateFundItem fundProduct={{私募代码: 'P2', 基金名称: '千帆渡成长', 最新净值: 0, 区间涨跌幅: 12.3}} />
    </View>
    <View>
      {(['售', '停', ''] as const).map((status, i) => (
        <PublicFundItem
          key={status}
          fundType="非货币"
          fund={
            new Fund({
              基金代码: `00582${i}`,
              基金简称: ['望潮蓝筹精选混合型证券投资基金A', '砥远中短债债券C', '见山沪深300ETF联接'][i] ?? '',
              申购状态: status,
              最新净值日期: '20261222',
              单位净值: '1.8421',
              区间涨跌幅: ['+12.35%', '-0.12%', '0.00%'][i],
            })
          }
        />
      ))}
    </View>
    <View style={{backgroundColor: '#ffffff'}}>
      <ProductSearchItem item={hit} index={0} pageId={PRODUCT_TYPE_ID_RAISED_FUNDS} searchWord="蓝筹" showFav />
      <ProductSearchItem
        item={{...hit, has_selected: false}}
        index={1}
        pageId={PRODUCT_TYPE_ID_RAISED_FUNDS}
        searchWord="58"
        codePosition
        showFav
      />
      <ProductSearchItem item={hit} index={2} pageId={PRODUCT_TYPE_ID_BANK_FINANCIAL} />
    </View>
  </ScrollView>
);

/**
 * The stack's own header is hidden, so the rows start at the top of the screen.
 */
export const Shown = () => (
  <NavigationContainer>
    <Stack.Navigator screenOptions={{headerShown: false}}>
      <Stack.Screen name="Rows" component={Rows} />
    </Stack.Navigator>
  </NavigationContainer>
);
