/*
 * Drives the calculator page as a user would, through one growing and shrinking portfolio. The
 * steps build on each other, so their order can't be changed.
 */
import {fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {Toast} from '../../../tessara/Toast';
import {GlodAccountCalcPage} from './GlodAccountCalcPage';

playSandbox();

test('computes a portfolio only when all fields are right, and otherwise tells the first fault', () => {
  const told = jest.spyOn(Toast, 'show').mockImplementation();
  const {navigation} = playNavigation();
  render(<GlodAccountCalcPage navigation={navigation} route={{key: 'a', name: 'GlodAccountCalcPage'}} />);
  // Field 0 is the portfolio's name. Amount and yield alternate after it: fields 1 and 2 belong to
  // the first product, 3 and 4 to the second.
  const type = (field: number, text: string) =>
    fireEvent.changeText(screen.getAllByPlaceholderText('请输入')[field] as never, text);
  const calculate = () => fireEvent.press(screen.getByText('计算总收益'));

  calculate();
  type(0, '稳健组合');
  for (const [i, figure] of ['100', '4', '300', '2'].entries()) {
    type(i + 1, figure);
  }
  // The third product is empty, so the calculation stops there, yet the figures before it are
  // already shown with two decimals.
  fireEvent.press(screen.getByText('添加产品 >'));
  calculate();
  expect(screen.getByDisplayValue('300.00')).toBeTruthy();
  // The first press adds the fourth product, the second is refused.
  fireEvent.press(screen.getByText('添加产品 >'));
  fireEvent.press(screen.getByText('添加产品 >'));
  expect(told.mock.calls.flat()).toEqual(['请输入组合名称', '请输入金额', '最多可添加4个产品']);
  expect(navigation.navigate).not.toHaveBeenCalled();

  // Deletes from the end, because the labels are numbered by position and would shift otherwise.
  fireEvent.press(screen.getByLabelText('删除产品4'));
  fireEvent.press(screen.getByLabelText('删除产品3'));
  calculate();
  expect(navigation.navigate).toHaveBeenCalledWith('CalcResultPage', {
    zuheName: '稳健组合',
    productsData: [
      {jine: '100.00', shouyilv: '4.00'},
      {jine: '300.00', shouyilv: '2.00'},
    ],
    zuheShouyi: '10.00',
    zuheShouyilv: '2.50',
  });

  fireEvent.press(screen.getByLabelText('删除产品2'));
  fireEvent.press(screen.getByLabelText('删除产品1'));
  calculate();
  expect(screen.getByText('暂无产品')).toBeTruthy();
  expect(told).toHaveBeenLastCalledWith('请至少添加2个产品');
});
