/*
 * Shows one date chosen in two ways: inline in a DatePickerView and in a DatePickerDialog opened
 * through a ref. Both report to the same state, which is printed above and passed back to the
 * dialog as its current date at the next opening. A second action opens the dialog with no dates
 * at all and sends the answer to a toast.
 */
import {createRef, useState} from 'react';
import {View} from 'react-native';
import {DatePickerDialog} from '../../src/tessara/DatePickerDialog';
import {DatePickerView} from '../../src/tessara/DatePickerView';
import {Header} from '../../src/tessara/Header';
import {Overlay} from '../../src/tessara/Overlay';
import {Text} from '../../src/tessara/Text';
import {Toast} from '../../src/tessara/Toast';
import {Action} from './Action';

/**
 * Lives outside the component, so it serves one mounted Shown at a time; before the dialog mounts,
 * current is null and a press does nothing.
 */
const dialog = createRef<DatePickerDialog>();

export const Shown = () => {
  // Starts on a leap day. The inline picker gets the same day without dashes, while its bounds
  // have them, so both spellings are exercised.
  const [day, setDay] = useState('2024-02-29');
  return (
    <View style={{flex: 1}}>
      <Header title="定投计算器" canGoBack />
      <View style={{padding: 15}}>
        <Text style={{fontSize: 16}}>定投开始日 {day}</Text>
        <Action
          label="选择日期"
          run={() =>
            dialog.current?.show(
              {nowDateStr: day, startDateStr: '2019-06-18', endDateStr: '2026-03-20'},
              {title: '请选择日期', onRightPress: setDay},
            )
          }
        />
        <Action label="任意日期" run={() => dialog.current?.show({}, {title: '出生日期', onRightPress: Toast.show})} />
      </View>
      <DatePickerView nowDateStr="20240229" startDateStr="2019-06-18" endDateStr="2026-03-20" onDateChange={setDay} />
      <DatePickerDialog ref={dialog} useModal />
      <Overlay />
    </View>
  );
};
