import {NavigationContext} from '@react-navigation/native';
import {useContext, useEffect, useRef, useState} from 'react';
import type {Callback} from '../../../core/api/requestTypes';

/**
 * Asks the servers once, when the view first comes into sight. What failed is asked again whenever the view or its screen is
 * looked at anew, as tabs stay for as long as the app runs.
 */
export const useAnswer = <Data>(ask: (callback: Callback<Data>) => void, isInSight = true): Data | undefined => {
  const navigation = useContext(NavigationContext);
  const [answer, setAnswer] = useState<{data: Data}>();
  /** The answer is there, or on its way. */
  const isAsked = useRef(false);
  const latestAsk = useRef(ask);

  useEffect(() => {
    if (!isInSight) {
      return;
    }
    const load = () => {
      if (!isAsked.current) {
        isAsked.current = true;
        latestAsk.current((isSucc: boolean, data: Data) => {
          isAsked.current = isSucc;
          if (isSucc) {
            setAnswer({data});
          }
        });
      }
    };
    load();
    return navigation?.addListener('focus', load);
  }, [navigation, isInSight]);

  return answer?.data;
};
