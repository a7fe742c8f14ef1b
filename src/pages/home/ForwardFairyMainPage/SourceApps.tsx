/*
 * Draws one button with icon and name for each app it is given, and leaves it to the caller what a
 * press does.
 */
import {Image, Pressable, StyleSheet, View} from 'react-native';
import {Images} from '../../../core/Images';
import {Text} from '../../../tessara/Text';
import type {NewsSourceApp} from '../newsSources';

/**
 * `appName` serves as the React key, so it must be unique within `apps`, and `appIcon` must be a
 * key of `Images`.
 */
type Props = {apps: NewsSourceApp[]; onPress: (app: NewsSourceApp) => void};

/** The apps whose articles can be edited, side by side. */
export const SourceApps = ({apps, onPress}: Props) => (
  <View style={styles.row}>
    {apps.map((app) => (
      <Pressable key={app.appName} style={styles.app} onPress={() => onPress(app)} accessibilityRole="button">
        <Image source={Images[app.appIcon]} style={styles.icon} />
        <Text style={styles.name}>{`打开"${app.appName}"`}</Text>
      </Pressable>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', justifyContent: 'space-evenly', paddingBottom: 32},
  app: {alignItems: 'center', gap: 10},
  icon: {width: 48, height: 48},
  name: {fontSize: 14, color: '#333849'},
});
