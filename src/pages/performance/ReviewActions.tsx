/*
 * Renders two buttons that share the width equally, or nothing while the keyboard is open.
 * `useKeyboardTop` gives infinity when there is no keyboard; as it is a hook, it has to be called
 * on every render, which is why it stands in the condition itself and not behind another one.
 */
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {useKeyboardTop} from '../../tessara/KeyboardSpace';
import {Text} from '../../tessara/Text';

/**
 * `canSave` affects the save button alone, which turns pale and ignores presses. `onPublish` can
 * be called while `canSave` is false.
 */
type Props = {canSave: boolean; onSave: () => void; onPublish: () => void};

/** The buttons that save and publish a review. They are hidden while the keyboard is open, as the form needs the room. */
export const ReviewActions = ({canSave, onSave, onPublish}: Props) =>
  useKeyboardTop() === Number.POSITIVE_INFINITY ? (
    <View style={styles.actions}>
      <TouchableOpacity
        style={styles.action}
        disabled={!canSave}
        accessibilityRole="button"
        accessibilityState={{disabled: !canSave}}
        onPress={onSave}
      >
        <Text style={[styles.text, !canSave && styles.pale]}>保存</Text>
      </TouchableOpacity>
      <TouchableOpacity style={[styles.action, styles.main]} accessibilityRole="button" onPress={onPublish}>
        <Text style={[styles.text, styles.mainText]}>生成点评</Text>
      </TouchableOpacity>
    </View>
  ) : null;

const styles = StyleSheet.create({
  actions: {height: 44, flexDirection: 'row'},
  action: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.white},
  main: {backgroundColor: '#FF9523'},
  text: {fontSize: 16, color: Colors.black_262626},
  mainText: {color: Colors.white},
  pale: {opacity: 0.5},
});
