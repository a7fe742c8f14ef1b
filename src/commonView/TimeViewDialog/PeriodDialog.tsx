import {type RefObject, useMemo} from 'react';
import {getEndDate} from '../../core/texts/periods';
import {TimeViewDialog} from './TimeViewDialog';

/** A period: its label, and its first and last day ("yyyy-MM-dd") if the user has chosen them. Otherwise the days are empty. */
export type Period = {period: string; start: string; end: string};

/** The first and the last day of a period, as the servers are asked for it. */
export const daysOf = ({period, start, end}: Period) =>
  [start || getEndDate(period), end || getEndDate('今日')] as const;

type Props = {
  dialog: RefObject<TimeViewDialog | null>;
  /**
   * If there are four or more, the last one lets the user choose two days. If there are fewer, the owner must close the dialog.
   */
  periods: {date: string; eventId?: string}[];
  chosen: Period;
  onChoose: (chosen: Period, eventId?: string) => void;
  onHide?: () => void;
};

/** Drops from the top of the screen, and lets the user choose the period that a list is about. */
export const PeriodDialog = ({dialog, periods, chosen, onChoose, onHide}: Props) => {
  const {period, start, end} = chosen;
  // The dialog changes this list to mark what is chosen. So it gets a copy, and a new one after each choice.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each choice needs a new copy.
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
