import {useEffect, useRef} from 'react';
import {hearEvent} from '../../core/events';
import {PASTE_TO_TEXT_INPUT} from '../state/chatEvents';

/** Calls `put` with each text that a bubble or a window has for the input field. The `type` tells how to put it there. */
export const usePastedText = (put: (type: unknown, text: string) => void) => {
  const latest = useRef(put);
  latest.current = put;
  useEffect(() => {
    const subscription = hearEvent(PASTE_TO_TEXT_INPUT, ({type, text}) => latest.current(type, pastedText(text)));
    return () => subscription.remove();
  }, []);
};

/** Servers and pages may send anything. */
export const pastedText = (value: unknown) => {
  const text = Array.isArray(value) ? value.join(';') : value;
  return typeof text === 'string' ? text : '';
};
