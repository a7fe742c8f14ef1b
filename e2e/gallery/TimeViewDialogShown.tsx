/*
 * Shows the date dialog in two roles: choosing a period for statistics, and choosing a day that
 * has a report. The page keeps the choices in its state and passes them back to the dialogs as
 * props. The buttons open the dialogs through refs, and the callbacks decide when to hide them.
 */
import {createRef, useState} from 'react';
import {View} from 'react-native';
import {TimeViewDialog} from '../../src/commonView/TimeViewDialog/TimeViewDialog';
import {ID_7_DAYS, ID_30_DAYS, ID_180_DAYS, ID_TODAY, ID_ZIDINGYI} from '../../src/core/StatIds';
import {writeDate} from '../../src/core/texts/dates';
import {Header} from '../../src/tessara/Header';
import {Overlay} from '../../src/tessara/Overlay';
import {Text} from '../../src/tessara/Text';
import {Toast} from '../../src/tessara/Toast';
import {Action} from './Action';

const period = createRef<TimeViewDialog>();
const day = createRef<TimeViewDialog>();

const custom = () => ({date: '自定义', eventId: ID_ZIDINGYI});
/**
 * The custom entry must stay at index 4, where `chooseList` replaces it.
 */
const periods = [
  {date: '今日', eventId: ID_TODAY},
  {date: '近7日', eventId: ID_7_DAYS},
  {date: '近30日', eventId: ID_30_DAYS},
  {date: '近半年', eventId: ID_180_DAYS},
  custom(),
];

/** Some working days of a month, as a server would send them. */
const reported = (month: string) =>
  [3, 4, 10, 11, 17, 18, 24, 25].map((date) => `${month}-${String(date).padStart(2, '0')}`);

export const Shown = () => {
  const [chosen, setChosen] = useState({date: '近7日', startDate: '', endDate: ''});
  // Kept as text such as 2024-03-15, so its first seven characters are the month that `reported`
  // needs.
  const [date, setDate] = useState(writeDate(new Date(), 'yyyy-MM-dd'));
  const [data, setData] = useState(reported(date.slice(0, 7)));
  return (
    <View style={{flex: 1}}>
      <Header title="获客线索" canGoBack />
      <View style={{flex: 1, padding: 15}}>
        <Text>
          {chosen.date}，{date}
        </Text>
        <Action label="统计周期" run={() => period.current?.show()} />
        <Action label="汇报日" run={() => day.current?.show()} />
      </View>
      <TimeViewDialog
        ref={period}
        useModal
        isPopup={false}
        topHeight={0}
        isPosition
        dateList={periods}
        {...chosen}
        chooseList={(label) => {
          // Puts a new object in the last place, so nothing written to the old one remains. The
          // array is the same as before; it's the new state set next that makes the dialog render
          // again.
          periods[4] = custom();
          setChosen({date: label, startDate: '', endDate: ''});
        }}
        timePress={(startDate, endDate) => {
          // Both ends of the range are known by now, so the dialog can close. Choosing an entry of
          // the list doesn't close it from here.
          setChosen({date: `${startDate}~${endDate}`, startDate, endDate});
          period.current?.hide();
        }}
        onCancel={() => period.current?.hide()}
      />
      <TimeViewDialog
        ref={day}
        useModal
        isPopup={false}
        topHeight={0}
        date={date}
        data={data}
        onTouchClick={(text, isDay) => {
          // The dialog reports months as well as days. A month loads its list of days after 300
          // ms, like an answer from a server.
          if (!isDay) {
            setTimeout(() => setData(reported(text.slice(0, 7))), 300);
          } else if (data.includes(text)) {
            // The day is accepted only if the list has it in exactly the same written form.
            // Otherwise the dialog stays open for another try.
            setDate(text);
            day.current?.hide();
          } else {
            Toast.show('暂无数据');
          }
        }}
        onCancel={() => day.current?.hide()}
      />
      <Overlay />
    </View>
  );
};
