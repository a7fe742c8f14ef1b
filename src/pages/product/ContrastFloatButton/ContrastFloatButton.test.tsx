/*
 * Drives the comparison button and its panel as a user would, and checks the result by the address
 * that the comparison page is opened with. `openPanel` fills the basket and opens the panel,
 * `press` works through the texts, and the function that `openPanel` returns reads the products
 * and columns asked for.
 */
import {NavigationContext} from '@react-navigation/native';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {addContrastData, resetContrastData} from '../../../core/products/ProductContrastData';
import {ContrastFloatButton} from './ContrastFloatButton';

/**
 * Lets the slide of the items' layer finish. It relies on Jest's fake timers being on.
 */
const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

const press = async (...texts: string[]) => {
  for (const text of texts) {
    fireEvent.press(screen.getByText(text));
    await pass();
  }
};

/**
 * The basket outlives a test, so it is emptied first. The products are added after rendering, so
 * the button has to hear of them to show the right count.
 */
const openPanel = async (...codes: string[]) => {
  resetContrastData();
  const {navigation} = playNavigation();
  render(
    <NavigationContext.Provider value={navigation as never}>
      <ContrastFloatButton />
    </NavigationContext.Provider>,
  );
  act(() => {
    for (const code of codes) {
      addContrastData({code, name: `产品${code}`});
    }
  });
  fireEvent.press(screen.getByLabelText(`产品对比 ${codes.length}`));
  // Nothing is laid out under Jest, so the height is reported by hand.
  fireEvent(screen.getByText('产品对比'), 'layout', {nativeEvent: {layout: {height: 448}}});
  await pass();
  return () => {
    const [, {url}] = navigation.navigate.mock.lastCall as [string, {url: string}];
    // Without removing `#/`, the query would belong to the hash and `searchParams` would be empty.
    const query = new URL(url.replace('#/', '')).searchParams;
    return [query.get('product_codes'), query.get('show_column')];
  };
};

const ALL = 'SYLX,MJGM,TZBZ,XSQSR,XSJZR,CLR,ZZR,QGJE,ZDZJJE,XSDQ,XSQD,MBKH';

test('compares the basket by the chosen items in the order of choice, and by all items when opened again', async () => {
  const asked = await openPanel('1', '2', '3');
  // The first press takes the item out, the second puts it back at the end.
  await press('更换对比项', '收益类型', '收益类型', '对比');
  expect(asked()).toEqual(['1,2,3', `${ALL.replace('SYLX,', '')},SYLX`]);

  fireEvent.press(screen.getByLabelText('产品对比 3'));
  await press('对比');
  expect(asked()).toEqual(['1,2,3', ALL]);
});

test('removing a product from the basket chooses all items again, and a single product can’t be compared', async () => {
  const asked = await openPanel('1', '2', '3');
  await press('更换对比项', '收益类型', '返回');
  fireEvent.press(screen.getByLabelText('删除产品2'));
  await press('对比');
  expect(asked()).toEqual(['1,3', ALL]);

  // Products 1 and 3 are left; without 1 there is nothing to compare 3 with.
  fireEvent.press(screen.getByLabelText('产品对比 2'));
  fireEvent.press(screen.getByLabelText('删除产品1'));
  expect(screen.getByRole('button', {name: '对比'})).toBeDisabled();
});
