import type {
  CommonActions,
  NavigationAction,
  ParamListBase,
  Router,
  StackActionType,
  StackNavigationState,
} from '@react-navigation/native';
import {text} from '../core/api/shapes';
import {GlobalData} from '../core/GlobalData';
import {GATES} from '../core/mayOpenFromOutside';
import {hasUnsaved, isHalfDone} from '../core/openPages';
import {rulesOf} from '../core/screens';
import {type ArrangeAction, type Entry, formAround, taskAround} from '../core/stack';
import {isRecord} from '../core/texts/json';
import {personInChat, tabs} from './routes';

type State = StackNavigationState<ParamListBase> & {routes: Entry[]};
type Action = ReturnType<(typeof CommonActions)['navigate' | 'goBack' | 'setParams']> | StackActionType | ArrangeAction;
type Opening = Extract<Action, {type: 'NAVIGATE' | 'PUSH' | 'REPLACE'}>;

/**
 * How screens open and close each other. Each open screen is an entry in the stack; the last entry is the one in sight.
 *
 * The stack is a row of tasks: at the bottom the user's own, which begins with the tabs, and above it one for each push message
 * that is still open. What no screen asks for is a message, and begins a task. What a closed screen still asks for is ignored.
 *
 * Within a task:
 * - `navigate` returns to a screen of that name if one is open, to the lowest of several, and closes all above it. Its new
 *   parameters are laid over the old ones, or take their place if they name another record. If they differ, the screen is made
 *   anew, unless it follows them (`followsParams` in its route).
 * - `goBack` and `replace` close the screen that called them, even if another one covers it by now.
 * - `push` does nothing if the caller is covered by a screen of the name that it wants to open: that is a second tap, made before
 *   a slow phone has shown what the first one opened.
 *
 * Between tasks:
 * - No tap closes anything in another task.
 * - When a message comes, the screens of earlier messages close, down to the first in which something is half done.
 * - A form is open once for each record (`openOnceFor` in its route), and so is a chat. Asked for again, it comes to the front as it
 *   was left, with the editors opened from it, and joins the task of whoever asks.
 *
 * A tab closes all tasks. Whoever would lose something is asked first (`askInSight`).
 */
export const stackRouter = <Any extends NavigationAction>(
  original: Router<StackNavigationState<ParamListBase>, Any>,
): Partial<Router<StackNavigationState<ParamListBase>, Any>> => ({
  // Called when a tab changes while a screen covers the tabs. By default that would close the screen, without the question about
  // unsaved input that it can ask when an action closes it.
  getStateForRouteFocus: (state) => state,

  getStateForAction(state, anyAction, options) {
    const action = anyAction as unknown as Action;
    const next = (changed: object) =>
      original.getStateForAction(state, {...action, ...changed} as unknown as Any, options) as State | null;

    switch (action.type) {
      case 'NAVIGATE':
      case 'PUSH':
      case 'REPLACE':
        return open(state, action, () => {
          const opened = next({type: 'PUSH'})?.routes.at(-1);
          return opened && {...opened, userId: GlobalData.userInfo.userId};
        });
      case 'ARRANGE': {
        const {keys} = action.payload;
        const arranged = keys.flatMap((key) => state.routes.find((entry) => entry.key === key) ?? []);
        const routes = state.routes.map((entry) => (keys.includes(entry.key) ? (arranged.shift() ?? entry) : entry));
        return {...state, routes};
      }
      case 'SET_PARAMS': {
        const told = next({});
        return told && show(told, withoutTwin(told.routes, anyAction.source));
      }
      case 'GO_BACK':
      case 'POP': {
        const source = state.routes.find((entry) => isFrom(entry, action.source))?.key;
        // If the screen isn't in the stack any more, it is closing already. Another step back would close the one below it, too.
        const left = !action.source ? next({}) : source ? next({source, target: state.key}) : state;
        return left && show(state, left.routes);
      }
      default:
        return next({});
    }
  },
});

