import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Avatar} from '../../../commonView/people/Avatar';
import type {RankingRow} from '../../../core/api/contest';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {filling} from '../../../tessara/ImageView';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {metricValue} from './metrics';

const medal = (place: number) => [Images.rank_first, Images.rank_second, Images.rank_third][place - 1];

type Props = {
  row: RankingRow;
  place: number;
  type: string;
  isOwn: boolean;
  isLast: boolean;
  /** Opens the participant's portfolio. Missing if the portfolios are hidden. */
  onPress?: () => void;
};

/** A participant in the table. */
export const RankingTableRow = ({row, place, type, isOwn, isLast, onPress}: Props) => {
  const {text, color} = metricValue(type, row.ranking_data);
  const picture = medal(place);
  return (
    <TouchableOpacity
      style={[styles.row, isLast && styles.last]}
      disabled={!onPress}
      activeOpacity={0.8}
      accessibilityRole={onPress && 'button'}
      onPress={onPress}
    >
      {place === 1 ? <Image source={Images.chaoji_first_back} style={filling} /> : null}
      <View style={styles.place}>
        {picture ? <Image source={picture} style={styles.medal} /> : <Text style={styles.number}>{place}</Text>}
      </View>
      <Avatar image={row.first_field} size={36} />
      <View style={styles.person}>
        <View style={styles.names}>
          <Text style={styles.name} numberOfLines={1}>
            {row.second_field}
          </Text>
          {isOwn ? <Text style={styles.own}>我</Text> : null}
        </View>
        {row.third_field ? (
          <Text style={styles.team} numberOfLines={1}>
            {row.third_field}
          </Text>
        ) : null}
      </View>
      <Text style={[styles.value, {color}]}>{text}</Text>
      {isLast ? null : <View style={styles.line} />}
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  row: {
    height: 60,
    marginHorizontal: 16,
    paddingRight: 17,
    flexDirection: 'row',
    alignItems: 'center',
    overflow: 'hidden',
    backgroundColor: Colors.white,
  },
  last: {borderBottomLeftRadius: 8, borderBottomRightRadius: 8},
  place: {width: 60, alignItems: 'center'},
  medal: {width: 16, height: 16},
  number: {fontSize: 16, color: Colors.black_595959},
  person: {flex: 1, marginLeft: 8, gap: 2},
  names: {flexDirection: 'row', alignItems: 'center', gap: 4},
  name: {maxWidth: 80, fontSize: 14, color: Colors.black_262626},
  own: {
    paddingHorizontal: 4,
    fontSize: 11,
    lineHeight: 16,
    borderRadius: 2,
    color: '#3377FF',
    backgroundColor: '#F0F7FF',
  },
  team: {width: 80, fontSize: 12, color: Colors.gray_9FA9BA},
  value: {fontSize: 18, fontFamily: 'QRKMoneyfont-Medium'},
  line: {
    position: 'absolute',
    left: 48,
    right: 0,
    bottom: 0,
    height: onePx,
    backgroundColor: Colors.gray_EBEBEB,
  },
});
