import {Image, ImageBackground, Pressable, ScrollView, StyleSheet, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {adjustScale} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

type Props = {
  versionCode?: string;
  newVersionContent?: string;
  clickButton: () => void;
  clickClose: () => void;
};

/** Tells what is new in a version. Shown inside a `CommonDialog`. */
export const NewVersionDialog = ({versionCode, newVersionContent, clickButton, clickClose}: Props) => (
  <View style={styles.dialog}>
    <ImageBackground source={Images.versionBGImage} style={styles.picture}>
      <Text style={styles.title}>发现新版本</Text>
      <Text style={styles.title}>{versionCode}</Text>
    </ImageBackground>
    <View style={styles.panel}>
      <Text style={styles.heading}>#功能更新#</Text>
      <ScrollView style={styles.content}>
        <Text style={styles.text}>{newVersionContent}</Text>
      </ScrollView>
      <Pressable style={styles.button} onPress={clickButton} accessibilityRole="button">
        <Text style={styles.label}>立即升级</Text>
      </Pressable>
    </View>
    <Pressable style={styles.close} onPress={clickClose} accessibilityRole="button" accessibilityLabel="关闭">
      <Image source={Images.close_dialog} style={styles.closeIcon} />
    </Pressable>
  </View>
);

const styles = StyleSheet.create({
  dialog: {width: 280, alignItems: 'center'},
  picture: {width: 280, height: 180, paddingTop: 48, paddingLeft: 24},
  title: {fontSize: 20 * adjustScale, lineHeight: 28 * adjustScale, fontWeight: 'bold', color: Colors.white},
  panel: {
    width: 280,
    padding: 20,
    backgroundColor: Colors.white,
    borderBottomLeftRadius: 12,
    borderBottomRightRadius: 12,
  },
  heading: {fontSize: 16, fontWeight: '600', color: Colors.black_323232},
  content: {maxHeight: 168, marginTop: 8, marginBottom: 20},
  text: {fontSize: 14, lineHeight: 24, color: Colors.black_666666},
  button: {
    width: 240,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 24,
    backgroundColor: Colors.blue_3377FF,
  },
  label: {fontSize: 16, color: Colors.white},
  close: {marginTop: 12, padding: 12},
  closeIcon: {width: 24, height: 24},
});
