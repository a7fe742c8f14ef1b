import {tellHost} from './askHost';

/** Reads a text aloud. */
export const startSynthesis = (text: string) => {
  if (text) {
    tellHost('TalvoSpeech', 'startSynthesize', text);
  }
};

/** `isForGood` when the assistant is left; otherwise the next answer is read again. */
export const stopSpeaking = (isForGood: boolean) => tellHost('TalvoSpeech', 'stopSynthesize', isForGood);

export const setCanStartSynthesisFlag = (canStart: boolean) =>
  tellHost('TalvoSpeech', 'setCanStartSynthesisFlag', canStart);

/** Whether the app may listen, told by the event "checkSpeech". */
export const checkRecordPermission = () => tellHost('TalvoSpeech', 'checkRecordPermission');
