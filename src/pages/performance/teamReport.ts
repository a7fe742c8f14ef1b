import type {MemberEntry, ReportIndicator} from '../../core/api/performance';
import {type Id, isSameId} from '../../core/ids';
import {Logger} from '../../core/Logger';
import {typedNumber} from './numberInput';
import type {ReasonResult} from './RemarkReasonPage';

/** What names a member in every indicator of a team's report. */
type Member = Pick<MemberEntry, 'dept_id' | 'staff_id'>;

/** What counts for a member: what the leader entered corrects what the member reported. */
export const memberValue = ({value, replace_value}: MemberEntry) => replace_value ?? value ?? null;

const rowOf = ({data}: ReportIndicator, {dept_id, staff_id}: Member) =>
  data?.find((row) => isSameId(row.dept_id, dept_id) && isSameId(row.staff_id, staff_id));

const sumOf = (rows: MemberEntry[]) => rows.reduce((sum, row) => sum + (memberValue(row) ?? 0), 0);

/** The team's value follows the rows. One that is missing is what they come to, and goes with the last of them. */
const followRows = ({value, data = []}: ReportIndicator, before: MemberEntry, after: MemberEntry) => {
  const difference = (memberValue(after) ?? 0) - (memberValue(before) ?? 0);
  Logger.log('YejiTianbaoAdminPage', `diff ${difference}`);
  const sum = typedNumber((typedNumber(value) ?? sumOf(data)) + difference);
  const isExplained = data.some((row) => memberValue(row === before ? after : row) !== null);
  return sum === 0 && !isExplained ? null : sum;
};

const changeRow = (indicator: ReportIndicator, row: MemberEntry, changes: Partial<MemberEntry>): ReportIndicator => {
  const changed = {...row, ...changes};
  const isFollowing = !indicator.edit && memberValue(changed) !== memberValue(row);
  return {
    ...indicator,
    data: indicator.data?.map((one) => (one === row ? changed : one)),
    value: isFollowing ? followRows(indicator, row, changed) : indicator.value,
  };
};

/** The form in which the leader enters a member's values: what counts now, where the member has something to report. */
export const entriesFor = (report: ReportIndicator[], member: Member): ReportIndicator[] =>
  report.flatMap((indicator) => {
    const row = rowOf(indicator, member);
    const {index_id, name, unit_name, required} = indicator;
    return row ? [{index_id, name, unit_name, required, value: memberValue(row)}] : [];
  });

/** Takes over what was entered for a member. An emptied entry leaves what the member reported. */
export const enterForMember = (report: ReportIndicator[], member: Member, entries: ReportIndicator[]) =>
  report.map((indicator) => {
    const row = rowOf(indicator, member);
    const entry = entries.find(({index_id}) => isSameId(index_id, indicator.index_id));
    if (!row || !entry) {
      return indicator;
    }
    const replace_value = typedNumber(entry.value);
    return memberValue({...row, replace_value}) === memberValue(row)
      ? indicator
      : {...changeRow(indicator, row, {replace_value, reason: null}), replaced: true};
  });

/** Notes why a member hasn't reported an indicator, in place of what was entered; `forAll`: also where nothing is known. */
export const noteReason = (
  report: ReportIndicator[],
  member: Member,
  index_id: Id,
  {reason, forAll}: ReasonResult,
): ReportIndicator[] =>
  report.map((indicator) => {
    const row = rowOf(indicator, member);
    return row && (isSameId(indicator.index_id, index_id) || (forAll && memberValue(row) === null))
      ? changeRow(indicator, row, {replace_value: null, reason})
      : indicator;
  });

/** From here on the team's value stays as it was typed. */
export const typeTeamValue = (report: ReportIndicator[], index_id: Id, value: number) =>
  report.map((indicator) => (isSameId(indicator.index_id, index_id) ? {...indicator, value, edit: true} : indicator));
