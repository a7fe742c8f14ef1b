import {AppState} from 'react-native';
import {NEW_DAY} from './EventNames';
import {raiseEvent} from './events';
import {getCurrentDate} from './texts/dates';

const untilMidnight = () => {
  const midnight = new Date();
  midnight.setHours(24, 0, 0, 0);
  return midnight.getTime() - Date.now();
};

/**
 * Tells every screen that another day has begun: at midnight, or when the user comes back to the app on a later day. Returns a
 * function that stops this.
 */
export const watchDay = () => {
  let day = getCurrentDate();
  let midnight: ReturnType<typeof setTimeout>;
  const look = () => {
    clearTimeout(midnight);
    midnight = setTimeout(look, untilMidnight());
    const today = getCurrentDate();
    if (today !== day) {
      day = today;
      raiseEvent(NEW_DAY, today);
    }
  };
  look();
  // In the background the timer stops, so that screens load nothing while nobody sees them.
  const app = AppState.addEventListener('change', (state) => (state === 'active' ? look() : clearTimeout(midnight)));
  return () => {
    clearTimeout(midnight);
    app.remove();
  };
};
