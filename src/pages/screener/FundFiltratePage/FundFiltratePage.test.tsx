import {NavigationRouteContext} from '@react-navigation/native';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {FundFiltratePage} from './FundFiltratePage';

playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

test.each([
  ['that wasn’t changed stays in use', [], undefined],
  ['that was changed becomes unsaved conditions', ['大于5年'], {name: '', filtrateType: 0, plan: expect.anything()}],
])('a plan %s', async (_name, touched, result) => {
  const callback = jest.fn();
  const params = {planId: 'S1', filtrateType: 0, callback};
  const {navigation} = playNavigation();
  const route = {key: 'a', name: 'FundFiltratePage', params};
  // The views in the screen read its parameters from there.
  render(
    <NavigationRouteContext value={route}>
      <FundFiltratePage navigation={navigation} route={route} />
    </NavigationRouteContext>,
  );
  await pass();
  for (const text of [...touched, '确定']) {
    fireEvent.press(screen.getByText(text));
  }
  await pass();
  expect(callback.mock.lastCall?.[0]).toEqual(result);
  expect(navigation.goBack.mock.calls.length + navigation.dispatch.mock.calls.length).toBeGreaterThan(0);
});
