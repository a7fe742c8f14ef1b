/*
 * Draws a gradient with a search box and a row of equally wide buttons below it. It keeps no
 * state: the page supplies the entries and decides what a press does.
 */
import {Image, type ImageSourcePropType, StyleSheet, TouchableOpacity, View} from 'react-native';
import {SearchBox} from '../../../commonView/search/SearchBox';
import {Colors} from '../../../core/Colors';
import {LinearGradientView} from '../../../tessara/LinearGradientView';
import {adjustScale, useStatusBarHeight} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

type Props = {
  placeholder: string;
  onSearch: () => void;
  /**
   * `text` is also the React key, so no two entries may have the same one.
   */
  entries: {icon: ImageSourcePropType; text: string; open: () => void}[];
};

/** The search box and the buttons to the assistant's other screens. They stand above the clues and scroll away with them. */
export const AssistantEntries = ({placeholder, onSearch, entries}: Props) => {
  // The padding counts as part of the height, so it is added there again. With a status bar of 24,
  // the padding is 68 and the height 208, which leaves 140 for the content.
  const paddingTop = 44 + useStatusBarHeight();
  return (
    <LinearGradientView
      startColor="#3377ff"
      endColor="#3048e6"
      style={{width: '100%', height: paddingTop + 140, paddingTop}}
    >
      <SearchBox style={styles.search} placeholder={placeholder} onPress={onSearch} />
      <View style={styles.entries}>
        {entries.map(({icon, text, open}) => (
          <TouchableOpacity key={text} style={styles.entry} accessibilityRole="link" onPress={open}>
            <Image source={icon} />
            <Text style={styles.text}>{text}</Text>
          </TouchableOpacity>
        ))}
      </View>
    </LinearGradientView>
  );
};

const styles = StyleSheet.create({
  search: {backgroundColor: Colors.white},
  entries: {flex: 1, flexDirection: 'row'},
  entry: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 6},
  text: {fontSize: 13 * adjustScale, color: Colors.white},
});
