import {Image, type ImageSourcePropType, Keyboard, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {GrowingTextInput} from '../../../tessara/GrowingTextInput';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

export const ALBUM = 0;
export const CAMERA = 1;

type Props = {
  text: string;
  /** Whether the ways to send a picture are shown. */
  isPanelOpen: boolean;
  onChangeText: (text: string) => void;
  onPanel: (isOpen: boolean) => void;
  onSend: () => void;
  onPictures: (source: typeof ALBUM | typeof CAMERA) => void;
};

export const ChatInput = ({text, isPanelOpen, onChangeText, onPanel, onSend, onPictures}: Props) => {
  const togglePanel = () => {
    if (!isPanelOpen) {
      Keyboard.dismiss();
    }
    onPanel(!isPanelOpen);
  };
  return (
    <View style={styles.bar}>
      <View style={styles.line}>
        <TouchableOpacity
          style={styles.more}
          accessibilityRole="button"
          accessibilityLabel="发送图片"
          aria-expanded={isPanelOpen}
          onPress={togglePanel}
        >
          <Image source={Images.icon_im_add} />
        </TouchableOpacity>
        <GrowingTextInput
          style={styles.field}
          minHeight={40}
          maxHeight={100}
          value={text}
          placeholder="请输入您想说的话..."
          onChangeText={onChangeText}
          onFocus={() => isPanelOpen && onPanel(false)}
        />
        <TouchableOpacity style={styles.send} disabled={!text} accessibilityRole="button" onPress={onSend}>
          <Text style={[styles.sendText, !text && styles.noText]}>发送</Text>
        </TouchableOpacity>
      </View>
      {isPanelOpen ? (
        <View style={styles.panel}>
          <Source label="相册" icon={Images.icon_im_library} onPress={() => onPictures(ALBUM)} />
          <Source label="拍照" icon={Images.icon_im_camera} onPress={() => onPictures(CAMERA)} />
        </View>
      ) : null}
    </View>
  );
};

const Source = ({label, icon, onPress}: {label: string; icon: ImageSourcePropType; onPress: () => void}) => (
  <TouchableOpacity style={styles.source} accessibilityRole="button" onPress={onPress}>
    <Image source={icon} />
    <Text style={styles.sourceText}>{label}</Text>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  bar: {borderTopWidth: onePx, borderTopColor: Colors.gray_E1E3EC, backgroundColor: Colors.white},
  line: {flexDirection: 'row', alignItems: 'flex-end', paddingVertical: 8},
  more: {width: 48, height: 40, alignItems: 'center', justifyContent: 'center'},
  field: {
    flex: 1,
    paddingHorizontal: 12,
    paddingVertical: 9,
    fontSize: 15,
    lineHeight: 22,
    borderRadius: 6,
    color: Colors.black_262626,
    backgroundColor: Colors.gray_F5F5F7,
  },
  send: {height: 40, paddingHorizontal: 14, justifyContent: 'center'},
  sendText: {fontSize: 16, fontWeight: '500', color: Colors.blue_3377FF},
  noText: {color: Colors.gray_BBBBBB},
  panel: {flexDirection: 'row', gap: 32, paddingHorizontal: 24, paddingTop: 12, paddingBottom: 20},
  source: {alignItems: 'center', gap: 8},
  sourceText: {fontSize: 12, color: Colors.gray_69707F},
});
