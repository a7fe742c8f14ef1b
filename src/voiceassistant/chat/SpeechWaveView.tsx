import {type ComponentRef, useImperativeHandle, useRef} from 'react';
import {findNodeHandle, requireNativeComponent, UIManager} from 'react-native';
import type {SpeechEnd, SpeechWaveProps} from './SpeechWaveView.types';

const NativeSpeechWaveView = requireNativeComponent<any>('SpeechWaveView');

/** The host's own view listens, draws what it hears, and knows when the user has ended. */
export const SpeechWaveView = ({ref, onStopSpeech, onPanelHeightChange, ...props}: SpeechWaveProps) => {
  const view = useRef<ComponentRef<typeof NativeSpeechWaveView>>(null);
  useImperativeHandle(
    ref,
    () => ({command: (name) => UIManager.dispatchViewManagerCommand(findNodeHandle(view.current), name, [])}),
    [],
  );
  return (
    <NativeSpeechWaveView
      {...props}
      ref={view}
      onStopSpeech={({nativeEvent}: {nativeEvent: SpeechEnd}) => onStopSpeech(nativeEvent)}
      onPanelHeightChange={({nativeEvent}: {nativeEvent: {increaseLength: number}}) => onPanelHeightChange(nativeEvent)}
    />
  );
};
