/*
 * Shows three dots whose opacities change places at a fixed pace for as long as it is mounted.
 */
import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {pxToDim} from '../../language/VALayoutUtils';

const STEP_MS = 160;
const OPACITIES = [0.8, 0.5, 0.2];

/** An answer is on its way. */
export const FlowerLoadingDots = () => {
  const [step, setStep] = useState(0);
  useEffect(() => {
    // The effect runs once and would see only the first `step`, so the next one is counted from
    // `last`.
    const timer = setInterval(() => setStep((last) => last + 1), STEP_MS);
    return () => clearInterval(timer);
  }, []);
  // At step 1 the dots have 0.5, 0.2 and 0.8: the strongest one wanders to the left and is back
  // after three steps.
  return (
    <View style={styles.bubble} accessibilityLabel="正在回答">
      {OPACITIES.map((_, i) => (
        <View key={i} style={[styles.dot, {opacity: OPACITIES[(i + step) % OPACITIES.length]}]} />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  bubble: {
    alignSelf: 'flex-start',
    height: pxToDim(80),
    flexDirection: 'row',
    alignItems: 'center',
    gap: pxToDim(12),
    paddingHorizontal: pxToDim(32),
    borderRadius: pxToDim(20),
    borderTopLeftRadius: 0,
    backgroundColor: '#ffffff',
  },
  dot: {width: pxToDim(12), height: pxToDim(12), borderRadius: pxToDim(6), backgroundColor: '#e93030'},
});
