import {Image, StyleSheet, View} from 'react-native';
import {WideButton} from '../../../commonView/bars/WideButton';
import {Colors} from '../../../core/Colors';
import {Text} from '../../../tessara/Text';
import type {KindInfo} from '../reportKinds';

type Props = {
  kind: KindInfo;
  onCreate: () => void;
  /** Creates a report from a client's holdings. */
  onImport: () => void;
};

/** Tells what a kind of report is for, and has the buttons that create one. */
export const KindCard = ({kind: {type, title, subtitle, picture, create}, onCreate, onImport}: Props) => (
  <View style={styles.card}>
    <View style={styles.top}>
      <View style={styles.texts}>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.subtitle}>{subtitle}</Text>
      </View>
      <Image source={picture} />
    </View>
    <View style={styles.buttons}>
      {type === 'report' ? <WideButton text="导入客户持仓" isPlain style={styles.button} onPress={onImport} /> : null}
      <WideButton text={create.button} style={styles.button} onPress={onCreate} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  card: {
    height: 190,
    marginHorizontal: 12,
    padding: 16,
    justifyContent: 'space-between',
    borderRadius: 12,
    backgroundColor: Colors.white,
  },
  top: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  texts: {gap: 8},
  title: {fontSize: 24, fontWeight: 'bold', color: Colors.black_262626},
  subtitle: {fontSize: 14, color: Colors.gray_9FA9BA},
  buttons: {flexDirection: 'row', gap: 12},
  button: {flex: 1, height: 44},
});
