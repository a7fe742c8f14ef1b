/*
 * Runs the app in a browser. It adds a style sheet to the page and only then registers the root
 * component, so the rules already hold when the first screen is drawn.
 */
import {registerRootComponent} from 'expo';
import {Root} from './src/app/Root';

const style = document.createElement('style');
style.textContent = `
  /* The navigator takes covered screens out of the page's layout, and a list without a size forgets how far it was scrolled.
     This way they just aren't drawn, as on a phone. */
  #root [style="display: none;"]:has(> [style*=visibility]) {display: flex !important; content-visibility: hidden}
  /* A sideways swipe on a screen must not lead back to the page that the browser showed before the app. */
  html {overscroll-behavior: none}
  /* Where the font for figures is missing, a phone takes its usual one, but a browser one with serifs. */
  @font-face {
    font-family: QRKMoneyfont-Medium;
    src: local('Helvetica Neue'), local(Roboto), local(Arial), local('Liberation Sans');
  }
  @font-face {
    font-family: QRKMoneyfont-Medium;
    font-weight: bold;
    src: local('Helvetica Neue Bold'), local('Roboto Bold'), local('Arial Bold'), local('Liberation Sans Bold');
  }`;
document.head.append(style);

// There is no native host here to hand over the first props, so this wrapper passes `buildEnv`
// itself.
registerRootComponent(() => <Root buildEnv={1} />);
