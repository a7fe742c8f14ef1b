import type {Ref} from 'react';
import type {ViewProps} from 'react-native';

/** How a recording ended: with a text, which is empty when nobody spoke, or with an error. `type` 0 of a text: by a tap. */
export type SpeechEnd = {result?: 'error'; type?: number; content?: string};

/** "show" begins to listen, "close" ends it for good. */
export type SpeechCommand = 'show' | 'close';

export type SpeechWaveProps = ViewProps & {
  ref: Ref<{command(name: SpeechCommand): void}>;
  onStopSpeech: (end: SpeechEnd) => void;
  /** By how much the view wants to be higher, in physical pixels. */
  onPanelHeightChange: (change: {increaseLength: number}) => void;
};
