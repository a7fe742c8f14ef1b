import {Image, type ImageSourcePropType, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

type Action = {label: string; icon: ImageSourcePropType; disabled?: boolean; onPress: () => void};

/** What can be done with a fund, side by side. */
export const ActionRow = ({actions}: {actions: Action[]}) => (
  <View style={styles.row}>
    {actions.map(({label, icon, disabled = false, onPress}, i) => (
      <TouchableOpacity
        key={label}
        style={[styles.action, i > 0 && styles.line]}
        disabled={disabled}
        accessibilityRole="button"
        accessibilityState={{disabled}}
        onPress={onPress}
      >
        <Image source={icon} style={[styles.icon, disabled && styles.pale]} />
        <Text style={[styles.text, disabled && styles.disabled]}>{label}</Text>
      </TouchableOpacity>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', paddingVertical: 12, borderTopWidth: onePx, borderTopColor: Colors.gray_EBEBEB},
  action: {flex: 1, alignItems: 'center', gap: 6},
  line: {borderLeftWidth: onePx, borderLeftColor: Colors.gray_EBEBEB},
  icon: {width: 24, height: 24, resizeMode: 'contain'},
  pale: {opacity: 0.3},
  text: {fontSize: 13, color: Colors.black_262626},
  disabled: {color: Colors.gray_CCCCCC},
});
