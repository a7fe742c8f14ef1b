import {Image, Pressable, StyleSheet, TouchableOpacity, View} from 'react-native';
import type {SharePicItem} from '../../../core/api/news';
import {Images} from '../../../core/Images';
import {copyText} from '../../../core/native/copyText';
import {downloadImagesToAlbum, openThirdApp} from '../../../core/native/UserModule';
import {Text} from '../../../tessara/Text';

type Props = {shareData: SharePicItem; clickClose: () => void};

/**
 * The chat app takes only one picture at a time. So several pictures are saved to the album and the text is copied, for the user
 * to put together there.
 */
export const saveMaterial = ({content, pictures}: SharePicItem) => {
  if (content) {
    copyText(content);
  }
  downloadImagesToAlbum(pictures ?? []);
};

/** Tells what `saveMaterial` has done. It can't tell when the pictures are saved, as the phone's native part doesn't say. */
export const MultiPicShareTip = ({shareData: {content}, clickClose}: Props) => (
  <View style={styles.tip}>
    <Pressable style={styles.close} onPress={clickClose} accessibilityRole="button" aria-label="关闭" hitSlop={10}>
      <Image source={Images.ic_save_close} style={styles.closeIcon} />
    </Pressable>
    <Text style={styles.title}>正在保存图片</Text>
    {content ? <Text style={styles.line}>文本已复制至粘贴板</Text> : null}
    <Image source={Images.ic_download} style={styles.picture} />
    <Text style={styles.note}>{'*微信限制一次转发多张图片\n打开微信选择本地文件转发'}</Text>
    <TouchableOpacity style={styles.button} onPress={() => openThirdApp('wx')} accessibilityRole="button">
      <Text style={styles.buttonText}>打开微信</Text>
    </TouchableOpacity>
  </View>
);

const styles = StyleSheet.create({
  tip: {
    width: 280,
    paddingVertical: 24,
    paddingHorizontal: 20,
    alignItems: 'center',
    borderRadius: 12,
    backgroundColor: '#ffffff',
  },
  close: {position: 'absolute', right: 12, top: 12},
  closeIcon: {width: 16, height: 16},
  title: {marginBottom: 12, fontSize: 18, fontWeight: 'bold', color: '#1b1b28'},
  line: {fontSize: 14, lineHeight: 22, color: '#333849'},
  picture: {width: 120, height: 90, marginVertical: 16, resizeMode: 'contain'},
  note: {fontSize: 12, lineHeight: 18, textAlign: 'center', color: '#9FA9BA'},
  button: {
    alignSelf: 'stretch',
    height: 44,
    marginTop: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: '#3377FF',
  },
  buttonText: {fontSize: 16, color: '#ffffff'},
});