/** `create` makes the entry of a new screen, if there is such a screen. */
const open = (state: State, action: Opening, create: () => Entry | undefined): State | null => {
  const {routes} = state;
  const asking = routes.findIndex((entry) => isFrom(entry, action.source));
  if (action.source && asking < 0) {
    return state;
  }
  const {name, params} = action.payload as {name: string; params?: object};
  const tab = tabIn(name, params);
  const main = routes.find(isMain);
  if (main && (tab || name === 'Main')) {
    return show(state, [{...main, params: tab ?? main.params}]);
  }
  const opened = create();
  if (!opened) {
    return null;
  }
  return asking < 0
    ? show(state, receive(routes, opened))
    : show(state, openFrom(routes, asking, action.type, opened), action.type === 'REPLACE' ? undefined : opened.key);
};

/** A push message opens a screen. */
const receive = (routes: Entry[], opened: Entry) => {
  const at = routes.findIndex((entry) => isSameWork(entry, opened));
  if (at >= 0) {
    const {left, work} = takeOut(routes, at, opened, opened.key);
    return [...withoutMessages(left), ...work];
  }
  return [...withoutMessages(routes), {...opened, task: opened.key}];
};

/**
 * A chat learns only from the servers who its person is. By then another chat with the same person may be open. Of the two, the one
 * in which something is half done takes the upper place, and the other closes.
 */
const withoutTwin = (routes: Entry[], source?: string) => {
  const told = routes.find(({key}) => key === source);
  const twins = routes.filter((entry) => told && (entry === told || isSameRecord(entry, told)));
  const [lower, upper] = twins;
  if (!lower || !upper || twins.every(({key}) => isHalfDone(key))) {
    return routes;
  }
  const stays = isHalfDone(lower.key) ? lower : upper;
  return routes.filter((entry) => entry !== lower).map((entry) => (entry === upper ? stays : entry));
};

/** Closes the screens of earlier messages: in each task from the top down to the first screen in which something is half done. */
const withoutMessages = (routes: Entry[]) =>
  routes.filter(
    ({task, staysOpen}, place) =>
      !task || staysOpen || routes.slice(place).some((entry) => entry.task === task && isHalfDone(entry.key)),
  );

/** The open screen at the place `asking` opens another one. */
const openFrom = (routes: Entry[], asking: number, type: Opening['type'], opened: Entry): Entry[] => {
  const {first, end} = taskAround(routes, asking);
  const asker = routes[asking] as Entry;
  // The tabs are never replaced.
  const isReplaced = (entry: Entry) => type === 'REPLACE' && entry === asker && !isMain(entry);
  /** Closes what lies above the entry `at` in this task. */
  const returnTo = (at: number, entry = routes[at] as Entry) => [...routes.slice(0, at), entry, ...routes.slice(end)];

  const same = routes.findIndex(
    (entry) => isSameWork(entry, opened) && (entry !== asker || isSameRecord(entry, opened)),
  );
  if (same >= asking) {
    return routes
      .map((entry, at) => (at === same && at > asking ? toldToBoth(entry, opened) : entry))
      .filter((entry) => entry === routes[same] || !isReplaced(entry));
  }
  if (same >= 0 && asking < formAround(routes, same).end) {
    // An editor asks for its own form. It closes, so its callbacks have nobody to tell.
    return returnTo(same);
  }
  if (same >= 0) {
    const {left, work} = takeOut(routes, same, opened, asker.task);
    const above = left.indexOf(asker) + end - asking;
    return [...left.slice(0, above), ...work, ...left.slice(above)].filter((entry) => !isReplaced(entry));
  }

  const known = routes.findIndex(({name}, at) => at >= first && at < end && name === opened.name);
  if (type === 'NAVIGATE' && known >= 0 && !isOpenOnce(opened)) {
    return returnTo(known, withParams(routes[known] as Entry, opened, asker));
  }
  const entry = {...opened, task: asker.task};
  if (isReplaced(asker)) {
    return [...routes.slice(0, asking), entry, ...routes.slice(asking + 1)];
  }
  const isSecondTap = asking < end - 1 && routes[end - 1]?.name === opened.name;
  return isSecondTap ? routes : [...routes.slice(0, end), entry, ...routes.slice(end)];
};

