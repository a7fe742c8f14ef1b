import {AppRegistry} from 'react-native';
import {GestureRoot} from '../../src/tessara/GestureRoot';
import {Gallery} from './Gallery';

// Taps count here as they do in the app.
const Page = () => (
  <GestureRoot style={{flex: 1}}>
    <Gallery />
  </GestureRoot>
);

AppRegistry.registerComponent('gallery', () => Page);
AppRegistry.runApplication('gallery', {rootTag: document.getElementById('root')});
