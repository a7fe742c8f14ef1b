/*
 * A screen for trying out the one-column and the two-column age picker. Both dialogs stay mounted
 * and are opened and closed through their refs, while the chosen ages live in the screen's state.
 * A confirmed choice goes into that state, and from there into the line of text and the index at
 * which the picker starts next time.
 */
import {createRef, useState} from 'react';
import {View} from 'react-native';
import {AgePickerDialog} from '../../src/commonView/sheets/AgePickerDialog';
import {TwoColumnPickerDialog} from '../../src/commonView/sheets/TwoColumnPickerDialog';
import {Header} from '../../src/tessara/Header';
import {Overlay} from '../../src/tessara/Overlay';
import {Text} from '../../src/tessara/Text';
import {Toast} from '../../src/tessara/Toast';
import {Action} from './Action';

const age = createRef<AgePickerDialog>();
const years = createRef<TwoColumnPickerDialog>();

/**
 * The ages 31 to 85. An age's index is the age less 31, so 60 starts at 29.
 */
const ages = Array.from({length: 55}, (_, i) => i + 31);

export const Shown = () => {
  const [retirement, setRetirement] = useState(60);
  const [range, setRange] = useState([40, 60]);
  return (
    <View style={{flex: 1}}>
      <Header title="客户资料" canGoBack />
      <View style={{flex: 1, padding: 15}}>
        <Text>{`${retirement}岁退休，保障${range.join('至')}岁`}</Text>
        <Action label="退休年龄" run={() => age.current?.show()} />
        <Action label="保障年龄" run={() => years.current?.show()} />
      </View>
      <AgePickerDialog
        ref={age}
        useModal
        list={ages}
        defIndex={ages.indexOf(retirement)}
        title="退休年龄"
        rightText="确定"
        cleanAllBtn
        cleanAllPress={() => age.current?.hide()}
        rightTitlePress={(chosen: number) => {
          // The picker hands over the age, not its index. The screen has to close the dialog
          // itself.
          setRetirement(chosen);
          age.current?.hide();
        }}
      />
      <TwoColumnPickerDialog
        ref={years}
        useModal
        list={ages}
        defLeftIndex={ages.indexOf(range[0] ?? 0)}
        defRightIndex={ages.indexOf(range[1] ?? 0)}
        title="保障年龄"
        rightText="确定"
        cancelPress={(...chosen: number[]) => Toast.show(`未保存 ${chosen.join('至')}`)}
        rightTitlePress={(...chosen: number[]) => {
          // The left and the right age arrive as two arguments and are kept as a pair, in that
          // order.
          setRange(chosen);
          years.current?.hide();
        }}
      />
      <Overlay />
    </View>
  );
};
