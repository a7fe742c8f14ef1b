import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Avatar} from '../../commonView/people/Avatar';
import {IntentionLevel} from '../../commonView/people/IntentionLevel';
import type {IntentionVisitor} from '../../core/api/marketing';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {type Navigation, openers} from '../../core/navigation';
import {openVisitor, shortNameOf} from '../../core/people/visitors';
import {thinSeparator} from '../../tessara/renderSeparator';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

const EDGE = 12;
const PICTURE = 40;

type Props = {
  data: IntentionVisitor;
  /** Whether to show how likely the visitor is to buy. */
  showStar?: boolean;
  /** Called just before the visitor's page opens. */
  press: () => void;
  navigation?: Navigation;
};

/** The row of a visitor who may buy something. */
export const IntentionVisitorAvatar = ({data, showStar, press, navigation}: Props) => {
  const open = () => {
    press();
    openVisitor(openers(navigation).push, {...data, is_sent: 'Y'});
  };
  return (
    <TouchableOpacity style={styles.row} activeOpacity={0.7} accessibilityRole="link" onPress={open}>
      <Avatar image={data.visitor_image} size={PICTURE} />
      <View style={styles.who}>
        <Text style={styles.name} numberOfLines={1}>
          {shortNameOf(data)}
        </Text>
        {showStar ? <IntentionLevel level={data.star_level} /> : null}
      </View>
      <Image source={Images.gray_right_arrow} />
    </TouchableOpacity>
  );
};

/** The line between two such rows. It begins where the names begin. */
export const VisitorSeparator = () => (
  <View style={thinSeparator}>
    <View style={styles.line} />
  </View>
);

const styles = StyleSheet.create({
  row: {
    height: 72,
    paddingHorizontal: EDGE,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    backgroundColor: Colors.white,
  },
  who: {flex: 1, gap: 6},
  name: {fontSize: 16, color: Colors.black_262626},
  line: {height: onePx, marginLeft: EDGE + PICTURE + 12, backgroundColor: Colors.gray_EBEBEB},
});
