/*
 * Wraps the host's native speech view as a React component. Commands go down through the handle
 * that the ref receives, and events come back as plain payloads, taken out of nativeEvent.
 */
import {type ComponentRef, useImperativeHandle, useRef} from 'react';
import {codegenNativeCommands, requireNativeComponent} from 'react-native';
import type {SpeechEnd} from '../../core/native/host.types';
import type {SpeechCommand, SpeechWaveProps} from './SpeechWaveView.types';

const NativeSpeechWaveView = requireNativeComponent<any>('SpeechWaveView');
type NativeView = ComponentRef<typeof NativeSpeechWaveView>;

const commands = codegenNativeCommands<Record<SpeechCommand, (view: NativeView) => void>>({
  supportedCommands: ['show', 'close'],
});

/** A view of the host. It listens, draws what it hears, and notices when the user has stopped speaking. */
export const SpeechWaveView = ({ref, onStopSpeech, onPanelHeightChange, ...props}: SpeechWaveProps) => {
  const view = useRef<NativeView>(null);
  // The view is looked up at each call, so the handle can stay the same for good. Before mounting
  // and after unmounting the view is null and a command does nothing.
  useImperativeHandle(ref, () => ({command: (name) => view.current && commands[name](view.current)}), []);
  return (
    <NativeSpeechWaveView
      {...props}
      ref={view}
      onStopSpeech={({nativeEvent}: {nativeEvent: SpeechEnd}) => onStopSpeech(nativeEvent)}
      onPanelHeightChange={({nativeEvent}: {nativeEvent: {increaseLength: number}}) => onPanelHeightChange(nativeEvent)}
    />
  );
};
