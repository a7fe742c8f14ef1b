/*
 * Shows three PickerView wheels and two RulerViews with the chosen values printed between them.
 * The province wheel decides the list of the city wheel, and the remaining controls are
 * independent. The last action renders everything again without changing a value, which shows how
 * the controls take repeated props.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {PickerView} from '../../src/tessara/PickerView';
import {RulerView} from '../../src/tessara/RulerView';
import {Text} from '../../src/tessara/Text';
import {Action} from './Action';

const cities: Record<string, string[]> = {
  北京: ['北京'],
  广东: ['广州', '深圳', '珠海', '东莞', '佛山', '中山', '惠州', '汕头'],
  浙江: ['杭州', '宁波', '温州', '绍兴', '嘉兴'],
  四川: ['成都', '绵阳', '乐山'],
  上海: ['上海'],
  江苏: ['南京', '苏州', '无锡', '常州', '南通', '扬州'],
  湖北: ['武汉', '宜昌', '襄阳'],
};
/**
 * 83 entries from 18 to 100. Index 17 is 35, so the fixed selectedIndex of the wheel matches the
 * initial age.
 */
const ages = Array.from({length: 83}, (_, i) => `${i + 18}岁`);

export const Shown = () => {
  const [province, setProvince] = useState('广东');
  const [city, setCity] = useState('深圳');
  const [age, setAge] = useState('35岁');
  // Repeats the ruler's defaultValue, as ratio does; keep them equal, or the text and the ruler
  // disagree until the first move.
  const [amount, setAmount] = useState(500);
  const [ratio, setRatio] = useState(4);
  // The value is never read. Counting up gives a different state each time, so React does not skip
  // the render.
  const [, redraw] = useState(0);
  const list = cities[province] ?? [];
  return (
    <View style={styles.page}>
      <Text style={styles.chosen}>{`${province} ${city} ${age}`}</Text>
      <View style={styles.wheels}>
        <PickerView
          list={Object.keys(cities)}
          selectedIndex={Object.keys(cities).indexOf(province)}
          itemWidth="50%"
          onPickerSelected={(text) => {
            // The city is reset along with the province, because the old one is usually not in the
            // new list and indexOf would give -1.
            setProvince(text);
            setCity(cities[text]?.[0] ?? '');
          }}
        />
        <PickerView list={list} selectedIndex={list.indexOf(city)} itemWidth="50%" onPickerSelected={setCity} />
      </View>
      <PickerView list={ages} selectedIndex={17} itemHeight={48} maxfontWeight="700" onPickerSelected={setAge} />
      <Text style={styles.chosen}>{amount.toFixed(2)}元</Text>
      <RulerView
        style={styles.ruler}
        boundary={[0, 100, 1000, 10000]}
        steps={[0.1, 1, 10]}
        defaultValue={500}
        onValueChange={setAmount}
      />
      <Text style={styles.chosen}>{ratio.toFixed(2)}%</Text>
      <RulerView style={styles.ruler} boundary={[0, 20]} steps={[0.1]} defaultValue={4} onValueChange={setRatio} />
      <Action label="重画" run={() => redraw((count) => count + 1)} />
    </View>
  );
};

const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center'},
  wheels: {alignSelf: 'stretch', flexDirection: 'row'},
  chosen: {marginVertical: 12, fontSize: 17, fontWeight: '500', color: '#262626'},
  ruler: {alignSelf: 'stretch', marginHorizontal: 15},
});
