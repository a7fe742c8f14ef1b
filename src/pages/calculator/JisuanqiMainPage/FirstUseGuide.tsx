import {useState} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Images} from '../../../core/Images';
import {useStatusBarHeight} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

const STEPS = [
  {picture: 'ic_dingtou_step1', top: 117, left: 16},
  {picture: 'ic_dingtou_step2', top: 181, left: 50},
  {picture: 'ic_dingtou_step3', top: 175, left: 16},
] as const;

/** Explains the calculator when it is first opened. Its last picture leads to an example. */
export const FirstUseGuide = ({onEnd}: {onEnd: (wantsExample: boolean) => void}) => {
  const statusBar = useStatusBarHeight();
  const [step, setStep] = useState(0);
  const {picture, top, left} = STEPS[step] ?? STEPS[0];
  return (
    <View style={styles.layer}>
      <TouchableOpacity
        style={[styles.skip, {top: statusBar + 8}]}
        accessibilityRole="button"
        onPress={() => onEnd(false)}
      >
        <Text style={styles.skipText}>跳过</Text>
      </TouchableOpacity>
      <TouchableOpacity
        style={[styles.picture, {top: statusBar + top, left}]}
        activeOpacity={0.9}
        accessibilityRole="button"
        accessibilityLabel={step === STEPS.length - 1 ? '看样例' : '下一步'}
        onPress={() => (step === STEPS.length - 1 ? onEnd(true) : setStep(step + 1))}
      >
        <Image source={Images[picture]} />
      </TouchableOpacity>
    </View>
  );
};

const styles = StyleSheet.create({
  layer: {...StyleSheet.absoluteFill, backgroundColor: '#00000099'},
  skip: {
    position: 'absolute',
    left: 16,
    height: 30,
    paddingHorizontal: 14,
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 15,
    borderColor: '#ffffff',
    // Not transparent, as the button covers the back arrow.
    backgroundColor: '#333333',
  },
  skipText: {fontSize: 14, color: '#ffffff'},
  picture: {position: 'absolute'},
});
