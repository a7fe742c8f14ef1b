import {DeviceEventEmitter} from 'react-native';
import {createHost} from '../../../sandbox/native/createHost';

/** Here the sandbox plays the native part. */
export const {host, readDevice} = createHost((event, payload) => DeviceEventEmitter.emit(event, payload));
