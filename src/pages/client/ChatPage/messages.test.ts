/*
 * Checks `timedMessages` at its limit: minute 9 is one after 8, and 13 exactly five, so only 13
 * counts.
 */
import type {ImMessage} from '../../../core/native/host.types';
import {timedMessages} from './messages';

test('a message shows its time if it came five minutes after the last one that does, not after the last message', () => {
  const messages = [0, 4, 8, 9, 13].map((minute) => ({time: String(1e12 + minute * 60_000)}) as ImMessage);
  expect([...timedMessages(messages)]).toEqual([messages[0], messages[2], messages[4]]);
});
