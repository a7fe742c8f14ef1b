/*
 * Opens the filter page with given parameters, presses options by their texts and checks what it
 * hands back on 确定. The page answers through `onFilterTypePerform`, a mock here, which gets the
 * groups, the issuers and the areas in this order. Two tables cover product kinds and earlier
 * choices, one for the groups and one for the other two values. The remaining tests look at the
 * folding, the option for all and the pickers that the search bar opens.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import type {Screens} from '../../../core/navigation';
import {FilterType, type Issuer, type OnFilterTypePerform} from '../../../core/products/FilterType';
import {deepCompare} from '../../../core/texts/json';
import {ProductFilterPage} from './ProductFilterPage';

const open = (params: Screens['ProductFilterPage']) => {
  const {navigation} = playNavigation();
  const onFilterTypePerform = jest.fn<void, Parameters<OnFilterTypePerform<Issuer>>>();
  render(
    <ProductFilterPage
      navigation={navigation}
      route={{key: 'a', name: 'ProductFilterPage', params: {onFilterTypePerform, ...params}}}
    />,
  );
  return {navigation, onFilterTypePerform};
};

/**
 * Checkboxes go before other texts. If several groups have the same option, such as 不限, the first
 * one on the page is pressed. The filter drops the empty part that " 确定" begins with when a row of
 * the table names nothing to press.
 */
const press = (names: string) => {
  for (const name of names.split(' ').filter(Boolean)) {
    const chips = screen.queryAllByRole('checkbox', {name});
    fireEvent.press(chips[0] ?? screen.getByText(name));
  }
};

/** The groups as "name: options". */
const handedBack = ({mock}: ReturnType<typeof open>['onFilterTypePerform']) => {
  // Only the first call is read. The defaults turn a call that never came into an empty result.
  // Putting the options into a string joins them with commas, as in "币种: 美元,港币".
  const [filterTypes = [], issuers, areas] = mock.calls[0] ?? [];
  return [filterTypes.map((type) => `${type.filterTypeId}: ${type.subFilterTypes}`).join('; '), issuers, areas];
};

const [BANK, PUBLIC_FUND, PRIVATE_FUND, TRUST, INSURANCE] = [0, 1, 2, 3, 4];
const dollars = new FilterType('币种', '币种', ['美元']);

