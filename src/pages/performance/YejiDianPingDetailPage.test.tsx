/*
 * Checks which address the review page hands to its web view, and what it reports when it is left.
 * The web view is replaced by a stub that stores its `source` in `mockPage`, where the tests read
 * it after `open`.
 */
import {fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../sandbox/playNavigation';
import type {VAWebViewProps} from '../../commonView/BrowserPage/VAWebView.types';
import type {Screens} from '../../core/navigation';
import {YejiDianPingDetailPage} from './YejiDianPingDetailPage';

/**
 * Jest moves `jest.mock` above the imports and lets its factory use outer variables if their names
 * start with `mock`.
 */
const mockPage = {source: undefined as VAWebViewProps['source']};

jest.mock('../../commonView/BrowserPage/VAWebView', () => ({
  VAWebView: ({source}: VAWebViewProps) => {
    mockPage.source = source;
    return null;
  },
}));

const open = (params: Screens['YejiDianPingDetailPage']) => {
  const {navigation} = playNavigation();
  render(<YejiDianPingDetailPage navigation={navigation} route={{key: 'a', name: 'a', params}} />);
  return navigation;
};

// Fields that are missing don't appear in the query, while an empty `super_dept_name` stays as
// `super_dept_name=`. Without `showShare` there is no 修改 button.
test.each([
  [{review_id: 7}, 'review_id=7'],
  [{data: {review_id: 7, from: 'LSJL'}}, 'review_id=7&from=LSJL'],
  [{data: {review_id: 7, super_dept_name: '', from: 'SCDP'}}, 'review_id=7&super_dept_name=&from=SCDP'],
])('%j shows the page of the review', (params, query) => {
  open(params);
  expect(mockPage.source).toEqual({uri: expect.stringMatching(new RegExp(`performancereport\\?${query}$`))});
  expect(screen.queryByText(/修改|分享/)).toBeNull();
});

// The ways are functions because the buttons don't exist until `open` has rendered the page.
test.each([() => screen.getByText('修改'), () => screen.getByLabelText('返回')])(
  'a user who has just written the review can go back to change it',
  (way) => {
    const callBack = jest.fn();
    const {goBack} = open({data: {review_id: 7}, showShare: 1, callBack});
    fireEvent.press(way());
    expect(callBack).toHaveBeenCalledWith({backModify: true});
    expect(goBack).toHaveBeenCalled();
  },
);
