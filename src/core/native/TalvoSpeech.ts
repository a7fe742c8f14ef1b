import {tellHost} from './askHost';

/** Not every host keeps this itself. */
let mayStart = true;

/** Reads a text aloud, unless nobody looks at the screen that would. */
export const startSynthesis = (text: string) => {
  if (text && mayStart) {
    tellHost('TalvoSpeech', 'startSynthesize', text);
  }
};

/** `isForGood` when the assistant is left; otherwise the next answer is read again. */
export const stopSpeaking = (isForGood: boolean) => tellHost('TalvoSpeech', 'stopSynthesize', isForGood);

export const setCanStartSynthesisFlag = (canStart: boolean) => {
  mayStart = canStart;
  tellHost('TalvoSpeech', 'setCanStartSynthesisFlag', canStart);
};

/** Whether the app may listen, told by the event "checkSpeech". */
export const checkRecordPermission = () => tellHost('TalvoSpeech', 'checkRecordPermission');
