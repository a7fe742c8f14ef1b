/*
 * Draws a one-line summary of the chat partner: picture, name and the values of their labels. It
 * keeps no state, so it shows whatever `person` holds when it is rendered.
 */
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Avatar} from '../../../commonView/people/Avatar';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {Text} from '../../../tessara/Text';
import type {Correspondent} from './Peer';

export const PEER_CARD_HEIGHT = 64;

/** Shows with whom the manager chats. A tap opens the person's page. */
export const PeerCard = ({person, onPress}: {person: Correspondent; onPress: () => void}) => {
  const {name, image, label = {}, isKnown} = person;
  // Sorting the keys keeps the order of the facts stable, however the object was built. Empty
  // values are dropped, so no stray dot appears: {b: 'B', a: 'A', c: ''} gives "A · B".
  const facts = Object.keys(label)
    .sort()
    .map((key) => label[key])
    .filter(Boolean);
  // The text for "no information" waits for `isKnown`; until then the second line stays blank.
  return (
    <TouchableOpacity style={styles.card} accessibilityRole="link" onPress={onPress}>
      <Avatar image={image} size={40} />
      <View style={styles.who}>
        <Text style={styles.name} numberOfLines={1}>
          {name}
        </Text>
        <Text style={styles.facts} numberOfLines={1}>
          {facts.join(' · ') || (isKnown && '暂无信息')}
        </Text>
      </View>
      <Image source={Images.gray_right_arrow} />
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  card: {
    height: PEER_CARD_HEIGHT,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: Colors.white,
  },
  who: {flex: 1, marginHorizontal: 12, gap: 4},
  name: {fontSize: 16, fontWeight: '500', color: Colors.black_262626},
  facts: {fontSize: 12, color: Colors.gray_9FA9BA},
});
