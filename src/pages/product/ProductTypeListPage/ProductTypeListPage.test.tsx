/*
 * Renders the list screen against the sandbox and checks what it asks the server, how sorting and
 * filtering change that, and what it does to the comparison basket. A wrapper around the sandbox's
 * `fetch` records the questions in `asked`. `open` and `pass` let the fake time run until an
 * answer can have arrived, so assertions come after them.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {FilterType, type OnFilterTypePerform} from '../../../core/products/FilterType';
import {addContrastData, fetchContrastDataCount} from '../../../core/products/ProductContrastData';
import {
  PRODUCT_TYPE_ID_AFFIANCE,
  PRODUCT_TYPE_ID_BANK_FINANCIAL,
  PRODUCT_TYPE_ID_INSURANCE,
} from '../../../core/products/ProductTypeIds';
import type {ListedKind} from './getFirstPageConfig';
import {ProductTypeListPage} from './ProductTypeListPage';

const play = playSandbox();

type Question = {page_num: number; sort: {sort_name: string; order: string}; filter: Record<string, string[]>};
/**
 * The newest question for a first page. Questions for later pages leave it alone.
 */
let asked: Question;

beforeEach(() => {
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    // A request's body can be read only once, so a clone is read here and the sandbox gets the
    // request unread.
    const question: Question = await request.clone().json();
    asked = question.page_num === 0 ? question : asked;
    return fetch(request);
  };
});

/**
 * The async variant also lets promises settle between the timers, which the answers need.
 */
const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

const open = async (productTypeId: ListedKind) => {
  const {navigation} = playNavigation();
  render(<ProductTypeListPage navigation={navigation} productTypeId={productTypeId} />);
  await pass();
  return navigation;
};

// Each row holds the kind, the sort name, the order and the filter's groups. The issuer's group is
// among them, and for trusts the area too. All have to be sent as empty lists while nothing is
// chosen.
test.each<[ListedKind, string, string, string[]]>([
  [PRODUCT_TYPE_ID_BANK_FINANCIAL, '', '', ['产品期限', '收益类型', '币种', '风险等级', '发行银行']],
  [PRODUCT_TYPE_ID_AFFIANCE, ' ', ' ', ['产品期限', '预期最高收益率', '产品状态', '投资领域', '发行机构', '发行地区']],
  [PRODUCT_TYPE_ID_INSURANCE, '全部', 'DESC', ['保障期限', '险种类型', '缴费方式', '保险公司']],
])('the first request for products of kind %s', async (kind, sort_name, order, groups) => {
  await open(kind);
  expect(asked.sort).toEqual({sort_name, order});
  expect(asked.filter).toEqual(Object.fromEntries(groups.map((group) => [group, []])));
});

test('sorts by a column, turns it over, and shows whether it filters', async () => {
  const navigation = await open(PRODUCT_TYPE_ID_BANK_FINANCIAL);
  const orders: string[] = [];
  // A repeated press turns the order over, and a newly pressed column begins with DESC.
  for (const column of ['产品期限', '产品期限', '产品期限', '预期收益']) {
    fireEvent.press(screen.getByText(column));
    await pass();
    orders.push(`${asked.sort.sort_name} ${asked.sort.order}`);
  }
  expect(orders).toEqual(['产品期限 DESC', '产品期限 ASC', '产品期限 DESC', '预期收益 DESC']);

  // Looked up afresh on each call, as the picture changes with the filter.
  const icon = () => screen.getByLabelText('筛选').findByType('Image' as never).props.source;
  const plain = icon();
  // Stands in for the filter screen: it opens the filter, takes the parameters given to
  // `navigate`, and calls their callback with the currencies replaced.
  const filter = async (...currencies: string[]) => {
    fireEvent.press(screen.getByLabelText('筛选'));
    const [, params] = navigation.navigate.mock.lastCall as [string, Choice];
    const types = params.selectedFilterTypes.map((type) =>
      type.filterTypeId === '币种' ? new FilterType('币种', '币种', currencies) : type,
    );
    act(() => params.onFilterTypePerform(types, [], null));
    await pass();
  };
  await filter('美元');
  expect([asked.filter.币种, icon() !== plain]).toEqual([['美元'], true]);
  // This passes a new `FilterType` with an empty list, so the icon turns plain only if the filter
  // is compared by content, not by identity.
  await filter();
  expect([asked.filter.币种, icon() !== plain]).toEqual([[], false]);
});
type Choice = {selectedFilterTypes: FilterType[]; onFilterTypePerform: OnFilterTypePerform};

test('only the list of bank products begins with an empty basket', async () => {
  addContrastData({code: '1'});
  await open(PRODUCT_TYPE_ID_AFFIANCE);
  const before = fetchContrastDataCount();
  await open(PRODUCT_TYPE_ID_BANK_FINANCIAL);
  // The count is read while the bank list is still mounted, since closing it brings the old basket
  // back.
  expect([before, fetchContrastDataCount()]).toEqual([1, 0]);
});
