import {Image, Pressable, StyleSheet, View} from 'react-native';
import {Images} from '../../../core/Images';
import {Text} from '../../../tessara/Text';

export const NAVI_HEIGHT = 44;

type Props = {onPressSearch: () => void; onPressAssistant: () => void};

/** What the home tab begins with: the search, and the assistant beside it. */
export const HomeSearchHeader = ({onPressSearch, onPressAssistant}: Props) => (
  <View style={styles.header}>
    <Pressable style={styles.search} onPress={onPressSearch} accessibilityRole="search">
      <Image source={Images.icon_search_gray} style={styles.magnifier} />
      <Text style={styles.hint}>搜产品、搜资讯、搜话题～</Text>
    </Pressable>
    <Pressable onPress={onPressAssistant} accessibilityRole="button" aria-label="语音助手" hitSlop={8}>
      <Image source={Images.ic_entrance_assistant} style={styles.robot} />
    </Pressable>
  </View>
);

const styles = StyleSheet.create({
  header: {
    height: NAVI_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    backgroundColor: '#ffffff',
  },
  search: {
    flex: 1,
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 10,
    borderRadius: 16,
    backgroundColor: '#f5f6f8',
  },
  magnifier: {width: 16, height: 16},
  hint: {fontSize: 13, color: '#a6a9b2'},
  robot: {width: 24, height: 24},
});
