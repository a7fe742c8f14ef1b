/*
 * Checks how a product's kind decides its label and the page that a press on its title opens, and
 * that a custom product opens none.
 */
import {fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../sandbox/playNavigation';
import {Toast} from '../../tessara/Toast';
import {IntentionProductCard} from './IntentionProductCard';

/**
 * For public_fund the monetary flag picks the page, while monetary_fund opens the monetary page
 * even with false. An undefined page means that the press must not navigate.
 */
const cases: [type: string, monetary: boolean, label: string, page: string | undefined][] = [
  ['monetary_fund', false, '基金', 'publicplacement/monetaryfund'],
  ['other_fund', false, '基金', 'publicplacement/nonmonetaryfund'],
  ['public_fund', true, '基金', 'publicplacement/monetaryfund'],
  ['public_fund', false, '基金', 'publicplacement/nonmonetaryfund'],
  ['private', false, '私募', 'privateplacement'],
  ['bank', false, '理财', 'bankdetail'],
  ['gold', false, '其他', undefined],
];

test.each(cases)('a product of the kind %s (monetary: %s) is marked %s and opens %s', (type, monetary, label, page) => {
  const {navigation} = playNavigation();
  const pressTitle = jest.fn();
  render(<IntentionProductCard name="稳健" code="1" {...{type, monetary, pressTitle, navigation}} />);
  expect(screen.getByText(label)).toBeOnTheScreen();
  fireEvent.press(screen.getByText('稳健'));
  expect(pressTitle).toHaveBeenCalledTimes(1);
  const urls = navigation.dispatch.mock.calls.map(([{payload}]) => payload.params.url);
  // Comparing the whole list also catches a second navigation. The slash and the question mark
  // keep monetaryfund from matching an address with nonmonetaryfund.
  expect(urls).toEqual(page ? [expect.stringContaining(`/${page}?`)] : []);
});

test('for a product that the institution has entered itself, a toast says that there is no page', () => {
  const {navigation} = playNavigation();
  const show = jest.spyOn(Toast, 'show');
  // The kind bank opens a page in the cases above, so here it is custom that stops the navigation.
  render(<IntentionProductCard name="稳健" code="1" type="bank" custom navigation={navigation} />);
  fireEvent.press(screen.getByText('稳健'));
  expect(show).toHaveBeenCalledWith('自定义产品暂不支持查看详情');
  expect(navigation.dispatch).not.toHaveBeenCalled();
});
