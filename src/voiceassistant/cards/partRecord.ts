import {parseStored} from '../../core/StorageUtils';
import {isRecord, recordsOf} from '../../core/texts/json';
import type {SubBubble} from '../conversation/readAnswer';

/** What was read from each part. So a text is parsed only once, however often its part is drawn. */
const read = new WeakMap<SubBubble, unknown>();

const valueIn = (part?: SubBubble) => {
  if (part && !read.has(part)) {
    const {content} = part.content;
    read.set(part, typeof content === 'string' ? parseStored(content) : content);
  }
  return part && read.get(part);
};

/** The record that a part of an answer holds as a text. Undefined if the text holds anything else, such as a list. */
export const recordIn = (part?: SubBubble): Record<string, any> | undefined => {
  const record = valueIn(part);
  return isRecord(record) && !Array.isArray(record) ? record : undefined;
};

/** The records of a part that holds a list. */
export const recordsIn = (part?: SubBubble): Record<string, any>[] => recordsOf(valueIn(part));
