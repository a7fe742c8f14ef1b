import {createNavigationContainerRef, NavigationContainer} from '@react-navigation/native';
import {createStackNavigator} from '@react-navigation/stack';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {BasePage} from '../core/BasePage';
import {Boundary} from '../tessara/Boundary';
import {Text} from '../tessara/Text';
import {lazyScreen} from './lazyScreen';

class ProductPage extends BasePage<{product?: {name?: string}}> {
  override pageTitle = '产品详情';
  override state = {product: undefined as {name?: string} | undefined};

  override renderPage() {
    const {product} = this.state;
    return <Text>{product ? product.name?.slice(0, 4) : '正在加载'}</Text>;
  }
}

const Stack = createStackNavigator();
const navigator = createNavigationContainerRef<Record<string, object | undefined>>();
const report = jest.fn();
const load = jest.fn(async () => ({ProductPage}));

beforeEach(async () => {
  Boundary.report = report;
  const Product = lazyScreen('ProductPage', load);
  render(
    <NavigationContainer ref={navigator}>
      <Stack.Navigator screenOptions={{headerShown: false, animation: 'none'}}>
        <Stack.Screen name="Main">{() => <Text>首页</Text>}</Stack.Screen>
        <Stack.Screen name="ProductPage" component={Product as never} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
});

const open = () => act(async () => navigator.navigate('ProductPage', {id: 1}));

const answer = (name: unknown) => act(() => screen.UNSAFE_getByType(ProductPage).instance.setState({product: {name}}));

test('a screen that fails while drawing keeps its title, its way back and another try', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  await open();
  answer(7);
  expect(report).toHaveBeenCalledWith(expect.any(TypeError), expect.stringContaining('ProductPage'));
  screen.getByText('产品详情');
  fireEvent.press(screen.getByText(/重新试试/));
  screen.getByText('正在加载');
  answer('稳健理财一号');
  screen.getByText('稳健理财');

  answer(7);
  act(() => navigator.navigate('ProductPage', {id: 2}));
  screen.getByText('正在加载');

  answer(7);
  fireEvent.press(screen.getByRole('button', {name: '返回'}));
  expect(navigator.getCurrentRoute()?.name).toBe('Main');
});

test('a screen whose code takes long can be left, and one whose code did not arrive be asked for again', async () => {
  load.mockReturnValueOnce(new Promise(() => {}));
  await open();
  fireEvent.press(screen.getByRole('button', {name: '返回'}));
  expect(navigator.getCurrentRoute()?.name).toBe('Main');

  load.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  await open();
  await act(async () => fireEvent.press(screen.getByText(/重新试试/)));
  screen.getByText('正在加载');
});
