import {AppRegistry} from 'react-native';
import {setApi} from '../../src/core/environment';
import {GestureRoot} from '../../src/tessara/GestureRoot';
import {Gallery} from './Gallery';

// The app's own servers: those of others don't know its user, and whoever is signed in there would be signed out.
setApi(1);

// Taps count here as they do in the app.
const Page = () => (
  <GestureRoot style={{flex: 1}}>
    <Gallery />
  </GestureRoot>
);

AppRegistry.registerComponent('gallery', () => Page);
AppRegistry.runApplication('gallery', {rootTag: document.getElementById('root')});
