import {AppState} from 'react-native';
import type {Navigation} from './navigation';

/**
 * For what goes on only while the user has the screen before them: listening, playing, counting messages as read. `begin` runs
 * when the screen comes into sight, and the function that it gives as soon as another screen covers it, it closes or the
 * app leaves the front. Gives what ends the watch:
 *
 *     this.whenGone(whileInSight(this.props.navigation, () => () => this.player.stop()));
 */
export const whileInSight = (navigation: Navigation | undefined, begin: () => (() => void) | undefined) => {
  let isInSight = false;
  let end: (() => void) | undefined;
  const turn = (isNow: boolean) => {
    if (isNow !== isInSight) {
      isInSight = isNow;
      if (isNow) {
        end = begin();
      } else {
        end?.();
      }
    }
  };
  const look = () => turn(AppState.currentState !== 'background' && navigation?.isFocused() !== false);
  const app = AppState.addEventListener('change', look);
  const stops = [navigation?.addListener('focus', look), navigation?.addListener('blur', look)];
  look();
  return () => {
    app.remove();
    for (const stop of stops) {
      stop?.();
    }
    turn(false);
  };
};
