/*
 * Reads texts aloud with the browser's speech synthesis, and reports with "checkSpeech" whether
 * the microphone may be used.
 */
import type {Host} from '../../src/core/native/host.types';
import type {Surroundings} from './createHost';
import {isPage} from './page';

/** Why the app may not listen: the microphone is refused, or there is none. */
const REFUSED = 0;

const mayListen = async () => {
  // Opening the microphone is what makes the browser ask the user. The tracks are stopped at once,
  // or it would stay in use.
  const microphone = await navigator.mediaDevices.getUserMedia({audio: true});
  for (const track of microphone.getTracks()) {
    track.stop();
  }
};

export const createTalvoSpeech = ({emit}: Surroundings): Host['TalvoSpeech'] => ({
  startSynthesize: (text) => {
    if (isPage) {
      const speech = new SpeechSynthesisUtterance(text);
      speech.lang = 'zh-CN';
      // `speak` only queues a text, so the current one is cancelled first.
      speechSynthesis.cancel();
      speechSynthesis.speak(speech);
    }
  },
  stopSynthesize: () => {
    if (isPage) {
      speechSynthesis.cancel();
    }
  },
  checkRecordPermission: async () => {
    try {
      await mayListen();
      emit('checkSpeech', {result: 'success'});
    } catch {
      emit('checkSpeech', {result: 'error', type: REFUSED});
    }
  },
});
