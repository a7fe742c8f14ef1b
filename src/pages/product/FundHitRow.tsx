/*
 * Draws a search hit for a fund, with a button beside it that leads to the diagnosis. Name and
 * code both go through `getSearchKeyText` with the search word. The row holds no state, and both
 * presses are left to the caller.
 */
import {Pressable, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {getSearchKeyText} from '../../core/texts/getSearchKeyText';
import {Text} from '../../tessara/Text';

/**
 * Inside a row this button is the inner touch target, so a press on it runs `onDiagnose` and not
 * the row's `onPress`. The `hitSlop` lets touches up to 10 points outside its edges count too.
 */
export const DiagnoseButton = ({onPress}: {onPress: () => void}) => (
  <TouchableOpacity style={styles.diagnose} hitSlop={10} accessibilityRole="button" onPress={onPress}>
    <Text style={styles.diagnoseText}>诊断</Text>
  </TouchableOpacity>
);

type Props = {name: string; code: string; searchWord: string; onPress: () => void; onDiagnose: () => void};

/** A fund that was found and can be diagnosed. */
export const FundHitRow = ({name, code, searchWord, onPress, onDiagnose}: Props) => (
  <Pressable style={({pressed}) => [styles.row, pressed && styles.pressed]} accessibilityRole="link" onPress={onPress}>
    <View style={styles.fund}>
      {getSearchKeyText(name, searchWord, styles.name)}
      {getSearchKeyText(code, searchWord, styles.code)}
    </View>
    <DiagnoseButton onPress={onDiagnose} />
  </Pressable>
);

const styles = StyleSheet.create({
  row: {height: 68, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', backgroundColor: Colors.white},
  pressed: {backgroundColor: Colors.white_FAFAFA},
  fund: {flex: 1, paddingRight: 16, gap: 4},
  name: {fontSize: 14, color: Colors.black_262626},
  code: {fontSize: 12, color: Colors.gray_B3B3B3},
  diagnose: {paddingHorizontal: 12, paddingVertical: 6, borderRadius: 4, backgroundColor: '#F0F7FF'},
  diagnoseText: {fontSize: 14, color: Colors.blue_3377FF},
});
