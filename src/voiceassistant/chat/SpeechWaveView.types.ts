/*
 * Derives the speech view's commands and event props from the host's types, so both
 * implementations share one contract.
 */
import type {Ref} from 'react';
import type {ViewProps} from 'react-native';
import type {HostViews} from '../../core/native/host.types';

type Wave = HostViews['SpeechWaveView'];

export type SpeechCommand = Wave['commands'];

export type SpeechWaveProps = ViewProps & {
  ref: Ref<{command(name: SpeechCommand): void}>;
} & {[Event in keyof Wave['events']]: (payload: Wave['events'][Event]) => void};
