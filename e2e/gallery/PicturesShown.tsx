/*
 * Walks through the Images map and shows each picture above its key, so an entry added there
 * appears here without a change. One Pressable surrounds all cells, so a tap on any of them
 * switches the background.
 */
import {useState} from 'react';
import {Image, Pressable, ScrollView, StyleSheet, View} from 'react-native';
import {Images} from '../../src/core/Images';
import {Text} from '../../src/tessara/Text';

/** Every picture at its own size. Some are white, so a tap changes the background. */
export const Shown = () => {
  const [dark, setDark] = useState(false);
  return (
    <ScrollView>
      <Pressable style={[styles.page, dark && styles.dark]} onPress={() => setDark(!dark)}>
        {Object.entries(Images).map(([name, picture]) => (
          <View key={name} style={styles.cell}>
            <Image source={picture} resizeMode="contain" style={styles.picture} />
            <Text style={styles.name}>{name}</Text>
          </View>
        ))}
      </Pressable>
    </ScrollView>
  );
};

/**
 * maxWidth limits wide pictures to 345, and contain keeps their proportions inside the reduced
 * box.
 */
const styles = StyleSheet.create({
  page: {flexDirection: 'row', flexWrap: 'wrap', padding: 8},
  dark: {backgroundColor: '#3377ff'},
  cell: {padding: 6, alignItems: 'center', justifyContent: 'flex-end'},
  picture: {maxWidth: 345},
  name: {fontSize: 9, color: '#999', marginTop: 4},
});
