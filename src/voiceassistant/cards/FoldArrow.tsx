import {Image, Pressable, type StyleProp, StyleSheet, type ViewStyle} from 'react-native';
import {Images} from '../../core/Images';
import {useReshape} from './answerContext';

type Props = {isOpen: boolean; onFold: () => void; style?: StyleProp<ViewStyle>};

/** An arrow that unfolds what stands above it, or folds it again. */
export const FoldArrow = ({isOpen, onFold, style}: Props) => {
  const reshape = useReshape();
  return (
    <Pressable
      style={[styles.arrow, style]}
      accessibilityRole="button"
      accessibilityLabel={isOpen ? '收起' : '展开'}
      onPress={() => reshape(onFold)}
    >
      <Image source={isOpen ? Images.account_icon_arrowUp : Images.account_icon_arrowDown} />
    </Pressable>
  );
};

const styles = StyleSheet.create({arrow: {alignItems: 'center', justifyContent: 'center'}});
