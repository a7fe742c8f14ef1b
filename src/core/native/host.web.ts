import {DeviceEventEmitter} from 'react-native';
import {createHost} from '../../../sandbox/native/createHost';

export {readDevice} from '../../../sandbox/native/readDevice';

/** Here the sandbox plays the native part. */
export const host = createHost({emit: (event, payload) => DeviceEventEmitter.emit(event, payload)});
