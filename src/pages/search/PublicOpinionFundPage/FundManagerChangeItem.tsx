/*
 * Draws a card for one change of a fund's manager, and opens the fund's detail page when it is
 * pressed. The status alone decides how the card looks: it picks the date, the picture, the label
 * and the colours together. The section's `config` only supplies the type that the detail page is
 * opened with.
 */
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import type {ManagerChangeRecord} from '../../../core/api/sentiment';
import {postEvent} from '../../../core/api/statistics';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {useOpeners} from '../../../core/navigation';
import {jumpH5YuqingDetailPage} from '../../../core/products/productDetails';
import type {SentimentSectionConfig} from '../../../core/products/sentimentConfigs';
import {ID_JINGLI, PAGE_VENTARO_YUQING_JIJIN} from '../../../core/StatIds';
import {Icon} from '../../../tessara/Icon';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

type Props = {manager: ManagerChangeRecord; config: SentimentSectionConfig};

/** Somebody who began to manage a fund, or has left it. */
export const FundManagerChangeItem = ({manager: {code, name, manager, status, start, end}, config}: Props) => {
  // A hook, so it is called on each render and not inside `open`.
  const {push} = useOpeners();
  // Any status other than this exact word counts as having left. The card then shows `end` instead
  // of `start`, and the label 离任, whatever the status said.
  const isServing = status === '现任';
  const open = () => {
    postEvent(ID_JINGLI, PAGE_VENTARO_YUQING_JIJIN);
    // `name` is the fund's name here; the person's is `manager`.
    jumpH5YuqingDetailPage(push, code, name, config.type);
  };
  // The whole card is one link, so the 基金详情 at its end needs no press handler of its own.
  return (
    <TouchableOpacity style={styles.card} accessibilityRole="link" onPress={open}>
      <View style={styles.fund}>
        <Text style={styles.text}>{code}</Text>
        <Text style={[styles.text, styles.name]} numberOfLines={1}>
          {name}
        </Text>
        <Text style={styles.note}>{isServing ? start : end}</Text>
      </View>
      <View style={styles.columns}>
        <View style={styles.column}>
          <Icon source={isServing ? Images.manager_avator : Images.manager_avator_li} />
          <Text style={[styles.text, !isServing && styles.left]} numberOfLines={1}>
            {manager}
          </Text>
        </View>
        <View style={[styles.column, styles.middle]}>
          <Text style={isServing ? styles.serving : styles.left}>{isServing ? '现任' : '离任'}</Text>
        </View>
        <View style={[styles.column, styles.end]}>
          <Text style={styles.note}>基金详情</Text>
          <Icon source={Images.sentiment_entryinto} />
        </View>
      </View>
    </TouchableOpacity>
  );
};

/**
 * Later styles in an array win: for a manager who has left, `left` turns the name from size 15 and
 * black to 14 and gray. The three columns share the width equally, so a long name is cut off and
 * doesn't push the status out of the middle.
 */
const styles = StyleSheet.create({
  card: {paddingHorizontal: 15, backgroundColor: Colors.white},
  fund: {height: 48, flexDirection: 'row', alignItems: 'center', gap: 8},
  text: {fontSize: 15, color: Colors.black_262626},
  name: {flex: 1},
  note: {fontSize: 12, color: Colors.gray_9FA9BA},
  columns: {height: 44, flexDirection: 'row', borderTopWidth: onePx, borderTopColor: Colors.gray_EBEBEB},
  column: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6},
  middle: {justifyContent: 'center'},
  end: {justifyContent: 'flex-end'},
  serving: {fontSize: 14, color: Colors.blue_1379FF},
  left: {fontSize: 14, color: Colors.gray_9FA9BA},
});
