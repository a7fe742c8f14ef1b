import {AppState} from 'react-native';
import {isCovered, watchCovers} from '../tessara/covers';
import type {Navigation} from './navigation';

/** Starts something, and returns the function that ends it. */
type Begin = () => (() => void) | undefined;

/**
 * Runs `begin` whenever `holds()` becomes true, and the function that `begin` returned when it becomes false. `watch` must
 * arrange that `look` is called whenever `holds()` may have changed, and return the functions that undo this. Returns a function
 * that ends everything.
 */
const whileTrue = (holds: () => boolean, watch: (look: () => void) => ((() => void) | undefined)[], begin: Begin) => {
  let isTrue = false;
  let end: (() => void) | undefined;
  const turn = (isNow: boolean) => {
    if (isNow !== isTrue) {
      isTrue = isNow;
      if (isNow) {
        end = begin();
      } else {
        end?.();
      }
    }
  };
  const look = () => turn(holds());
  const stops = watch(look);
  look();
  return () => {
    for (const stop of stops) {
      stop?.();
    }
    turn(false);
  };
};

/**
 * Like `whileInSight`, but goes on when the app is in the background. The phone's own dialogs, such as the one that asks for the
 * microphone, send the app there.
 */
export const whileUncovered = (navigation: Navigation | undefined, begin: Begin) =>
  whileTrue(
    () => navigation?.isFocused() !== false && !isCovered(),
    (look) => [navigation?.addListener('focus', look), navigation?.addListener('blur', look), watchCovers(look)],
    begin,
  );

/**
 * For what may go on only while the user sees the screen: listening, playing, counting messages as read. `begin` runs when the
 * screen comes into sight. The function that it returns runs when another screen or a dialog covers the screen, and when the app
 * goes to the background. The loading overlay doesn't count as a cover. Returns a function that ends all this; call it when the
 * screen closes:
 *
 *     this.whenGone(whileInSight(this.props.navigation, () => () => this.player.stop()));
 */
export const whileInSight = (navigation: Navigation | undefined, begin: Begin) =>
  whileUncovered(navigation, () =>
    whileTrue(
      () => AppState.currentState !== 'background',
      (look) => {
        const app = AppState.addEventListener('change', look);
        return [() => app.remove()];
      },
      begin,
    ),
  );

/**
 * Runs `giveUp` once the user has looked at the screen for `ms` milliseconds without a break. For whoever waits for a view or a web
 * page: what one of them says comes late when the app was in the background or another screen in front, and only after the timers
 * that were due meanwhile. Returns a function that ends the wait.
 */
export const waitInSight = (navigation: Navigation | undefined, giveUp: () => void, ms: number) =>
  whileInSight(navigation, () => {
    const timer = setTimeout(giveUp, ms);
    return () => clearTimeout(timer);
  });
