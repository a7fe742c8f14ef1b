import {useEffect, useRef, useState} from 'react';
import type {Asked} from './askUntilKnown';
import {needWhileHere} from './needWhileHere';

/**
 * Data that a view needs from the servers; undefined until it has come. It is asked for once the view is in sight: see
 * `needWhileHere`.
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
    const {load, end} = needWhileHere(
      () => latestAsk.current(),
      (data) => setAnswer({data}),
    );
    load();
    return end;
  }, [isAsked]);
  return answer?.data;
};
