import {useCallback, useEffect, useRef, useState} from 'react';
import {Animated, DeviceEventEmitter} from 'react-native';
import {useStore} from 'react-redux';
import {doHideModal} from '../../state/BottomSuggestionReducer';
import type {VAState} from '../../state/reducers';

type Timing = {inMs: number; outMs: number; shadeMs: number};

/**
 * What the windows over the assistant share: each comes in over a shade, and goes out once, however often it is asked to. Then
 * the store forgets it, unless another one has taken its place meanwhile.
 */
export const useModalWindow = ({inMs, outMs, shadeMs}: Timing, modelClose?: () => void) => {
  const store = useStore<VAState>();
  const [shown] = useState(() => store.getState().BottomSuggestionReducer.currentModal);
  const [isClosing, setIsClosing] = useState(false);
  /** 0 away, 1 there. */
  const place = useRef(new Animated.Value(0)).current;
  const shade = useRef(new Animated.Value(0)).current;
  const whenClosed = useRef(modelClose);
  whenClosed.current = modelClose;

  useEffect(() => {
    const subscription = DeviceEventEmitter.addListener('hideModal', () => setIsClosing(true));
    return () => subscription.remove();
  }, []);

  useEffect(() => {
    const forget = () => {
      if (store.getState().BottomSuggestionReducer.currentModal === shown) {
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
  }, [isClosing, inMs, outMs, shadeMs, place, shade, shown, store]);

  const close = useCallback(() => setIsClosing(true), []);
  return {place, shade, isClosing, close};
};