/**
 * The open `entry` with the parameters of `opened` laid over its own. If these name another record, nothing that the screen knew of
 * the old one stays. With another key, the screen is made anew.
 *
 * One that follows its parameters would do so without a question about unsaved input, such as a comment below an article. So it is
 * made anew as well if it has any, unless it leads on to another record by itself.
 */
const withParams = (entry: Entry, opened: Entry, asker: Entry): Entry => {
  const {params, ...anew} = opened;
  if (!params) {
    return entry;
  }
  const known = Object.fromEntries(shownBy(entry));
  const isOther = shownBy(opened).some(([name, value]) => namesRecord(name, value) && !isEqual(value, known[name]));
  const kept = Object.entries(entry.params ?? {}).filter((param) => !isOther || !isFact(param));
  const told = {...entry, params: {...Object.fromEntries(kept), ...params}};
  const isSame = isEqual(known, Object.fromEntries(shownBy(told)));
  const follows = rulesOf(entry.name).followsParams && (entry === asker || !hasUnsaved(entry.key));
  return isSame || follows ? told : {...told, ...anew};
};

/**
 * Takes the open screen for a record out of the stack, with the editors opened from it, for the `task` of whoever asks. They also say
 * where it leads when it closes.
 */
const takeOut = (routes: Entry[], at: number, opened: Entry, task?: string) => {
  const {end} = formAround(routes, at);
  const [form, ...editors] = routes.slice(at, end) as [Entry, ...Entry[]];
  const {gobackToFirstPage} = (opened.params ?? {}) as {gobackToFirstPage?: boolean};
  const asked = {...form, params: {...form.params, gobackToFirstPage}};
  const work = [toldToBoth(asked, opened), ...editors].map((entry) => ({
    ...entry,
    task,
    staysOpen: entry.staysOpen || !entry.task,
  }));
  return {left: [...routes.slice(0, at), ...routes.slice(end)], work};
};

/**
 * The state with these entries. If two screens that show the same have come to lie right above each other, one of them closes. Only a
 * tap may open the same screen again, with the key `pushed`.
 */
const show = (state: State, routes: Entry[], pushed?: string): State => {
  const shown: Entry[] = [];
  for (const entry of routes) {
    const below = shown.at(-1);
    const before = state.routes.findIndex(({key}) => key === entry.key);
    const isNewNeighbour = entry.key !== pushed && state.routes[before - 1]?.key !== below?.key;
    if (below && isNewNeighbour && showsSame(entry, below)) {
      shown.splice(-1, 1, ...withoutRepeat(below, entry, before >= 0, entry === routes.at(-1)));
    } else {
      shown.push(entry);
    }
  }
  return {...state, index: shown.length - 1, routes: shown};
};

/** What stays of two neighbours that show the same: the newer one, as it may show newer data, but never without what is half done. */
const withoutRepeat = (below: Entry, entry: Entry, wasOpen: boolean, isInFront: boolean): Entry[] => {
  if (wasOpen && shownBy(entry).length < shownBy(below).length) {
    // The newer was opened with less than the older knows, so it shows less.
    return isInFront && !isHalfDone(entry.key) ? [below] : [below, entry];
  }
  if (isHalfDone(below.key)) {
    return wasOpen ? [below, entry] : [below];
  }
  return [{...entry, task: below.task, params: {...below.params, ...entry.params}}];
};

/**
 * The tab that is asked for: by its own name, or as the `screen` of "Main". All other parameters for "Main" are dropped. A push
 * message could send a `state` there, for which the navigator would build all tabs anew.
 */
const tabIn = (name: string, params: object = {}) => {
  const asked: {screen?: unknown; params?: object} = name === 'Main' ? params : {screen: name, params};
  const isTab = Object.keys(tabs).includes(asked.screen as string);
  return isTab ? {screen: asked.screen, params: asked.params} : undefined;
};

const isMain = ({name}: Entry) => name === 'Main';

