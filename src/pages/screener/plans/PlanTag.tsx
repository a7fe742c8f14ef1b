import {StyleSheet} from 'react-native';
import {Text} from '../../../tessara/Text';
import {FILTRATE_FUND_TYPE} from './plans';

/** Whether a plan finds funds by conditions or is a list of them. */
export const PlanTag = ({type}: {type: number}) => {
  const isList = type === FILTRATE_FUND_TYPE;
  return <Text style={[styles.tag, isList && styles.blue]}>{isList ? '按基金' : '按条件'}</Text>;
};

const styles = StyleSheet.create({
  tag: {
    paddingHorizontal: 5,
    paddingVertical: 2,
    fontSize: 11,
    borderRadius: 2,
    overflow: 'hidden',
    color: '#E93030',
    backgroundColor: '#FFF2F0',
  },
  blue: {color: '#3377FF', backgroundColor: '#F0F7FF'},
});
