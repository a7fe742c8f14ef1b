/*
 * Turns a list's request state into the strip under its last row. A list known to be empty gets no
 * strip, a failed state gets a line that a tap can retry, and the other states take their words
 * from a table.
 */
import {StyleSheet, View} from 'react-native';
import {isFailed} from './renderEmptyComponent';
import {
  REQUEST_STATE_LOAD_SUCCESS_NO_MORE_DATA,
  REQUEST_STATE_LOAD_SUCCESS_WITHOUT_DATA,
  REQUEST_STATE_LOADING,
  REQUEST_STATE_REFRESH_SUCCESS_NO_MORE_DATA,
  REQUEST_STATE_REFRESH_SUCCESS_WITHOUT_DATA,
} from './requestStates';
import {Text} from './Text';

const ALL_SHOWN = '已显示全部内容';

/**
 * A state without an entry, such as 113 after a page that loaded well, gives undefined: the strip
 * is blank but keeps its height. Failed states need none, as `isFailed` is asked first.
 */
const texts: Record<number, string> = {
  [REQUEST_STATE_LOADING]: '正在加载...',
  [REQUEST_STATE_REFRESH_SUCCESS_NO_MORE_DATA]: ALL_SHOWN,
  [REQUEST_STATE_REFRESH_SUCCESS_WITHOUT_DATA]: ALL_SHOWN,
  [REQUEST_STATE_LOAD_SUCCESS_NO_MORE_DATA]: ALL_SHOWN,
  [REQUEST_STATE_LOAD_SUCCESS_WITHOUT_DATA]: ALL_SHOWN,
};

/** What stands under the last row: whether more is coming. It is always as high, so that nothing jumps. */
export const renderFooterComponent = (state: number, rows?: unknown[], onRetry?: () => void) =>
  rows?.length === 0 ? null : (
    <View style={styles.footer}>
      {isFailed(state) ? (
        <Text style={styles.text} onPress={onRetry}>
          加载失败 <Text style={onRetry && styles.link}>重新试试</Text>
        </Text>
      ) : (
        <Text style={styles.text}>{texts[state]}</Text>
      )}
    </View>
  );

const styles = StyleSheet.create({
  footer: {height: 48, alignItems: 'center', justifyContent: 'center'},
  text: {paddingVertical: 12, paddingHorizontal: 24, fontSize: 12, color: '#9FA9BA'},
  link: {color: '#3377FF'},
});
