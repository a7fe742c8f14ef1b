import {Clipboard} from 'react-native';

/** Puts a text on the clipboard. */
export const copyText = (text: string) => Clipboard.setString(text);
