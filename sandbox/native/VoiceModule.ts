/*
 * Records speech, plays recordings and reads texts aloud with the browser's own audio functions. A
 * recording runs from startSpeech until stopSpeech resolves the promise that `record` waits for;
 * the sound is then saved and answered together with the recognised words. Playing and reading
 * each keep their newest object in a shared variable. Late callbacks and slow lookups compare
 * themselves with it, so a sound or text that was replaced doesn't act for the newer one.
 */
import type {Host} from '../../src/core/native/host.types';
import {PLAY_FAIL, PLAY_SUCC, RECORD_FAIL, RECORD_SUCC} from '../../src/core/native/NativeResultCodes';
import type {Surroundings} from './createHost';
import {pathOf} from './page';

/** Recognises speech until the returned function is called, which returns the words. In some browsers there are never any. */
const listen = () => {
  const {SpeechRecognition, webkitSpeechRecognition} = window as any;
  const Recognition = SpeechRecognition ?? webkitSpeechRecognition;
  if (!Recognition) {
    return async () => '';
  }
  const recognition = new Recognition();
  let words = '';
  // The end event also comes after an error or a long silence, so waiting for it doesn't hang when
  // recognition has ended early.
  const ended = new Promise((resolve) => {
    recognition.onend = resolve;
  });
  recognition.lang = 'zh-CN';
  recognition.continuous = true;
  recognition.onresult = ({results}: {results: Iterable<[{transcript: string}]>}) => {
    // The list holds the whole session's results, so the words are rebuilt, not appended: "你好" and
    // "世界" give "你好世界".
    words = Array.from(results, ([best]) => best.transcript).join('');
  };
  recognition.start();
  return async () => {
    recognition.stop();
    await ended;
    return words;
  };
};

const record = async (stopped: Promise<void>) => {
  const microphone = await navigator.mediaDevices.getUserMedia({audio: true});
  const recorder = new MediaRecorder(microphone);
  // Started without a time slice, the recorder delivers its data once, after `stop`. The handler
  // has to be there before that.
  const content = new Promise<Blob>((resolve) => {
    recorder.ondataavailable = ({data}) => resolve(data);
  });
  const finishWords = listen();
  recorder.start();
  await stopped;
  recorder.stop();
  for (const track of microphone.getTracks()) {
    track.stop();
  }
  return {words: await finishWords(), content: await content};
};

export const createVoiceModule = ({emit, files}: Surroundings): Host['VoiceModule'] => {
  let stopRecording = () => {};
  let player: HTMLAudioElement | undefined;
  let speech: SpeechSynthesisUtterance | undefined;
  let isHeard = false;

  const stopPlay = () => {
    player?.pause();
    player = undefined;
  };

  const endSpeech = (statusCode: 0 | -1, statusMsg: string) => {
    speech = undefined;
    if (isHeard) {
      emit('speech_status_change', {statusCode, statusMsg});
    }
  };

  const speak = (text: string) => {
    const own = new SpeechSynthesisUtterance(text);
    own.lang = 'zh-CN';
    // Only the newest text reports its end. An older one ends because the newest one has replaced it.
    own.onend = () => own === speech && endSpeech(0, '播放完成');
    own.onerror = () => own === speech && endSpeech(-1, '无法朗读');
    // Set before `cancel`, so that the end of the cancelled text no longer matches `speech`.
    speech = own;
    speechSynthesis.cancel();
    speechSynthesis.speak(own);
  };

  return {
    startSpeech: async (answer) => {
      const stopped = new Promise<void>((resolve) => {
        stopRecording = resolve;
      });
      try {
        const {words, content} = await record(stopped);
        const path = pathOf(content);
        // The name is what follows the path's last slash: "blob:…/1a2b" is saved as "1a2b".
        await files.save(path.replace(/.*\//, ''), content);
        answer(RECORD_SUCC, words, path);
      } catch {
        answer(RECORD_FAIL, '', '无法使用麦克风');
      }
    },
    stopSpeech: () => stopRecording(),
    renameFile: async (oldName, newName) => {
      const file = await files.find(oldName);
      if (file) {
        await files.save(newName, file);
        await files.remove(oldName);
      }
    },
    /** Plays the copy on the phone if there is one. If the recording is stopped or replaced by another, `answer` isn't called. */
    startPlay: async (voiceId, url, answer) => {
      stopPlay();
      try {
        const own = new Audio();
        player = own;
        const file = (await files.find(`${voiceId}.wav`)) ?? (await files.find(`${voiceId}.wav.temp`));
        own.src = file ? pathOf(file) : url;
        own.onended = () => answer(PLAY_SUCC);
        // The lookup takes time, and by now stopPlay or a newer startPlay may have changed
        // `player`.
        if (player === own) {
          await own.play();
        }
      } catch (error) {
        // Pausing before the sound has begun rejects `play` with an AbortError. That is a stop,
        // not a failure.
        if ((error as Error).name !== 'AbortError') {
          answer(PLAY_FAIL);
        }
      }
    },
    stopPlay,
    speechSynthesisControl: (command, text) => {
      try {
        if (command === 'start') {
          speak(text);
        } else if (command === 'stop') {
          // `speech` is cleared before `cancel`, so the cancelled text's own events report nothing
          // and the end is reported once, here. If nothing was being read, nothing is reported.
          const wasSpeaking = speech;
          speech = undefined;
          speechSynthesis.cancel();
          if (wasSpeaking) {
            endSpeech(0, '已结束');
          }
        } else if (command === 'pause') {
          speechSynthesis.pause();
        } else {
          speechSynthesis.resume();
        }
      } catch {
        endSpeech(-1, '无法朗读');
      }
    },
    setSpeechListener: (act) => {
      isHeard = act === 'reg';
    },
  };
};
