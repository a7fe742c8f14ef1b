import {AppRegistry} from 'react-native';
import {OneWord} from './OneWord';

AppRegistry.registerComponent('zararudud_eruvuzo', () => OneWord);
