import type {NavigationContainerRefWithCurrent, ParamListBase} from '@react-navigation/native';
import {type ReactNode, useEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';

/** So soon after a tap, another one is its second. */
const SECOND_TAP_MS = 400;

type Props = {navigator: NavigationContainerRefWithCurrent<ParamListBase>; children: ReactNode};

/**
 * Takes the second tap of a quick pair when the first has closed a screen. The navigator would give it to the screen below,
 * which may have a button of its own there: two taps on "back" left two screens, and two on "import" had a report written.
 */
export const TapShield = ({navigator, children}: Props) => {
  const [isUp, setUp] = useState(false);
  const tappedAt = useRef(0);
  useEffect(() => {
    let depth = 0;
    let timer: ReturnType<typeof setTimeout>;
    const remove = navigator.addListener('state', () => {
      const length = navigator.getRootState()?.routes.length ?? 0;
      const rest = tappedAt.current + SECOND_TAP_MS - Date.now();
      if (length < depth && rest > 0) {
        setUp(true);
        clearTimeout(timer);
        timer = setTimeout(() => setUp(false), rest);
      }
      depth = length;
    });
    return () => {
      remove();
      clearTimeout(timer);
    };
  }, [navigator]);
  return (
    <View
      style={styles.page}
      onStartShouldSetResponderCapture={() => {
        tappedAt.current = Date.now();
        return false;
      }}
    >
      {children}
      {isUp ? <View style={StyleSheet.absoluteFill} /> : null}
    </View>
  );
};

const styles = StyleSheet.create({page: {flex: 1, minHeight: 0}});
