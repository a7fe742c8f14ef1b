import {Image, Pressable, StyleSheet, View} from 'react-native';
import {Images} from '../../core/Images';
import {adjustScale, onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

type Props = {text: string; isCentred?: boolean; onPress: () => void};

/** Leads to the search for topics. */
export const TopicSearchBar = ({text, isCentred, onPress}: Props) => (
  <View style={styles.band}>
    <Pressable
      style={[styles.box, isCentred && styles.centred]}
      onPress={onPress}
      accessibilityRole="button"
      accessibilityLabel={`搜索话题 ${text}`}
    >
      <Image source={Images.topic_search} style={styles.icon} />
      <Text style={styles.text} numberOfLines={1}>
        {text}
      </Text>
    </Pressable>
  </View>
);

const styles = StyleSheet.create({
  band: {
    paddingVertical: 8,
    paddingHorizontal: 15,
    backgroundColor: '#ffffff',
    borderBottomWidth: onePx,
    borderBottomColor: '#EAECF2',
  },
  box: {
    height: 28,
    paddingHorizontal: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    borderRadius: 7,
    backgroundColor: '#F5F6F8',
  },
  centred: {justifyContent: 'center'},
  icon: {width: 22, height: 22},
  text: {flexShrink: 1, fontSize: 12 * adjustScale, color: '#9FA9BA'},
});
