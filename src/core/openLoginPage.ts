import {API_LOGIN_PAGE} from './environment';
import {type Navigation, openers} from './navigation';

/**
 * Opens the login page. After a login, `callback` gets the login page's `navigation`, and can replace that page with the screen
 * that needed the login. With `loginAndClose` the login page has closed itself by then. `callback` isn't called if the user goes
 * back without a login.
 */
export const openLoginPage = (
  {navigation}: {navigation?: Navigation},
  callback?: ((navigation: Navigation) => void) | null,
  loginAndClose = false,
) => {
  openers(navigation).navigate('LoginPage', {
    url: API_LOGIN_PAGE(),
    rightButtonType: 'register',
    callback,
    loginAndClose,
  });
};
