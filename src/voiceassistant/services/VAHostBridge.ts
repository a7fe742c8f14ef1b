import {DeviceEventEmitter} from 'react-native';

/** Asks the assistant's screen to show a web page. */
export const jumpBrowser = (url: string) => DeviceEventEmitter.emit('jumpBrowser', {url});
