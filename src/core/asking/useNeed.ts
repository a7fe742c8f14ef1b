import {useEffect, useRef, useState} from 'react';
import {NEW_DAY} from '../EventNames';
import {hearEvent} from '../hearEvent';
import {type Asked, need} from './need';

/**
 * Data that a view needs from the servers; undefined until it has come. It is asked for once the view is in sight: see `need`.
 */
export const useNeed = <Data>(ask: () => Asked<Data>, isInSight = true): Data | undefined => {
  const [answer, setAnswer] = useState<{data: Data}>();
  const latestAsk = useRef(ask);
  latestAsk.current = ask;
  const [isAsked, setIsAsked] = useState(isInSight);
  if (isInSight && !isAsked) {
    setIsAsked(true);
  }
  useEffect(() => {
    if (!isAsked) {
      return undefined;
    }
    let isHere = true;
    const load = need(
      () => latestAsk.current(),
      (data) => setAnswer({data}),
      () => isHere,
    );
    load();
    const newDay = hearEvent(NEW_DAY, () => load(true));
    return () => {
      isHere = false;
      newDay.remove();
    };
  }, [isAsked]);
  return answer?.data;
};
