import {StyleSheet, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {Text} from '../../tessara/Text';

const LOOKS = {
  blue: {color: Colors.blue_1379FF, backgroundColor: '#E7F1FF'},
  red: {color: '#F0483E', backgroundColor: '#FEECEB'},
  gray: {color: '#8A909C', backgroundColor: '#F0F1F4'},
};

/** A word that marks a row: "团队", "未报送". */
export const SmallTag = ({text, look = 'blue', width}: {text: string; look?: keyof typeof LOOKS; width?: number}) => (
  <View style={[styles.tag, {width, backgroundColor: LOOKS[look].backgroundColor}]}>
    <Text style={[styles.text, {color: LOOKS[look].color}]}>{text}</Text>
  </View>
);

/** Tells whether a report was handed in. Shows nothing if that isn't known yet, or if the user can only look at the report. */
export const renderTianbaoStateView = ({type, report_submit}: {type?: string; report_submit?: boolean}) => {
  if (type === 'V' || report_submit === undefined) {
    return null;
  }
  return report_submit ? (
    <SmallTag text="已提交" look="gray" width={54} />
  ) : (
    <SmallTag text="暂未提交" look="red" width={54} />
  );
};

const styles = StyleSheet.create({
  tag: {height: 20, paddingHorizontal: 5, alignItems: 'center', justifyContent: 'center', borderRadius: 4},
  text: {fontSize: 10},
});
