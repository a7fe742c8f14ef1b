import {useState} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Images} from '../../../core/Images';
import {Text} from '../../../tessara/Text';

/** Once the user has closed the notice, it doesn't come back until the app is started again. */
let wasClosed = false;

/** Says that the figures are older than the lists. */
export const LagNotice = () => {
  const [isClosed, setClosed] = useState(wasClosed);
  const close = () => {
    wasClosed = true;
    setClosed(true);
  };
  return isClosed ? null : (
    <View style={styles.notice}>
      <Image source={Images.yxzs_alert} />
      <Text style={styles.text}>数据存在一定时间滞后，仅做参考</Text>
      <TouchableOpacity accessibilityRole="button" accessibilityLabel="关闭" onPress={close}>
        <Image source={Images.yxzs_close} />
      </TouchableOpacity>
    </View>
  );
};

const styles = StyleSheet.create({
  notice: {height: 32, paddingLeft: 16, flexDirection: 'row', alignItems: 'center', gap: 6, backgroundColor: '#FFF8E6'},
  text: {flex: 1, fontSize: 12, color: '#B56A00'},
});
