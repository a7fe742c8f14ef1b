import {DeviceEventEmitter} from 'react-native';
import {createHost} from '../../../sandbox/native/createHost';
import {readDevice as readPlayedDevice} from '../../../sandbox/native/readDevice';

/** Here the sandbox plays the native part. */
export const host = createHost({emit: (event, ...payload) => DeviceEventEmitter.emit(event, ...payload)});
export const readDevice = readPlayedDevice;
