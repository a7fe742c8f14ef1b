// Shows edits at once, as in the app.
import 'expo';
import {AppRegistry} from 'react-native';
import {setApi} from '../../src/core/environment';
import {GestureRoot} from '../../src/tessara/GestureRoot';
import {Gallery} from './Gallery';

// The same servers as in the app. Others don't know the signed-in user, and would end the session.
setApi(1);

// `GestureRoot` makes a quick pair of taps count as one, as in the app.
const Page = () => (
  <GestureRoot style={{flex: 1}}>
    <Gallery />
  </GestureRoot>
);

AppRegistry.registerComponent('gallery', () => Page);
AppRegistry.runApplication('gallery', {rootTag: document.getElementById('root')});
