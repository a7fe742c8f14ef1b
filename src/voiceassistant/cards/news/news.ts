import {transformHTMLLineToRN} from '../../language/html';
import {escapeSpace} from '../../language/texts';

/** A piece of news as answers hold it. Any of it may be missing. */
export type News = {title?: unknown; summ?: unknown; date?: unknown; source?: unknown; URL?: unknown};

/** Titles and summaries come with marks, and indented. */
export const plainText = (text: unknown) => escapeSpace(transformHTMLLineToRN(String(text ?? '')));
