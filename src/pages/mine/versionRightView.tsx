import {StyleSheet, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {hasNewVersion} from '../../core/GlobalData';
import {Text} from '../../tessara/Text';

/** For the right end of a row about the app's version. Tells that there is a newer one; otherwise shows `text`. */
export const versionRightView = (text: string) =>
  hasNewVersion() ? (
    <>
      <Text style={styles.isNew}>新版本</Text>
      <View style={styles.dot} />
    </>
  ) : (
    text
  );

const styles = StyleSheet.create({
  isNew: {fontSize: 14, color: Colors.black_262626},
  dot: {width: 6, height: 6, marginLeft: 4, borderRadius: 3, backgroundColor: Colors.red_FF4931},
});
