/*
 * Drives two of the forms through their visible labels and checks the object passed in as data,
 * which the forms change in place.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {newPlanningClient} from '../../../core/people/planningClient';
import {type AssetsInfo, newAsset, newIncome} from '../records/wealthInfo';
import {AssetsInfoContent} from './AssetsInfoContent';
import {IncomeInfoContent} from './IncomeInfoContent';

const remove = (name: string) => fireEvent.press(screen.getByLabelText(`删除${name}`));

test('when a house is removed, the others keep their values and their open rulers', () => {
  const data: AssetsInfo = {
    houses: [newAsset('100.00'), newAsset('200.00'), newAsset('300.00')],
    mycars: [],
    others: [],
    investableAssets: '80.00',
    debts: [],
  };
  const worth = () => data.houses.map(({amout}) => amout);
  // Labels are numbered by position, so after a removal "房产1" means the item that used to be
  // second.
  const isRulerOpen = (name: string) => screen.getByLabelText(`${name}标尺`).props.accessibilityState?.expanded;
  render(<AssetsInfoContent data={data} client={{...newPlanningClient('林佳'), client_age: 38}} isEdit />);
  fireEvent.press(screen.getByLabelText('房产2标尺'));
  expect(isRulerOpen('房产2')).toBe(true);

  remove('房产1');
  expect(worth()).toEqual(['200.00', '300.00']);
  // The open ruler has moved up with its house. With positions as keys, the result would be false
  // and true.
  expect([isRulerOpen('房产1'), isRulerOpen('房产2')]).toEqual([true, false]);

  remove('房产1');
  expect(worth()).toEqual(['300.00']);
  expect(isRulerOpen('房产1')).toBe(false);
});

// At 84 the start can't be 85, because a range needs two ages up to the last one, 85. So it falls
// back to 84.
test.each([
  [38, 39, 40],
  [84, 84, 85],
])('somebody of %d can have an income from %d to %d', (client_age, operatingStartTime, operatingEndTime) => {
  const data = newIncome();
  render(<IncomeInfoContent data={data} client={{...newPlanningClient('林佳'), client_age}} />);
  fireEvent.press(screen.getByText('经营时间'));
  act(() => jest.advanceTimersByTime(500));
  fireEvent.press(screen.getByText('确定'));
  expect(data).toMatchObject({operatingStartTime, operatingEndTime});
});
