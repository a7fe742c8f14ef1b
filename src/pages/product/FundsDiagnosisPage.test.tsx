/*
 * Checks which bridge events make the diagnosis page push the ranking, by calling the handler
 * directly without rendering.
 */
import {playNavigation} from '../../../sandbox/playNavigation';
import {FundsDiagnosisPage} from './FundsDiagnosisPage';

// An empty module stands in for the web view, which this test never draws.
jest.mock('../../commonView/BrowserPage/VAWebView', () => ({}));

test("a product's web page can open the ranking, with or without a kind of funds", () => {
  const {navigation} = playNavigation();
  const page = new FundsDiagnosisPage({navigation});
  page.handleOtherEvent('jumptoAnotherWiew', {url: 'DiagnosisRankPage', query: {fundType: 'bond'}});
  page.handleOtherEvent('jumptoAnotherWiew', {url: 'DiagnosisRankPage'});
  // Another target must push nothing, hence two entries below for three events.
  page.handleOtherEvent('jumptoAnotherWiew', {url: 'OtherPage'});
  const opened = navigation.dispatch.mock.calls.map(([{type, payload}]) => [type, payload.name, payload.params.typeId]);
  expect(opened).toEqual([
    ['PUSH', 'JijinZhenduanPage', 'bond'],
    ['PUSH', 'JijinZhenduanPage', undefined],
  ]);
});
