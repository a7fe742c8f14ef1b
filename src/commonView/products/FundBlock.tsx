import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {Text} from '../../tessara/Text';

/** Which fund a form is about. Tags stand behind the code. */
export const FundBlock = ({name, code, children}: {name: string; code: string; children?: ReactNode}) => (
  <View style={styles.fund}>
    <Text style={styles.name}>{name}</Text>
    <View style={styles.codeLine}>
      <Text style={styles.code}>{code}</Text>
      {children}
    </View>
  </View>
);

const styles = StyleSheet.create({
  fund: {padding: 16, gap: 6, backgroundColor: Colors.white},
  name: {fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  codeLine: {flexDirection: 'row', alignItems: 'center', gap: 8},
  code: {fontSize: 13, color: Colors.gray_9FA9BA},
});
