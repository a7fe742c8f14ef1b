import {DeviceEventEmitter} from 'react-native';
import type {HostEvents} from './native/host.types';

/** The name of an event. It knows what is told with it: a client's id with `MEMOS_CHANGED`, nothing with `MSG_LOGIN`. */
export type AppEvent<Told extends unknown[] = any[]> = string & {readonly told: Told};

/** Names an event of the app. Most stand in `EventNames.ts`. */
export const appEvent = <Told extends unknown[] = []>(name: string) => name as AppEvent<Told>;

/** Names an event of the app's native part. */
export const hostEvent = <Name extends keyof HostEvents>(name: Name) => appEvent<HostEvents[Name]>(name);

/** Tells all who hear the event, at once and in the order in which they began to. */
export const raiseEvent = <Event extends AppEvent>(event: Event, ...told: Event['told']) =>
  DeviceEventEmitter.emit(event, ...told);

export type Listener<Event extends AppEvent> = (...told: Event['told']) => void;

/** For what isn't a screen. Screens hear events by their method `listen`, which ends with them. */
export const hearEvent = <Event extends AppEvent>(event: Event, listener: Listener<Event>) =>
  DeviceEventEmitter.addListener(event, listener as (...told: unknown[]) => void);
