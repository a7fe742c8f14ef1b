import {type RefObject, useMemo} from 'react';
import {getEndDate} from '../../core/texts/periods';
import {TimeViewDialog} from './TimeViewDialog';

/** A period by its label, and by its two days where somebody chose those: "yyyy-MM-dd". */
export type Period = {period: string; start: string; end: string};

/** The first and the last day of a period, as the servers are asked for it. */
export const daysOf = ({period, start, end}: Period) =>
  [start || getEndDate(period), end || getEndDate('今日')] as const;

type Props = {
  dialog: RefObject<TimeViewDialog | null>;
  /** Of four and more, the last one lets the user choose two days. With fewer, the owner closes the dialog. */
  periods: {date: string; eventId?: string}[];
  chosen: Period;
  onChoose: (chosen: Period, eventId?: string) => void;
  onHide?: () => void;
};

/** Drops from the top of the screen, and chooses the period that a list is about. */
export const PeriodDialog = ({dialog, periods, chosen, onChoose, onHide}: Props) => {
  const {period, start, end} = chosen;
  // The dialog marks what is chosen in the very list that it is given.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another choice begins with a list of its own.
  const dateList = useMemo(() => periods.map((one) => ({...one})), [periods, period, start, end]);
  return (
    <TimeViewDialog
      ref={dialog}
      isPopup={false}
      useModal
      topHeight={0}
      isPosition
      dateList={dateList}
      date={period}
      startDate={start}
      endDate={end}
      chooseList={(label, eventId) => onChoose({period: label, start: '', end: ''}, eventId)}
      timePress={(first, last) => {
        dialog.current?.hide();
        onChoose({period: `${first}~${last}`, start: first, end: last}, periods.at(-1)?.eventId);
      }}
      onCancel={() => dialog.current?.hide()}
      onHide={onHide}
    />
  );
};
