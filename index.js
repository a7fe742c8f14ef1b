import {AppRegistry} from 'react-native';
import {Root} from './src/app/Root';

// The name under which the native host starts the app.
AppRegistry.registerComponent('zararudud_eruvuzo', () => Root);
