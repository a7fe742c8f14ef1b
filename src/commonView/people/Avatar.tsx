import {StyleSheet, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {ImageView} from '../../tessara/ImageView';
import {Text} from '../../tessara/Text';

type Props = {
  image?: string | null;
  size?: number;
  /** Where there is no picture, the name's first character stands for the person rather than a drawn head. */
  name?: string | null;
};

/** Somebody's picture in a circle. */
export const Avatar = ({image, size = 50, name}: Props) => {
  const circle = {width: size, height: size, borderRadius: size / 2};
  // A push message or a web page may have opened the screen, with any value for the picture.
  const uri = typeof image === 'string' && image !== '0' ? image : '';
  if (name === undefined || uri) {
    return <ImageView style={circle} source={{uri: uri || undefined}} defImg={Images.def_head_pic} />;
  }
  return (
    <View style={[styles.initial, circle]}>
      <Text style={styles.letter}>{[...String(name ?? '')][0]}</Text>
    </View>
  );
};

const styles = StyleSheet.create({
  initial: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: Colors.gray_E1E3EC,
    backgroundColor: Colors.white,
  },
  letter: {fontSize: 18, fontWeight: 'bold', color: Colors.black_262626},
});
