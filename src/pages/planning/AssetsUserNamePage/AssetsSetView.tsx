import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {Text} from '../../../tessara/Text';

const entries = [
  {icon: Images.jichu, title: '基础设置', pageName: 'AssetsInfoSetPage'},
  {icon: Images.shouru, title: '收入设置', pageName: 'IncomeInfoSetPage'},
  {icon: Images.zhichu, title: '支出设置', pageName: 'ExpenditureInfoSetPage'},
  {icon: Images.zhiye, title: '置业设置', pageName: 'InvestmentInfoSetPage'},
  {icon: Images.jingjizhibiao, title: '预设经济指标', pageName: 'PresetNormSetPage'},
] as const;

export type SettingScreen = (typeof entries)[number]['pageName'];

/** The buttons that open the settings of a diagnosis. */
export const AssetsSetView = ({onPress}: {onPress: (pageName: SettingScreen) => void}) => (
  <View style={styles.grid}>
    {entries.map(({icon, title, pageName}) => (
      <TouchableOpacity key={title} style={styles.cell} accessibilityRole="button" onPress={() => onPress(pageName)}>
        <Image source={icon} />
        <Text style={styles.title}>{title}</Text>
      </TouchableOpacity>
    ))}
  </View>
);

const styles = StyleSheet.create({
  grid: {flexDirection: 'row', flexWrap: 'wrap', padding: 15, backgroundColor: Colors.white},
  cell: {width: '25%', height: 80, alignItems: 'center', justifyContent: 'center', gap: 8},
  title: {fontSize: 12, color: Colors.black_595959},
});
