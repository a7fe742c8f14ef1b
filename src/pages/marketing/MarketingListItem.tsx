/*
 * Draws a card with two touch areas: the upper row with avatar, name and time, and the clue with
 * its footer below. It keeps no state and navigates nowhere by itself; both presses go to the page
 * that owns the list. The main page of the assistant and its search page share it, the latter
 * adding a keyword.
 */
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Avatar} from '../../commonView/people/Avatar';
import {ContentLine} from '../../commonView/people/ContentLine';
import type {VisitorLastClue} from '../../core/api/marketing';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {KYC, KYC_DEED, titleOf} from '../../core/people/clues';
import {nameOf} from '../../core/people/nameOf';
import {getSearchKeyText} from '../../core/texts/getSearchKeyText';
import {getTimeCount, getTimeDiff} from '../../core/texts/relativeTimes';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

/**
 * The table is built in full before `action` picks from it, so `getTimeCount` runs for other
 * actions too, and a missing duration counts as 0. An action that has no entry gives undefined,
 * and the line stays blank, so a new kind of action needs an entry here.
 */
const actionOf = ({action, duration}: VisitorLastClue) =>
  ({0: `浏览了 ${getTimeCount(duration || 0, true)}`, 1: '转发了 ', [KYC]: KYC_DEED})[action];

type Props = {
  /**
   * `unread` chooses the footer: 3 shows the count with a red dot, while 0 or a missing value
   * shows the plain "more clues" text. For a KYC clue, the line that describes the content is left
   * out.
   */
  clue: VisitorLastClue;
  /** The text that was searched for. It is highlighted in the name. */
  keyword?: string;
  /**
   * For the upper row, which is about the person.
   */
  onVisitorPress: () => void;
  /**
   * For everything beneath it, so the title and the footer lead to the same place.
   */
  onCluePress: () => void;
};

/** A visitor, and the last thing that they did with what the manager shared. */
export const MarketingListItem = ({clue, keyword = '', onVisitorPress, onCluePress}: Props) => (
  <View style={styles.card}>
    <TouchableOpacity style={styles.visitor} accessibilityRole="link" onPress={onVisitorPress}>
      <View>
        <Avatar image={clue.icon} size={32} />
        {clue.client ? <Image source={Images.yxzs_xing} style={styles.star} accessibilityLabel="客户" /> : null}
      </View>
      <View style={styles.who}>{getSearchKeyText(nameOf(clue), keyword, styles.name, styles.found)}</View>
      <Text style={styles.time}>{getTimeDiff(clue.time)}</Text>
    </TouchableOpacity>
    <TouchableOpacity accessibilityRole="link" onPress={onCluePress}>
      <View style={styles.clue}>
        <Text style={styles.action}>{actionOf(clue)}</Text>
        <Text style={styles.title} numberOfLines={1}>
          {titleOf(clue)}
        </Text>
        {clue.action === KYC ? null : <ContentLine description={clue.sub_type_desc} />}
      </View>
      <View style={styles.more}>
        {clue.unread ? (
          <>
            <Text style={[styles.moreText, styles.unread]}>{clue.unread}条未读</Text>
            <View style={styles.dot} />
          </>
        ) : (
          <Text style={styles.moreText}>更多线索</Text>
        )}
        <Image source={Images.gray_right_arrow} style={styles.arrow} />
      </View>
    </TouchableOpacity>
  </View>
);

/**
 * The star has negative offsets to hang over the lower right corner of the avatar, which is why
 * the two share a `View`. The automatic margin of `arrow` takes up the free width and keeps it at
 * the right edge, however long the footer text is.
 */
const styles = StyleSheet.create({
  card: {marginTop: 12, marginHorizontal: 12, paddingHorizontal: 12, borderRadius: 8, backgroundColor: Colors.white},
  visitor: {height: 56, flexDirection: 'row', alignItems: 'center', gap: 10},
  star: {position: 'absolute', right: -4, bottom: -2},
  who: {flex: 1},
  name: {fontSize: 15, fontWeight: 'bold', color: Colors.blue_3377FF},
  found: {color: Colors.red_FF3D33},
  time: {fontSize: 12, color: Colors.gray_9FA9BA},
  clue: {paddingBottom: 12, gap: 6},
  action: {fontSize: 13, color: Colors.gray_69707F},
  title: {fontSize: 16, lineHeight: 22, color: Colors.black_262626},
  more: {
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_EBEBEB,
  },
  moreText: {fontSize: 13, color: Colors.gray_9FA9BA},
  unread: {color: Colors.blue_3377FF},
  dot: {width: 6, height: 6, marginLeft: 6, borderRadius: 3, backgroundColor: Colors.red_FF3D33},
  arrow: {marginLeft: 'auto'},
});
