import type {ImMessage} from '../../../core/native/host.types';
import {isJson} from '../../../core/texts/json';

const TIME_LINE_MS = 5 * 60_000;

/**
 * The messages that show their time above them: the first one, and each that came five minutes after the last one with a time.
 */
export const timedMessages = <Message extends Pick<ImMessage, 'time'>>(messages: Message[]) => {
  let last = 0;
  return new Set(
    messages.filter(({time}) => {
      const isTimed = Number(time) - last >= TIME_LINE_MS;
      last = isTimed ? Number(time) : last;
      return isTimed;
    }),
  );
};

const keyOf = ({sid, time, msg, ext}: ImMessage) => [sid, time, msg, ext].join('\n');

/**
 * Those of `messages` that aren't shown yet. A message that has just come in is in the phone's history too, and would appear
 * twice.
 */
export const notAmong = (shown: ImMessage[], messages: ImMessage[]) => {
  const keys = new Set(shown.map(keyOf));
  return messages.filter((message) => !keys.has(keyOf(message)));
};

/** The address of the message's picture, if it has one. */
export const pictureOf = ({ext}: Pick<ImMessage, 'ext'>): string | undefined => {
  const url = isJson(ext) ? JSON.parse(ext ?? '')?.fileUrl : undefined;
  return typeof url === 'string' && url ? url : undefined;
};
