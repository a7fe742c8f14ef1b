import {Image, StyleSheet, View} from 'react-native';
import {Images} from '../../core/Images';

/** How much of each of the three marks is filled. */
const marksOf = (level?: number) => {
  const {level_full: full, level_half: half, level_zero: none} = Images;
  switch (level) {
    case 0.5:
      return [half, none, none];
    case 1:
      return [full, none, none];
    case 2:
      return [full, full, none];
    default:
      return [full, full, full];
  }
};

/** How likely somebody is to buy a product: 0.5, 1, 2 or 3. */
export const IntentionLevel = ({level}: {level?: number}) => (
  <View style={styles.marks}>
    {marksOf(level).map((mark, i) => (
      <Image key={i} source={mark} />
    ))}
  </View>
);

const styles = StyleSheet.create({marks: {flexDirection: 'row', gap: 2}});
