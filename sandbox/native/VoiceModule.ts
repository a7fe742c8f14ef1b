import type {Host} from '../../src/core/native/host.types';
import {PLAY_FAIL, RECORD_FAIL} from '../../src/core/native/NativeResultCodes';
import type {Surroundings} from './createHost';

export const createVoiceModule = (_surroundings: Surroundings): Host['VoiceModule'] => ({
  startSpeech: (answer) => answer(RECORD_FAIL, '', '无法录音'),
  stopSpeech: () => {},
  renameFile: () => {},
  startPlay: (_voiceId, _url, answer) => answer(PLAY_FAIL),
  stopPlay: () => {},
  speechSynthesisControl: () => {},
  setSpeechListener: () => {},
});
