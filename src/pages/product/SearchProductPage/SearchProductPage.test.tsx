/*
 * Drives the product search against the sandbox: what a result shows before and after the search
 * key, where taps on a fund lead, and how the list pages open the search. `open` renders the page
 * and searches for "稳", so each test that uses it starts with that search done.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {PrivateFundsPage} from '../PrivateFundsPage/PrivateFundsPage';
import {XintuoPage} from '../XintuoPage';
import {SearchProductPage} from './SearchProductPage';

const play = playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

/**
 * The pattern's second half matches an empty placeholder, which the page has when its kind is
 * unknown.
 */
const search = async (word: string) => {
  fireEvent.changeText(screen.getByPlaceholderText(/产品名称|^$/), word);
  await pass();
};

const open = async (productTypeId?: number) => {
  const {navigation} = playNavigation();
  render(
    <SearchProductPage
      navigation={navigation}
      route={{key: 'a', name: 'SearchProductPage', params: {productTypeId}}}
    />,
  );
  await search('稳');
  return navigation;
};

test("names come first, and the products' figures once the search key was pressed", async () => {
  await open(0);
  const [first] = play.world().banks.filter(({name}) => name.includes('稳'));
  // A single match for the name and none for the issuer mean that the result is still a plain
  // name.
  expect([screen.queryAllByText(first?.name as string).length, screen.queryByText(first?.issuer as string)]).toEqual([
    1,
    null,
  ]);
  // The key switches the page to cards for good, so the next word is answered with cards at once.
  fireEvent(screen.getByPlaceholderText(/产品名称/), 'submitEditing');
  await search('安');
  expect(screen.getAllByText(/银行$/).length).toBeGreaterThan(0);
  expect(screen.getByText(/条结果/)).toBeTruthy();

  await search('没有这个');
  expect([screen.queryByText(/条结果/), screen.getByText(/没有找到/)]).toEqual([null, expect.anything()]);
});

test('a money fund opens on the page of money funds, and every fund can be diagnosed', async () => {
  const navigation = await open(1);
  await search('货币');
  fireEvent.press(screen.getAllByText(/货币/)[0] as never);
  fireEvent.press(screen.getAllByText('诊断')[0] as never);
  // The calls come in the order of the presses: first the fund's own page, then its diagnosis.
  const urls = navigation.navigate.mock.calls.map(([, {url}]) => url);
  expect(urls).toEqual([expect.stringContaining('/monetaryfund?'), expect.stringContaining('/funddiagnosis?')]);
});

test('opened without a kind it finds nothing, rather than products of the first kind', async () => {
  await open();
  expect(screen.getByText(/没有找到/)).toBeTruthy();
});

test.each([
  ['private funds', PrivateFundsPage, 2],
  ['trusts', XintuoPage, 3],
])(
  'whoever sees the list of %s searches it without agreeing again, even after the session has ended',
  async (_, List, productTypeId) => {
    const {navigation} = playNavigation();
    render(<List navigation={navigation} />);
    await pass();
    fireEvent.press(screen.getByLabelText('搜索'));
    await pass();
    // Comparing the complete list of calls proves that no other page was opened before the search.
    expect(navigation.navigate.mock.calls).toEqual([['SearchProductPage', {productTypeId}]]);
  },
);
