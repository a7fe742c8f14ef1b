import type {Ref} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {NoIntentions} from '../../../commonView/people/NoIntentions';
import {searchProductPotentialUsers} from '../../../core/api/marketing';
import {Colors} from '../../../core/Colors';
import {CommonStyles} from '../../../core/CommonStyles';
import {Images} from '../../../core/Images';
import type {Navigation} from '../../../core/navigation';
import {Text} from '../../../tessara/Text';
import {IntentionUserList} from '../IntentionUserList';
import {allFunds, type PotentialKind} from './potentialKinds';

type Props = {
  ref: Ref<IntentionUserList>;
  kind: PotentialKind;
  /** Lets the user choose a kind of fund. The lists of other products don't have it. */
  selectCallBack?: () => void;
  press: () => void;
  navigation?: Navigation;
};

/** Who may be interested in one kind of product. */
export const PotentialIntentionList = ({ref, kind, selectCallBack, press, navigation}: Props) => (
  <View style={CommonStyles.flexContainer}>
    {selectCallBack ? (
      <TouchableOpacity style={styles.kind} accessibilityRole="button" onPress={selectCallBack}>
        <Text style={styles.text}>{kind.name}</Text>
        <Image source={Images.yxzs_arrow_down_unselect} />
      </TouchableOpacity>
    ) : null}
    <IntentionUserList
      // After another kind of fund was chosen, the `key` makes a new list.
      key={kind.code}
      ref={ref}
      initRefresh={selectCallBack !== undefined}
      ask={(page, count, callback) => searchProductPotentialUsers(null, null, kind.code, page, count, callback)}
      press={press}
      navigation={navigation}
      emptyView={kind === allFunds ? <NoPotentials /> : undefined}
    />
  </View>
);

const NoPotentials = () => (
  <NoIntentions
    title="当前暂无潜在意向数据"
    hints={['可尝试分享更多不同类型资讯与客户完成互动', '澈衡智能画像系统将辅助分析客户潜在意向']}
    picture={Images.potential_nodata}
  />
);

const styles = StyleSheet.create({
  kind: {
    height: 44,
    paddingHorizontal: 12,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 4,
  },
  text: {fontSize: 13, color: Colors.gray_69707F},
});