// A group that was passed in with a choice comes first, and the rest keep the page's order. A
// second period replaces the first, and pressing the same one twice clears it, whereas currencies
// add up. They come out in the page's order: 港币 pressed before 美元 still gives "美元,港币". A reset
// also drops a passed group that the page doesn't know, here 别的.
test.each([
  [{productTypeId: BANK, selectedFilterTypes: [dollars]}, '', '币种: 美元; 产品期限: ; 收益类型: ; 风险等级: '],
  [{productTypeId: BANK}, '90天以内 91-180天', '产品期限: 91-180天; 收益类型: ; 币种: ; 风险等级: '],
  [{productTypeId: BANK}, '90天以内 90天以内 美元 港币', '产品期限: ; 收益类型: ; 币种: 美元,港币; 风险等级: '],
  [
    {productTypeId: BANK, selectedFilterTypes: [dollars]},
    '港币 美元 美元',
    '币种: 美元,港币; 产品期限: ; 收益类型: ; 风险等级: ',
  ],
  [{productTypeId: INSURANCE}, '万能寿险 终身', '保障期限: 终身; 险种类型: 万能寿险; 缴费方式: '],
  [{productTypeId: INSURANCE}, '终身 不限', '保障期限: ; 险种类型: ; 缴费方式: '],
  [
    {productTypeId: PUBLIC_FUND, selectedFilterTypes: [new FilterType('投资策略', '投资策略', ['股票策略'])]},
    '月前1/3',
    '投资策略: 股票策略; 基金排名: 月前1/3',
  ],
  [
    {productTypeId: BANK, selectedFilterTypes: [dollars, new FilterType('别的', '别的', ['甲'])]},
    '重置',
    '产品期限: ; 收益类型: ; 币种: ; 风险等级: ',
  ],
])('opened with %j, after %s', (params, names, filterTypes) => {
  const {onFilterTypePerform, navigation} = open(params);
  press(`${names} 确定`);
  expect(handedBack(onFilterTypePerform)[0]).toBe(filterTypes);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

// Issuers that were neither passed in nor reset come back as undefined. A reset gives an empty
// list for bank products but null for private funds. Areas are null when none is chosen. 四川
// pressed twice is off again, and 重庆 is handed back under its longer name 重庆市.
test.each([
  [{productTypeId: BANK}, '', undefined, null],
  [{productTypeId: BANK}, '重置', [], null],
  [{productTypeId: PRIVATE_FUND, selectedIssuer: []}, '重置', null, null],
  [{productTypeId: TRUST, selectedIssuer: ['北溪信托']}, '四川 重庆 四川', ['北溪信托'], ['重庆市']],
  [{productTypeId: TRUST, selectedIssuerArea: ['四川']}, '重庆', undefined, ['四川', '重庆市']],
  [{productTypeId: TRUST, selectedIssuer: ['北溪信托'], selectedIssuerArea: ['四川']}, '重置', [], null],
])('the issuers and areas of %j, after %s', (params, names, issuers, areas) => {
  const {onFilterTypePerform} = open(params);
  press(`${names} 确定`);
  expect(handedBack(onFilterTypePerform).slice(1)).toEqual([issuers, areas]);
});

// `handedBack` shows just the ids and options, so the group itself is compared here.
test('a group in which nothing is chosen equals a default one, so that the list sees no filter', () => {
  const {onFilterTypePerform} = open({productTypeId: INSURANCE});
  press('确定');
  expect(deepCompare(onFilterTypePerform.mock.calls[0]?.[0][0], new FilterType('保障期限', '保障期限', []))).toBe(true);
});

// Insurance has three groups with 不限. Pressing 年交 unticks it in one of them, which leaves two.
// Pressing 年交 again leaves that group with nothing chosen, so the number stays at two until the
// reset makes it three.
test("'不限' gives way to an option, and comes back by itself only after a reset", () => {
  open({productTypeId: INSURANCE});
  const all = () => screen.getAllByRole('checkbox', {name: '不限', checked: true}).length;
  press('年交');
  expect(all()).toBe(2);
  press('年交');
  expect(all()).toBe(2);
  press('重置');
  expect(all()).toBe(3);
});

test('a long group shows nine options, or all when a later one is chosen', () => {
  open({productTypeId: INSURANCE});
  expect([screen.queryByText('工程保险') !== null, screen.queryByText('医疗保险')]).toEqual([true, null]);
  // The reset has to fold the group again as well: 医疗保险 was visible and chosen, and is gone
  // afterwards.
  press('全部 医疗保险 重置');
  expect(screen.queryByText('医疗保险')).toBeNull();
  screen.unmount();
  // Whether the group opens expanded is decided on mounting, so this needs a new page.
  open({productTypeId: INSURANCE, selectedFilterTypes: [new FilterType('险种类型', '险种类型', ['医疗保险'])]});
  expect(screen.getByRole('checkbox', {name: '医疗保险'})).toBeChecked();
});

test("issuers come from the picker and go one by one, and the caller's list stays as it was", () => {
  const selectedIssuer = ['工商银行'];
  const {navigation, onFilterTypePerform} = open({productTypeId: BANK, selectedIssuer});
  press('搜索');
  const [route, params] = navigation.navigate.mock.calls[0];
  expect([route, params.selectedBanks]).toEqual(['SelectIssuerBankPage', selectedIssuer]);
  // The picker isn't rendered; its callback is called in its stead. The list it gives replaces the
  // earlier one, so 工商银行 is contained in it again.
  act(() => params.onIssuerBankPerform(['工商银行', '招商银行', '江州银行']));
  fireEvent.press(screen.getByLabelText('删除招商银行'));
  press('确定');
  expect(handedBack(onFilterTypePerform)[1]).toEqual(['工商银行', '江州银行']);
  // Neither the new list nor the deletion may reach into the caller's array.
  expect(selectedIssuer).toEqual(['工商银行']);
});

test('products are told apart by their codes, and chosen on a screen of their own', () => {
  const stock = {code: '600519', name: '江澜酒业'};
  const {navigation} = open({
    productTypeId: 6,
    ptype: 'stock',
    placeholder: '请输入股票名称/代码',
    selectedIssuer: [stock],
  });
  expect(screen.getByText('江澜酒业(600519)')).toBeTruthy();
  // The same button leads to FundSearchPage here, and not to SelectIssuerBankPage as it does for
  // issuers.
  press('搜索');
  expect(navigation.navigate).toHaveBeenCalledWith(
    'FundSearchPage',
    expect.objectContaining({selectedBanks: [stock], ptype: 'stock', placeholder: '请输入股票名称/代码'}),
  );
});

test('without a kind, or with one that has no filter, there is nothing to choose', () => {
  // The earlier choice is a plain string here, against its declared type. The page must still
  // open, and hand back no groups.
  const {onFilterTypePerform} = open({productTypeId: 5, selectedFilterTypes: '币种' as never});
  expect(screen.queryAllByRole('checkbox')).toEqual([]);
  press('确定');
  expect(handedBack(onFilterTypePerform)).toEqual(['', undefined, null]);
});
