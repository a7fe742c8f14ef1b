import type {NavigationAction, Route} from '@react-navigation/native';
import {rulesOf} from './screens';

/**
 * An open screen. The stack is a row of tasks: at the bottom the user's own, which begins with the tabs, and above it one for each
 * push message that is still open. Entries of one task share `task`; the user's own have none.
 */
export type Entry = Route<string> & {
  task?: string;
  /** The user has opened it, and a message has brought it to the front. No message closes it. */
  staysOpen?: boolean;
  /** Who was signed in when the screen opened; empty for nobody. */
  userId?: string;
};

/** Puts the open screens with these keys in this order, in the places that they have now. Closes nothing. */
export type ArrangeAction = NavigationAction & {type: 'ARRANGE'; payload: {keys: string[]}};

/** Extends a stretch of the stack from the place `at`, as long as `belongs` says that an entry belongs to the one below it. */
const stretch = (entries: Entry[], at: number, belongs: (entry: Entry, below: Entry) => boolean) => {
  const isJoint = (place: number) => {
    const [below, entry] = [entries[place - 1], entries[place]];
    return below !== undefined && entry !== undefined && belongs(entry, below);
  };
  let first = at;
  while (isJoint(first)) {
    first -= 1;
  }
  let end = at + 1;
  while (isJoint(end)) {
    end += 1;
  }
  return {first, end};
};

const isSameTask = (entry: Entry, below: Entry) => entry.task === below.task;

/** The tabs have no editors: they always stay where they are. */
const isEditorOf = (entry: Entry, below: Entry) =>
  below.name !== 'Main' && isSameTask(entry, below) && Boolean(rulesOf(entry.name).isEditor);

/** The task of the entry `at`: from `first` to the one before `end`. */
export const taskAround = (entries: Entry[], at: number) => stretch(entries, at, isSameTask);

/** The form to which the entry `at` belongs, and the editors opened from it, which lie above it. */
export const formAround = (entries: Entry[], at: number) => stretch(entries, at, isEditorOf);
