import {Pressable, StyleSheet, View} from 'react-native';
import {LoadingAnim} from '../../../tessara/LoadingAnim';
import {Text} from '../../../tessara/Text';

// What the strip above the list says.
export const NO_NEW_SHARE = 0;
export const HAS_NEW_SHARE = 1;
export const LOADING_NEW_SHARE = 2;
export const LOAD_NEW_SHARE_ERROR = 3;
export const LOAD_NEW_SHARE_SUCC = 4;
/** Shows nothing while the list scrolls to its top. After that the list loads. */
export const LOAD_SCROLL_TOP = 5;

type Props = {state: number; onPressNew: () => void; onRetry: () => void};

/**
 * Takes up room above the rows, except for the message that loading has succeeded. This floats over the rows, so that they don't
 * move when it disappears.
 */
export const NewShareStrip = ({state, onPressNew, onRetry}: Props) => {
  switch (state) {
    case HAS_NEW_SHARE:
      return <Pill text="有新内容,点击查看" onPress={onPressNew} />;
    case LOAD_NEW_SHARE_ERROR:
      return <Pill text="加载失败,点击重试" onPress={onRetry} isError />;
    case LOADING_NEW_SHARE:
      return (
        <View style={styles.strip}>
          <LoadingAnim imgStyle={styles.loading} />
        </View>
      );
    case LOAD_NEW_SHARE_SUCC:
      return (
        <View style={[styles.strip, styles.floating]}>
          <View style={[styles.pill, styles.notice]}>
            <Text style={[styles.text, styles.noticeText]}>已加载最新内容</Text>
          </View>
        </View>
      );
    default:
      return null;
  }
};

const Pill = ({text, onPress, isError}: {text: string; onPress: () => void; isError?: boolean}) => (
  <Pressable style={styles.strip} onPress={onPress} accessibilityRole="button">
    <View style={[styles.pill, isError && styles.error]}>
      <Text style={[styles.text, isError && styles.errorText]}>{text}</Text>
    </View>
  </Pressable>
);

const styles = StyleSheet.create({
  strip: {height: 44, alignItems: 'center', justifyContent: 'center'},
  floating: {position: 'absolute', zIndex: 1, top: 0, left: 0, right: 0, pointerEvents: 'none'},
  pill: {height: 28, justifyContent: 'center', paddingHorizontal: 16, borderRadius: 14, backgroundColor: '#3377FF'},
  text: {fontSize: 13, color: '#ffffff'},
  error: {backgroundColor: '#ffefef'},
  errorText: {color: '#ff5b60'},
  notice: {backgroundColor: '#ffffff', boxShadow: '0 2px 10px rgba(27, 39, 74, 0.2)'},
  noticeText: {color: '#3377FF'},
  loading: {width: 20, height: 20},
});
