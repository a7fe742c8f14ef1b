/*
 * Listens through the browser's speech recognition, shows the words as they come and reports the
 * outcome through onStopSpeech. The ref's "show" command starts a session, which ends by the
 * button, by an error, by the recogniser itself or by "close". The recogniser ref marks the
 * running session, and whoever clears it first is the one who may report.
 */
import {useCallback, useEffect, useImperativeHandle, useRef, useState} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Images} from '../../core/Images';
import {Text} from '../../tessara/Text';
import type {SpeechWaveProps} from './SpeechWaveView.types';

/** The kind of error that means: this browser can't listen. */
const NO_RECOGNISER = 9;

/** A browser's errors, with the numbers that the host's view has for them. Others, such as silence, aren't reported. */
const ERRORS: Partial<Record<string, number>> = {
  'not-allowed': 0,
  'service-not-allowed': 0,
  'audio-capture': 0,
  network: 1,
};

/** Stands in for the host's view with the browser's own recogniser. */
export const SpeechWaveView = ({ref, onStopSpeech, style}: SpeechWaveProps) => {
  const [words, setWords] = useState('');
  const heard = useRef('');
  const recogniser = useRef<any>(undefined);

  // Clears the ref before aborting, so that the end event which follows no longer matches and
  // reports nothing. Returns true only if a session was running, which keeps it to one report per
  // session.
  const end = useCallback(() => {
    const listening = recogniser.current;
    recogniser.current = undefined;
    listening?.abort();
    return listening !== undefined;
  }, []);
  useEffect(
    () => () => {
      end();
    },
    [end],
  );

  const stop = (type: number) => {
    if (end()) {
      onStopSpeech({content: heard.current, type});
    }
  };

  const listen = () => {
    const {SpeechRecognition, webkitSpeechRecognition} = window as any;
    const Recogniser = SpeechRecognition ?? webkitSpeechRecognition;
    if (!Recogniser) {
      onStopSpeech({result: 'error', type: NO_RECOGNISER});
      return;
    }
    const listening = new Recogniser();
    recogniser.current = listening;
    listening.lang = 'zh-CN';
    listening.interimResults = true;
    listening.onresult = ({results}: {results: Iterable<[{transcript: string}]>}) => {
      // The results hold all phrases so far, so the text is rebuilt, not appended to. An interim
      // guess is thus replaced by its better version.
      heard.current = Array.from(results, ([best]) => best.transcript).join('');
      setWords(heard.current);
    };
    listening.onerror = ({error}: {error: string}) => {
      const type = ERRORS[error];
      // Compared with undefined because 0 is a valid type. An error without a number leaves the
      // session to onend, which reports what was heard, even if that is empty.
      if (type !== undefined && end()) {
        onStopSpeech({result: 'error', type});
      }
    };
    // The comparison keeps a late end event of an older recogniser from stopping a newer one.
    listening.onend = () => recogniser.current === listening && stop(1);
    listening.start();
  };

  // Without a dependency list the handle is renewed at each render, so listen uses the current
  // onStopSpeech. "close" calls end and not stop, so it reports nothing.
  useImperativeHandle(ref, () => ({command: (name) => (name === 'show' ? listen() : end())}));

  return (
    <View style={[styles.panel, style]}>
      <Text style={styles.words} numberOfLines={3}>
        {words || '请说出您的问题'}
      </Text>
      <TouchableOpacity
        style={styles.button}
        accessibilityRole="button"
        accessibilityLabel="说完了"
        onPress={() => stop(0)}
      >
        <Image source={Images.ic_voice_white} />
      </TouchableOpacity>
    </View>
  );
};

const styles = StyleSheet.create({
  panel: {alignItems: 'center', justifyContent: 'space-between', paddingTop: 24, paddingBottom: 20},
  words: {paddingHorizontal: 24, fontSize: 17, lineHeight: 24, color: '#323232', textAlign: 'center'},
  button: {
    width: 64,
    height: 64,
    borderRadius: 32,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#3377ff',
  },
});
