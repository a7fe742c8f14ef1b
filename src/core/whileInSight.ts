import {AppState} from 'react-native';
import {isCovered, watchCovers} from '../tessara/covers';
import type {Navigation} from './navigation';

/** Gives what ends that which it begins. */
type Begin = () => (() => void) | undefined;

/** `watch` has `look` called whenever `holds` may answer something else. */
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
 * As long as nothing of the app lies over the screen. In the background that may still be so: the phone's own questions, as for its
 * microphone, send the app there.
 */
export const whileUncovered = (navigation: Navigation | undefined, begin: Begin) =>
  whileTrue(
    () => navigation?.isFocused() !== false && !isCovered(),
    (look) => [navigation?.addListener('focus', look), navigation?.addListener('blur', look), watchCovers(look)],
    begin,
  );

/**
 * For what goes on only while the user has the screen before them: listening, playing, counting messages as read. `begin` runs
 * when the screen comes into sight, and the function that it gives as soon as another screen or a window covers it, it closes or
 * the app leaves the front. The overlay of something that is awaited is no such window. Gives what ends the watch:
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
