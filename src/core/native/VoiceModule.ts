import {hearEvent, hostEvent} from '../events';
import type {Id} from '../ids';
import {askHost, tellHost} from './askHost';
import {PLAY_FAIL, RECORD_FAIL} from './NativeResultCodes';

/** Raised while a text is read aloud; a `statusCode` of 0 or -1 ends it. */
export const SPEECH_STATUS_CHANGE = hostEvent('speech_status_change');

/** Records until `stopSpeech`. Answers what was understood and where the recording lies, or a message to show. */
export const startSpeech = (callback: (code: number, text: string, pathOrMessage: string) => void) =>
  askHost('VoiceModule', 'startSpeech', [], [RECORD_FAIL, '', '无法录音'], callback);

export const stopSpeech = () => tellHost('VoiceModule', 'stopSpeech');

export const renameFile = (oldName: string, newName: string) => tellHost('VoiceModule', 'renameFile', oldName, newName);

export const startPlay = (voiceId: Id, url: string, callback: (code: number) => void) =>
  askHost('VoiceModule', 'startPlay', [String(voiceId), url], [PLAY_FAIL], callback);

export const stopPlay = () => tellHost('VoiceModule', 'stopPlay');

/** Reads a text aloud: "start" with the text and a voice, "pause", "resume", "stop". */
export const speechSynthesisControl = (command: string, text = '', voiceName = '') =>
  tellHost('VoiceModule', 'speechSynthesisControl', command, text, voiceName);

/** "reg" asks for the status events, "unReg" ends them. */
export const setSpeechListener = (act: string) => tellHost('VoiceModule', 'setSpeechListener', act);

export const addVoiceModuleListener = hearEvent;