/**
 * Whether `source`, the key of the screen that asks, is the entry's, or that of a tab. The stack doesn't know the tabs' keys until
 * one of them has changed, but a key begins with its screen's name.
 */
const isFrom = (entry: Entry, source = '') =>
  entry.key === source || (isMain(entry) && Object.keys(tabs).some((tab) => source.startsWith(`${tab}-`)));

const isOpenOnce = ({name}: Entry) => name === 'ChatPage' || rulesOf(name).openOnceFor !== undefined;

const idsOf = ({name, params = {}}: Entry) => (rulesOf(name).openOnceFor?.(params) ?? []).map((id) => text(id));

const isSameRecord = (entry: Entry, other: Entry) => {
  if (entry.name !== other.name) {
    return false;
  }
  if (entry.name === 'ChatPage') {
    const [ids = [], its = []] = [entry, other].map(({params = {}}) => personInChat(params).map((id) => text(id)));
    const known = ids.findIndex((id, at) => id && its[at]);
    return known >= 0 && ids[known] === its[known];
  }
  const [ids, its] = [idsOf(entry), idsOf(other)];
  // A new record has no id yet.
  return ids.length > 0 && ids.every((id, at) => id && id === its[at]);
};

/** Whether the open `entry` comes up again when `opened` is asked for. An editor doesn't: it belongs to whoever opened it. */
const isSameWork = (entry: Entry, opened: Entry) =>
  isSameRecord(entry, opened) || (!rulesOf(opened.name).isEditor && showsSame(entry, opened) && hasUnsaved(entry.key));

/** Parameters that tell how a screen was opened, not what it shows. */
const HOW_OPENED = [...GATES, 'fromNotification', 'gobackToFirstPage'];

const isFact = ([name, value]: [string, unknown]) => !HOW_OPENED.includes(name) && typeof value !== 'function';

/** The parameters that tell what a screen shows. What is missing or empty tells nothing. */
const shownBy = ({params = {}}: Entry) =>
  Object.entries(params).filter((param) => isFact(param) && (param[1] ?? '') !== '');

/**
 * Whether a parameter tells which records a screen is about: by an id, a code, an address or a place among others, or as the records
 * themselves.
 */
const namesRecord = (name: string, value: unknown) =>
  /(id|code|seq|url|pageIndex)$/i.test(name) || [value].flat().some(isRecord);

/**
 * Whether two entries show the same. A message often names only the id of what it is about, and a screen also what it knows of it,
 * such as a name. So all that the one names must be the same for the other.
 */
const showsSame = (entry: Entry, other: Entry) => {
  const [less = [], more = []] = [shownBy(entry), shownBy(other)].sort((a, b) => a.length - b.length);
  const known: Record<string, unknown> = Object.fromEntries(more);
  const isPart = less.every(([name, value]) => isEqual(value, known[name]));
  return entry.name === other.name && isPart && (less.length > 0 || more.length === 0);
};

/** A value as text. A fund's code loses the ".OF" that only some servers add. */
const plainText = (value: unknown) => text(value)?.replace(/\.OF$/, '');

/** Compares as the servers mean it: 1 is "1", and "018538.OF" is "018538". */
const isEqual = (one: unknown, other: unknown): boolean => {
  if (one === other) {
    return true;
  }
  if (isRecord(one) && isRecord(other)) {
    return [...new Set([...Object.keys(one), ...Object.keys(other)])].every((name) => isEqual(one[name], other[name]));
  }
  return text(one) !== undefined && plainText(one) === plainText(other);
};

/**
 * An open entry that is opened again, by a screen that stays open as well as the first one. A callback that both have passed calls
 * both, so that each hears the result. All other parameters stay those of the first.
 */
const toldToBoth = (entry: Entry, {params: second = {}}: Entry): Entry => {
  const both: Record<string, unknown> = {...entry.params};
  for (const [name, hear] of Object.entries(second)) {
    const old = both[name];
    if (typeof hear === 'function') {
      both[name] = (...news: unknown[]) => {
        if (typeof old === 'function') {
          old(...news);
        }
        hear(...news);
      };
    }
  }
  return {...entry, params: both};
};
