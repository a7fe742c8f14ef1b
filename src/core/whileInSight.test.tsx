import {NavigationContext} from '@react-navigation/native';
import {act, render} from '@testing-library/react-native';
import {createRef, type ReactElement, type Ref} from 'react';
import {AppState, type AppStateStatus} from 'react-native';
import {playNavigation} from '../../sandbox/playNavigation';
import {BaseDialog} from '../tessara/BaseDialog';
import {CommonDialog} from '../tessara/CommonDialog';
import {LoadingModal} from '../tessara/LoadingModal';
import {whileInSight} from './whileInSight';

/** A screen that does something only while it is in sight, and what tells whether it does. */
const watch = () => {
  const played = playNavigation();
  let isGoingOn = false;
  const stop = whileInSight(played.navigation, () => {
    isGoingOn = true;
    return () => {
      isGoingOn = false;
    };
  });
  return {...played, stop, goesOn: () => isGoingOn};
};

test('what a screen does for its user ends when it is covered, closes, or the app leaves the front', () => {
  let handlers: ((state: AppStateStatus) => void)[] = [];
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, handle) => {
    handlers.push(handle as never);
    return {remove: () => (handlers = handlers.filter((one) => one !== handle))} as never;
  });
  const turn = (state: AppStateStatus) => {
    AppState.currentState = state;
    for (const handle of handlers) {
      handle(state);
    }
  };
  turn('active');
  const {goesOn, cover, uncover, stop} = watch();
  const seen = [goesOn()];
  for (const happen of [() => turn('background'), cover, () => turn('active'), uncover, stop]) {
    happen();
    seen.push(goesOn());
  }
  expect(seen).toEqual([true, false, false, false, true, false]);
});

const beneath = playNavigation();
beneath.cover();

test.each<[string, (ref: Ref<any>) => ReactElement, open: string, close: string, goesOn: boolean]>([
  ['a sheet', (ref) => <BaseDialog ref={ref} useModal contentHeight={9} />, 'show', 'hide', false],
  ['a dialog', (ref) => <CommonDialog ref={ref} />, 'show', 'close', false],
  [
    'a dialog on a screen further down',
    (ref) => (
      <NavigationContext.Provider value={beneath.navigation as never}>
        <CommonDialog ref={ref} />
      </NavigationContext.Provider>
    ),
    'show',
    'close',
    true,
  ],
  ['the overlay of a wait', (ref) => <LoadingModal ref={ref} />, 'showModal', 'hideModal', true],
])('while there is %s', (_, draw, open, close, expected) => {
  const {goesOn} = watch();
  const layer = createRef<any>();
  render(draw(layer));
  act(() => layer.current[open]());
  expect(goesOn()).toBe(expected);
  act(() => layer.current[close]());
  act(() => jest.advanceTimersByTime(1000));
  expect(goesOn()).toBe(true);
});
