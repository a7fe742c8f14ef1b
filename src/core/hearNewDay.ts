import {MSG_LOGIN, NEW_DAY} from './EventNames';
import {hearEvent} from './events';
import {isLogin} from './GlobalData';

/**
 * Runs `renew` on each new day, for lists that only signed-in users get. While nobody is signed in, it waits for the login: a
 * request would open the login page, which the user may have closed before. Returns a function that ends this. What is loaded
 * through `need` is renewed anyway.
 */
export const hearNewDay = (renew: (day: string) => void) => {
  let due: string | undefined;
  const look = () => {
    if (due && isLogin()) {
      const day = due;
      due = undefined;
      renew(day);
    }
  };
  const events = [
    hearEvent(NEW_DAY, (day) => {
      due = day;
      look();
    }),
    hearEvent(MSG_LOGIN, look),
  ];
  return () => {
    for (const event of events) {
      event.remove();
    }
  };
};
