/*
 * Draws a client's spending from one table, in which a row joins an amount to the ages at which it
 * is paid. The same table serves wheelOf, so the row that is drawn and the wheel that it opens
 * can't disagree. The fields lie directly in the record, without lists, so a field's name is
 * enough to find its limit.
 */
import {expenditureLimits} from '../records/limits';
import {type ExpenditureInfo, isChosen} from '../records/wealthInfo';
import {Group} from './formViews';
import {PartEditor} from './PartEditor';

type Field = keyof ExpenditureInfo;

type Row = {
  field: Field;
  label: string;
  /**
   * Chooses the unit: a single sum, or an amount per year.
   */
  isOnce?: boolean;
  most?: number;
  /**
   * Without it, numberProps takes 1000, just as it takes 7 for a missing `most`.
   */
  end?: number;
  /** The field with the age at which it is paid, or the fields with the first and the last age. */
  time?: {label: string; fields: [Field] | [Field, Field]};
  /** The field that is true if a question from the server is about this row. */
  mark?: Field;
};

/**
 * The order here is the order on the screen.
 */
const ROWS: Row[] = [
  {field: 'dailyExpenditure', label: '日常生活支出', mark: 'isDailyExpenditure'},
  {field: 'entertainmentExpenditure', label: '娱乐支出', mark: 'isEntertainmentExpenditure'},
  {field: 'eduExpenditure', label: '教育支出', time: {label: '持续时间', fields: ['eduStartTime', 'eduEndTime']}},
  {
    field: 'insExpenditure',
    label: '保险支出',
    most: 6,
    end: 100,
    time: {label: '持续时间', fields: ['insStartTime', 'insEndTime']},
  },
  {field: 'studyExpenditure', label: '子女留学', isOnce: true, time: {label: '发生时间', fields: ['studyTime']}},
  {field: 'medExpenditure', label: '医疗支出', time: {label: '开始时间', fields: ['medTime']}},
  {
    field: 'serMedExpenditure',
    label: '大病医疗支出',
    isOnce: true,
    time: {label: '发生时间', fields: ['serMedTime']},
    mark: 'isSerMedExpenditure',
  },
  {
    field: 'otherExpenditure',
    label: '其他持续性支出(非还贷)',
    time: {label: '持续时间', fields: ['otherStartTime', 'otherEndTime']},
  },
  {
    field: 'otherOnceExpenditure',
    label: '其他一次性支出',
    isOnce: true,
    end: 10000,
    time: {label: '发生时间', fields: ['otherOnceTime']},
  },
];

/** What a client spends. */
export class ExpenditureInfoContent extends PartEditor<ExpenditureInfo> {
  protected override limitOf(field: string) {
    return expenditureLimits[field];
  }

  protected override wheelOf(field: string) {
    // A range is known by its first field: "eduStartTime" opens a wheel with two columns, which
    // also fills "eduEndTime". Asking for "eduEndTime" itself finds nothing.
    const time = ROWS.find((row) => row.time?.fields[0] === field)?.time;
    return time && this.ageAhead(time.label, ...time.fields);
  }

  protected override renderRows() {
    const {data} = this.props;
    return ROWS.map(({field, label, isOnce, most, end, time, mark}) => {
      const isMarked = mark && data[mark] === true;
      const [first, last] = time?.fields ?? [];
      const age = first && data[first];
      // A range reads like "45岁 ～ 60岁", a single age like "45岁", and an age not yet chosen is
      // blank. It is passed on because renderPickView would otherwise show just the bare number in
      // the first field.
      const shown = first && last ? this.spanIn(first, last) : isChosen(age) ? `${age}岁` : '';
      return (
        <Group key={field}>
          {this.renderInputTypeView({label, unit: isOnce ? '(万)' : '(万/年)', field, most, end, isMarked})}
          {time && first ? this.renderPickView(first, {label: time.label, isIndented: true, isMarked}, shown) : null}
        </Group>
      );
    });
  }
}
