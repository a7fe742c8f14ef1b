/*
 * Holds the side and bottom padding of a card and the look of its captions.
 */
import {StyleSheet} from 'react-native';
import {pxToDim} from '../../language/VALayoutUtils';

export const moneyFlowStyles = StyleSheet.create({
  card: {paddingHorizontal: pxToDim(32), paddingBottom: pxToDim(32)},
  caption: {marginVertical: pxToDim(24), fontSize: pxToDim(28), color: '#323232'},
});
