import {NavigationContext} from '@react-navigation/native';
import {useContext, useEffect, useRef, useState} from 'react';
import type {Callback} from './requestTypes';

/**
 * Asks the servers once, when the view is first drawn. What failed is asked again whenever the screen is looked at anew, as
 * tabs stay for as long as the app runs.
 */
export const useAnswer = <Data>(ask: (callback: Callback<Data>) => void): Data | undefined => {
  const navigation = useContext(NavigationContext);
  const [answer, setAnswer] = useState<{data: Data}>();
  const isAnswered = useRef(false);
  const latestAsk = useRef(ask);

  useEffect(() => {
    let isGone = false;
    const load = () => {
      if (!isAnswered.current) {
        latestAsk.current((isSucc: boolean, data: Data) => {
          if (isSucc && !isGone) {
            isAnswered.current = true;
            setAnswer({data});
          }
        });
      }
    };
    load();
    const stopListening = navigation?.addListener('focus', load);
    return () => {
      isGone = true;
      stopListening?.();
    };
  }, [navigation]);

  return answer?.data;
};
