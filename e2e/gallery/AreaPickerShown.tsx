/*
 * Demonstrates a region picker against one piece of state, a single string holding both names. The
 * button splits that string to open the dialog, and the dialog's answer is joined back into it, so
 * the next opening starts from the last choice.
 */
import {createRef, useState} from 'react';
import {View} from 'react-native';
import {AreaPickerDialog} from '../../src/tessara/AreaPickerDialog';
import {Header} from '../../src/tessara/Header';
import {Text} from '../../src/tessara/Text';
import {Action} from './Action';

const dialog = createRef<AreaPickerDialog>();

export const Shown = () => {
  const [place, setPlace] = useState('浙江 杭州');
  // The single space is the separator that keep also writes: "浙江 杭州" gives 浙江 and 杭州. A name
  // containing a space would be cut in the wrong place.
  const [province, city] = place.split(' ');
  const keep = (...names: string[]) => setPlace(names.join(' '));
  return (
    <View style={{flex: 1}}>
      <Header title="客户信息" canGoBack />
      <View style={{padding: 15}}>
        <Text style={{fontSize: 16}}>所在地区 {place}</Text>
        <Action label="选择地区" run={() => dialog.current?.show(province, city, keep, '所在地区')} />
      </View>
      <AreaPickerDialog ref={dialog} useModal />
    </View>
  );
};
