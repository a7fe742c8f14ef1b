import {NavigationContainer} from '@react-navigation/native';
import {createStackNavigator} from '@react-navigation/stack';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {fetchContrastList, resetContrastData} from '../../../core/products/ProductContrastData';
import {BankProductItem} from './BankProductItem';

const Stack = createStackNavigator();

const Rows = () => (
  <>
    {['甲', '乙'].map((name) => (
      <BankProductItem key={name} bankProduct={{code: `${name}.OF`, name}} canContrast />
    ))}
  </>
);

const pass = (time = 500) => act(() => jest.advanceTimersByTime(time));
const hold = (name: string) => {
  fireEvent(screen.getByText(name), 'longPress');
  pass();
};

beforeEach(() => {
  resetContrastData();
  render(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="Rows" component={Rows} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  pass();
});

test('a long press offers to compare the product, and then to take it out again', () => {
  hold('甲');
  fireEvent.press(screen.getByText('添加产品对比'));
  pass();
  expect(fetchContrastList()).toEqual([expect.objectContaining({name: '甲'})]);
  expect(screen.queryByText('添加产品对比')).toBeNull();

  hold('甲');
  fireEvent.press(screen.getByText('取消对比'));
  pass();
  expect(fetchContrastList()).toEqual([]);
});

test('one offer is open at a time, and one that closes takes no more presses', () => {
  hold('甲');
  const old = screen.getByText('添加产品对比');
  fireEvent(screen.getByText('乙'), 'longPress');
  fireEvent.press(old);
  pass();
  expect(screen.getAllByText('添加产品对比')).toHaveLength(1);
  expect(fetchContrastList()).toEqual([]);
});
