import {Image, Pressable, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Avatar} from '../../../commonView/people/Avatar';
import type {ClientListItem} from '../../../core/api/clients';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {getSearchKeyText} from '../../../core/texts/getSearchKeyText';
import {type Figure, translateValueObjToShow} from '../../../core/texts/money';
import {Icon} from '../../../tessara/Icon';
import {narrowScale, onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';

export const CLIENT_ROW_HEIGHT = 144;

const NEUTRAL = '#41485D';

const SEX_MARKS: Record<string, () => typeof Images.ic_male> = {F: () => Images.ic_female, M: () => Images.ic_male};

type Props = {client: ClientListItem; searchWord?: string; onPress?: () => void; onChat?: () => void};

/** A client with what their portfolio holds and earns. */
export const ClientRow = ({client, searchWord, onPress, onChat}: Props) => {
  const {name, remark_name, image, portfolio_ext = {}} = client;
  const {position_assets, float_profit, accumulated_income, float_proportion} = portfolio_ext;
  return (
    <TouchableOpacity activeOpacity={0.9} style={styles.row} accessibilityRole="link" onPress={onPress}>
      <View style={styles.person}>
        <Avatar size={40} image={image} />
        <View style={styles.who}>
          {getSearchKeyText(remark_name || name, searchWord, styles.name)}
          <SexAndAge {...client} />
        </View>
        <ChatButton client={client} onPress={onChat} />
      </View>
      <View style={styles.figures}>
        <Amount label="持仓金额" value={position_assets} isHolding />
        <Amount label="持仓收益" value={float_profit} />
      </View>
      <View style={styles.figures}>
        <Amount label="累计收益" value={accumulated_income} />
        <Amount label="持仓收益率" value={float_proportion} isRate />
      </View>
    </TouchableOpacity>
  );
};

const SexAndAge = ({sex, age}: ClientListItem) => {
  const mark = SEX_MARKS[sex ?? '']?.();
  return mark || age ? (
    <View style={styles.facts}>
      {mark ? <Image source={mark} style={styles.sex} accessibilityLabel={sex === 'F' ? '女' : '男'} /> : null}
      <Text style={styles.age}>{[mark && age ? ' · ' : '', age]}</Text>
    </View>
  ) : null;
};

/** The manager can only write to clients who have opened the manager's card. */
const ChatButton = ({client: {is_sent, related_id}, onPress}: {client: ClientListItem; onPress?: () => void}) => {
  const canChat = is_sent === 'Y';
  return (
    <>
      {canChat ? null : (
        <TouchableOpacity
          hitSlop={12}
          accessibilityRole="button"
          accessibilityLabel="为什么不能聊天"
          onPress={() => Toast.show(related_id ? '查看过你的名片后才能发消息哦~' : '关联访客前无法发消息')}
        >
          <Icon source={Images.icon_ques_grey} />
        </TouchableOpacity>
      )}
      {/* A tap on a disabled button goes to the view around it. Without this one, it would open the client. */}
      <Pressable accessible={false} tabIndex={-1} hitSlop={8}>
        <TouchableOpacity
          style={styles.chat}
          hitSlop={8}
          disabled={!canChat}
          accessibilityRole="button"
          accessibilityState={{disabled: !canChat}}
          onPress={onPress}
        >
          <Icon source={canChat ? Images.icon_chat_blue : Images.icon_chat_gray} />
          <Text style={[styles.chatText, !canChat && styles.noChat]}>聊天</Text>
        </TouchableOpacity>
      </Pressable>
    </>
  );
};

type AmountProps = {label: string; value: Figure; isHolding?: boolean; isRate?: boolean};

const Amount = ({label, value, isHolding = false, isRate = false}: AmountProps) => {
  const shown = translateValueObjToShow({
    value,
    needPlusSign: !isHolding,
    needPercentSign: isRate,
    defShowColor: NEUTRAL,
  });
  return (
    <View style={styles.figure}>
      <Text style={styles.label}>{isRate ? label : `${label}(${shown.unit})`}</Text>
      <Text
        style={[styles.value, {color: isHolding ? Colors.black_262626 : shown.showColor}]}
        numberOfLines={1}
        adjustsFontSizeToFit
      >
        {shown.toValue}
      </Text>
    </View>
  );
};

const styles = StyleSheet.create({
  row: {height: CLIENT_ROW_HEIGHT, backgroundColor: Colors.white},
  person: {
    height: 72,
    marginHorizontal: 16,
    marginBottom: 8,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
  },
  who: {flex: 1, marginHorizontal: 12},
  name: {fontSize: 16, lineHeight: 22, fontWeight: 'bold', color: Colors.black_262626},
  facts: {flexDirection: 'row', alignItems: 'center', marginTop: 2},
  sex: {width: 14, height: 14},
  age: {fontSize: 12, lineHeight: 16, color: Colors.gray_9FA9BA},
  chat: {height: 44, marginLeft: 8, flexDirection: 'row', alignItems: 'center', gap: 4},
  chatText: {fontSize: 14, color: Colors.blue_3377FF},
  noChat: {color: Colors.gray_BBBBBB},
  figures: {height: 28, marginHorizontal: 16, flexDirection: 'row', gap: 16},
  figure: {flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 6},
  label: {fontSize: 12 * narrowScale, color: Colors.gray_9FA9BA},
  value: {flexShrink: 1, fontSize: 14 * narrowScale, fontWeight: '500', fontVariant: ['tabular-nums']},
});
