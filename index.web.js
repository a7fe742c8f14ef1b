import {registerRootComponent} from 'expo';
import {Root} from './src/app/Root';

// The navigator takes covered screens out of the page's layout, and a list without a size forgets how far it was scrolled.
// This way they just aren't drawn, as on a phone.
const style = document.createElement('style');
style.textContent =
  '#root [style="display: none;"]:has(> [style*=visibility]) {display: flex !important; content-visibility: hidden}';
document.head.append(style);

registerRootComponent(() => <Root buildEnv={1} />);
