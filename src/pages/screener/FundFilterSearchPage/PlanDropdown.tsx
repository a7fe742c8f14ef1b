/*
 * Lists the plans with an entry for no limit on top, or offers to create a plan if there are none.
 * It holds no state: what is marked comes from the props, and each press goes to a callback of the
 * parent. Undefined and empty plans are kept apart, since the first shows a loading view and the
 * second a picture with a hint.
 */
import {Image, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {WideButton} from '../../../commonView/bars/WideButton';
import type {FundSearchPlan} from '../../../core/api/screener';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {type Id, isSameId} from '../../../core/ids';
import {FirstLoading} from '../../../tessara/FirstLoading';
import {contentHeight, onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {PlanTag} from '../plans/PlanTag';

/**
 * Shared by the edit entry, "不限" and the plans, so they line up whether or not they have a tag.
 */
const ROW = 48;

/**
 * `isUnlimited` can't be derived from `planId`: with unsaved conditions `planId` is null too, yet
 * "不限" must not be marked.
 */
type Props = {
  /** Undefined until they have loaded. */
  plans?: FundSearchPlan[];
  /** Null while none is chosen. */
  planId: Id | null;
  /** Neither a plan nor unsaved conditions limit the funds. */
  isUnlimited: boolean;
  /**
   * Gets the whole plan, or null for "不限". A press on the marked entry is reported as well.
   */
  onChoose: (plan: FundSearchPlan | null) => void;
  /**
   * Reachable only once there is at least one plan, as the edit entry belongs to the filled list.
   */
  onEdit: () => void;
  /**
   * Offered while the plans load and when there are none. The filled list has no button for it.
   */
  onCreate: () => void;
};

/** The list of the user's plans, which opens below the title. */
export const PlanDropdown = ({plans, planId, isUnlimited, onChoose, onEdit, onCreate}: Props) =>
  !plans || plans.length === 0 ? (
    <View style={styles.empty}>
      {plans ? (
        <>
          <Image source={Images.noData} style={styles.picture} />
          <Text style={styles.hint}>暂无筛选方案</Text>
        </>
      ) : (
        <FirstLoading />
      )}
      <WideButton text="创建筛选方案" style={styles.button} onPress={onCreate} />
    </View>
  ) : (
    <View style={styles.panel}>
      <TouchableOpacity style={styles.row} accessibilityRole="button" onPress={onEdit}>
        <Text style={styles.name}>编辑方案</Text>
        <Image source={Images.gray_arrow_right} />
      </TouchableOpacity>
      <View style={styles.gap} />
      <ScrollView style={{maxHeight: contentHeight() - 304}}>
        <TouchableOpacity
          style={styles.row}
          accessibilityRole="button"
          aria-selected={isUnlimited}
          onPress={() => onChoose(null)}
        >
          <Text style={[styles.name, isUnlimited && styles.chosen]}>不限</Text>
        </TouchableOpacity>
        {plans.map((plan) => (
          <TouchableOpacity
            key={plan.plan_id}
            style={styles.row}
            accessibilityRole="button"
            aria-selected={isSameId(plan.plan_id, planId)}
            onPress={() => onChoose(plan)}
          >
            <PlanTag type={plan.type} />
            <Text style={[styles.name, isSameId(plan.plan_id, planId) && styles.chosen]} numberOfLines={1}>
              {plan.plan_name}
            </Text>
          </TouchableOpacity>
        ))}
      </ScrollView>
    </View>
  );

/**
 * `name` takes the rest of the row, which pushes the arrow to the right edge and cuts long plan
 * names after one line. `chosen` must follow `name` in the style arrays, or its colour would be
 * overridden.
 */
const styles = StyleSheet.create({
  panel: {backgroundColor: Colors.white},
  empty: {padding: 24, alignItems: 'center', backgroundColor: Colors.white},
  picture: {width: 160, height: 120, resizeMode: 'contain'},
  hint: {marginVertical: 12, fontSize: 14, color: Colors.gray_9FA9BA},
  button: {alignSelf: 'stretch'},
  gap: {height: 12, backgroundColor: Colors.gray_F5F5F7},
  row: {
    height: ROW,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EFEFEF,
  },
  name: {flex: 1, fontSize: 15, color: Colors.black_262626},
  chosen: {color: Colors.blue_3377FF},
});
