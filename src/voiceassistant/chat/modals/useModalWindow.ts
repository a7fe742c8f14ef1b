import {useCallback, useEffect, useRef, useState} from 'react';
import {Animated} from 'react-native';
import {useSelector, useStore} from 'react-redux';
import {hearEvent} from '../../../core/events';
import {useCover} from '../../../tessara/covers';
import {doHideModal} from '../../state/BottomSuggestionReducer';
import {HIDE_MODAL} from '../../state/chatEvents';
import type {VAState} from '../../state/reducers';

type Timing = {inMs: number; outMs: number; shadeMs: number};

const currentOpening = ({BottomSuggestionReducer}: VAState) => BottomSuggestionReducer.currentModal;

/**
 * Slides a window of the assistant in and out, with a shade behind it. When the window is out, it is removed from the store. But
 * not if it was opened again meanwhile, or another one has taken its place.
 */
export const useModalWindow = ({inMs, outMs, shadeMs}: Timing, modelClose?: () => void) => {
  const store = useStore<VAState>();
  /** A new record for each opening, even if the window is still there from the last one. */
  const opening = useSelector(currentOpening);
  const [closing, setClosing] = useState<typeof opening>();
  const isClosing = closing === opening;
  useCover(!isClosing);
  /** 0 when the window is out of sight, 1 when it is in its place. */
  const place = useRef(new Animated.Value(0)).current;
  const shade = useRef(new Animated.Value(0)).current;
  const whenClosed = useRef(modelClose);
  whenClosed.current = modelClose;

  const close = useCallback(() => setClosing(currentOpening(store.getState())), [store]);

  useEffect(() => {
    const subscription = hearEvent(HIDE_MODAL, close);
    return () => subscription.remove();
  }, [close]);

  useEffect(() => {
    const forget = () => {
      if (currentOpening(store.getState()) === opening) {
        store.dispatch(doHideModal());
      }
    };
    const toValue = isClosing ? 0 : 1;
    const movement = Animated.parallel([
      Animated.timing(shade, {toValue, duration: shadeMs, useNativeDriver: true}),
      Animated.timing(place, {toValue, duration: isClosing ? outMs : inMs, useNativeDriver: true}),
    ]);
    movement.start(({finished}) => {
      if (isClosing && finished) {
        forget();
        whenClosed.current?.();
      }
    });
    return () => {
      movement.stop();
      if (isClosing) {
        forget();
      }
    };
  }, [isClosing, inMs, outMs, shadeMs, place, shade, opening, store]);

  return {place, shade, isClosing, close};
};
