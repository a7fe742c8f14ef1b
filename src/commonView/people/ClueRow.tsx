/*
 * Draws one row of a list of visitors' actions: a picture, what was done, the title and the
 * content concerned. The clue's action code picks both the icon and the wording, and a KYC clue
 * goes without the degree tag and the content line. When the list is about several people, the row
 * also names the person and prefers their picture to the icon.
 */
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import type {MarketingClue} from '../../core/api/marketing';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {KYC, KYC_DEED, titleOf} from '../../core/people/clues';
import {nameOf} from '../../core/people/nameOf';
import {getChineseDegree} from '../../core/texts/getChineseDegree';
import {getTimeCount, getTimeDiff} from '../../core/texts/relativeTimes';
import {Text} from '../../tessara/Text';
import {WordTag} from '../labels/WordTag';
import {Avatar} from './Avatar';
import {ContentLine} from './ContentLine';

/**
 * Number keys become strings, so 0 and 1 match the codes '0' and '1' in actionOf. Each entry is a
 * function, so an image is read from Images only when a row needs it.
 */
const ICONS: Partial<Record<string, () => typeof Images.kyc_zs>> = {
  0: () => Images.yxzs_liulan,
  1: () => Images.yxzs_zhuanfa,
  [KYC]: () => Images.kyc_zs,
};

/**
 * An unknown action gives an empty text, so at most the person's name is left on the line.
 */
const actionOf = ({action, time, duration}: MarketingClue) => {
  switch (action) {
    case '0':
      // A missing duration counts as 0.
      return `${getTimeDiff(time)} 浏览了${getTimeCount(duration || 0, true, true)}`;
    case '1':
      return `${getTimeDiff(time)} 转发了`;
    case KYC:
      return KYC_DEED;
    default:
      return '';
  }
};

type Props = {
  clue: MarketingClue;
  /** The list is about several people, so the row says who did it. */
  showsPerson: boolean;
  /**
   * Puts a red dot on the corner of the picture, whichever picture is shown.
   */
  isUnread: boolean;
  onPress: () => void;
};

/** Something that a visitor did with what the manager shared. */
export const ClueRow = ({clue, showsPerson, isUnread, onPress}: Props) => {
  const isKyc = clue.action === KYC;
  // An action without an entry falls back to head_unlogin, so the image has a source for every
  // code. The call at the end runs whichever function was picked.
  const icon = (ICONS[clue.action] ?? (() => Images.head_unlogin))();
  return (
    <TouchableOpacity style={styles.row} accessibilityRole="link" onPress={onPress}>
      <View>
        {showsPerson && clue.icon ? (
          <Avatar image={clue.icon} size={32} />
        ) : (
          <Image source={icon} style={styles.icon} />
        )}
        {isUnread ? <View style={styles.unread} accessibilityLabel="未读" /> : null}
      </View>
      <View style={styles.texts}>
        <View style={styles.line}>
          <Text style={styles.action} numberOfLines={1}>
            {showsPerson ? `${nameOf(clue)}${isKyc ? '' : ' '}` : ''}
            {actionOf(clue)}
          </Text>
          {isKyc || !clue.degree ? null : <WordTag text={`${getChineseDegree(clue.degree)}度人脉`} />}
        </View>
        <Text style={styles.title} numberOfLines={1}>
          {titleOf(clue)}
        </Text>
        {isKyc ? null : <ContentLine description={showsPerson ? clue.sub_type_desc : clue.content_subtype_desc} />}
      </View>
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  row: {paddingHorizontal: 16, paddingVertical: 14, flexDirection: 'row', backgroundColor: Colors.white},
  icon: {width: 32, height: 32, resizeMode: 'contain'},
  unread: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: Colors.red_FF3D33,
  },
  texts: {flex: 1, marginLeft: 8, gap: 6},
  line: {flexDirection: 'row', alignItems: 'center', gap: 8},
  action: {flex: 1, fontSize: 13, color: Colors.gray_9FA9BA},
  title: {fontSize: 15, lineHeight: 21, color: Colors.black_262626},
});
