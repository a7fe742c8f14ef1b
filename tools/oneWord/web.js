import {registerRootComponent} from 'expo';
import {OneWord} from './OneWord';

registerRootComponent(OneWord);
