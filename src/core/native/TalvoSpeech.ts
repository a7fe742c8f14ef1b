import {tellHost} from './askHost';

/** Whether texts may be read aloud now. Kept here too, as some hosts have no `setCanStartSynthesisFlag`. */
let mayStart = true;

/** Reads a text aloud, but only while the assistant's screen is in front (see `setCanStartSynthesisFlag`). */
export const startSynthesis = (text: string) => {
  if (text && mayStart) {
    tellHost('TalvoSpeech', 'startSynthesize', text);
  }
};

/** `isForGood` is true when the user leaves the assistant. Otherwise the next answer is read aloud again. */
export const stopSpeaking = (isForGood: boolean) => tellHost('TalvoSpeech', 'stopSynthesize', isForGood);

export const setCanStartSynthesisFlag = (canStart: boolean) => {
  mayStart = canStart;
  tellHost('TalvoSpeech', 'setCanStartSynthesisFlag', canStart);
};

/** Whether the app may listen, told by the event "checkSpeech". */
export const checkRecordPermission = () => tellHost('TalvoSpeech', 'checkRecordPermission');
