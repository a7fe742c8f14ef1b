import {useContext} from 'react';
import {unstable_TextAncestorContext as TextAncestor} from 'react-native';

const PLAIN = {fontFamily: 'sans-serif'};

/**
 * The font of a text whose style names none. Phones with bold letters draw a text without a font bolder than the framework has
 * measured it, and it loses its last letters. A text inside another one has that one's font.
 */
export const usePlainFont = (): {fontFamily?: string} | undefined => (useContext(TextAncestor) ? undefined : PLAIN);
