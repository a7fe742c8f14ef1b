/*
 * Shows a fund's status as a small tag: 1 gives a red 即将发行, and any other number, 0 included, a
 * blue 发行中.
 */
import {StyleSheet} from 'react-native';
import {Text} from '../../../tessara/Text';

/** Whether a new fund can be subscribed already. */
export const NewIssueStatus = ({status}: {status: number}) => (
  <Text style={[styles.tag, status === 1 && styles.red]}>{status === 1 ? '即将发行' : '发行中'}</Text>
);

/**
 * The red style comes second in the array, so its colours win.
 */
const styles = StyleSheet.create({
  tag: {
    paddingHorizontal: 4,
    paddingVertical: 1,
    fontSize: 11,
    borderRadius: 2,
    overflow: 'hidden',
    color: '#3377FF',
    backgroundColor: '#F0F7FF',
  },
  red: {color: '#E93030', backgroundColor: '#FFF2F0'},
});
