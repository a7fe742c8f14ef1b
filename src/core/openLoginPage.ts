import {type Navigation, openers} from './navigation';

/**
 * Opens the login page. After a login, `callback` gets the login page's `navigation`, and can replace that page with the screen
 * that needed the login. With `loginAndClose` the login page is closed by then. `callback` isn't called if the user goes back
 * without a login.
 */
export const openLoginPage = (
  {navigation}: {navigation?: Navigation},
  callback?: ((navigation: Navigation) => void) | null,
  loginAndClose = false,
) => {
  openers(navigation).navigate('LoginPage', {
    // The page may be open already, for somebody who puts another screen in its place, or for nobody. So whoever wants it closed
    // closes it. If it has gone by then, nothing happens.
    callback: loginAndClose
      ? (loginPage: Navigation) => {
          loginPage.goBack();
          callback?.(loginPage);
        }
      : callback,
  });
};
