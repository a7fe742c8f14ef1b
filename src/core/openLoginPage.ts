import {API_LOGIN_PAGE} from './environment';
import {type Navigation, openers} from './navigation';

/**
 * Opens the login page. After a login `callback` gets that page's own navigation, so that the page may be replaced by
 * what needed the login; with `loginAndClose` the page is closed by then. Nobody is called when the user turns back.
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
