import {DeviceEventEmitter} from 'react-native';
import type {HostEvents} from './native/host.types';

/** The payload of a host event has the type that `HostEvents` gives it. The app's own events have no types. */
export type Listener<Event extends string> = (
  ...payload: Event extends keyof HostEvents ? HostEvents[Event] : any[]
) => void;

/** Hears an event of the app or of its host. */
export const hearEvent = <Event extends string>(event: Event, listener: Listener<Event>) =>
  DeviceEventEmitter.addListener(event, listener as (payload: unknown) => void);
