/*
 * Presses each button of the risk statement and checks the stored answer, the callback and the
 * closing of the page.
 */
import {fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {keyValueMap} from '../../core/GlobalData';
import {KEY_SIMU_RISK, SIMU_RISK} from '../../core/products/riskPrompts';
import {RiskPromptPage} from './RiskPromptPage';

playSandbox();

test.each([
  ['同意', true],
  ['不同意并退出', false],
])('%s', (answer, isAgreed) => {
  // Both cases share the map, so the answer is set back before each.
  keyValueMap.set(KEY_SIMU_RISK, false);
  const {navigation} = playNavigation();
  // The expectation inside checks the order: the page must be closed before the callback runs.
  const callback = jest.fn(() => expect(navigation.goBack).toHaveBeenCalled());
  const params = {riskConfig: SIMU_RISK, callback};
  render(<RiskPromptPage navigation={navigation} route={{key: 'a', name: 'RiskPromptPage', params}} />);
  fireEvent.press(screen.getByText(answer));
  expect([keyValueMap.get(KEY_SIMU_RISK), callback.mock.calls.length]).toEqual([isAgreed, Number(isAgreed)]);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});
