import type {MemberEntry, ReportIndicator} from '../../core/api/performance';
import {type Id, isSameId} from '../../core/ids';
import {Logger} from '../../core/Logger';
import {typedNumber} from './numberInput';
import type {ReasonResult} from './RemarkReasonPage';

/** The ids by which a member is found in each indicator of a team's report. */
type Member = Pick<MemberEntry, 'dept_id' | 'staff_id'>;

/** The value that counts for a member: the one that the leader has entered, or else the one that the member has reported. */
export const memberValue = ({value, replace_value}: MemberEntry) => replace_value ?? value ?? null;

/** A branch has no `staff_id`, so its `dept_id` alone names it. */
const isSameStaff = (one: Id | null, other: Id | null) => one === other || isSameId(one, other);

const keyOf = ({dept_id, staff_id}: Member) => `${dept_id} ${staff_id}`;

const rowOf = ({data}: ReportIndicator, {dept_id, staff_id}: Member) =>
  data?.find((row) => isSameId(row.dept_id, dept_id) && isSameStaff(row.staff_id, staff_id));

const sumOf = (rows: MemberEntry[]) => rows.reduce((sum, row) => sum + (memberValue(row) ?? 0), 0);

/**
 * The team's value after the value of one member has changed. It changes by the same difference. If it is missing, it starts from
 * the sum of the members' values. If no member has a value left, and it comes to 0, it is missing again.
 */
const followRows = ({value, data = []}: ReportIndicator, before: MemberEntry, after: MemberEntry) => {
  const difference = (memberValue(after) ?? 0) - (memberValue(before) ?? 0);
  Logger.log('YejiTianbaoAdminPage', `diff ${difference}`);
  const sum = typedNumber((typedNumber(value) ?? sumOf(data)) + difference);
  const isExplained = data.some((row) => memberValue(row === before ? after : row) !== null);
  return sum === 0 && !isExplained ? null : sum;
};

const changeRow = (indicator: ReportIndicator, row: MemberEntry, changes: Partial<MemberEntry>): ReportIndicator => {
  const changed = {...row, ...changes};
  // `edit` means that the leader has typed the team's value. It then stays as it is.
  const isFollowing = !indicator.edit && memberValue(changed) !== memberValue(row);
  return {
    ...indicator,
    data: indicator.data?.map((one) => (one === row ? changed : one)),
    value: isFollowing ? followRows(indicator, row, changed) : indicator.value,
  };
};

/**
 * The form in which a leader enters a member's values. It has only the indicators that the member reports on, with the values
 * that count now.
 */
export const entriesFor = (report: ReportIndicator[], member: Member): ReportIndicator[] =>
  report.flatMap((indicator) => {
    const row = rowOf(indicator, member);
    const {index_id, name, unit_name, required} = indicator;
    return row ? [{index_id, name, unit_name, required, value: memberValue(row)}] : [];
  });

/** Takes over what the leader has entered for a member. If a field was emptied, the member's own value counts again. */
export const enterForMember = (report: ReportIndicator[], member: Member, entries: ReportIndicator[]) =>
  report.map((indicator) => {
    const row = rowOf(indicator, member);
    const entry = entries.find(({index_id}) => isSameId(index_id, indicator.index_id));
    if (!row || !entry) {
      return indicator;
    }
    const replace_value = typedNumber(entry.value);
    return memberValue({...row, replace_value}) === typedNumber(memberValue(row))
      ? indicator
      : {...changeRow(indicator, row, {replace_value, reason: null}), replaced: true};
  });

/**
 * Notes why a member hasn't reported an indicator. This removes a value that the leader has entered there. With `forAll`, the
 * reason is also noted for the member's other indicators without a value.
 */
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

/** Sets the team's value as the leader has typed it. It no longer follows the members' values. */
export const typeTeamValue = (report: ReportIndicator[], index_id: Id, value: number) =>
  report.map((indicator) => (isSameId(indicator.index_id, index_id) ? {...indicator, value, edit: true} : indicator));

/** Takes over what members have reported since the report was loaded. What the leader has entered stays. */
export const takeReported = (report: ReportIndicator[], fresh: ReportIndicator[]) =>
  report.map((indicator) => {
    const its = fresh.find(({index_id}) => isSameId(index_id, indicator.index_id))?.data ?? [];
    // A team may have thousands of members.
    const rows = new Map(its.map((row) => [keyOf(row), row]));
    return (indicator.data ?? []).reduce((changed, known) => {
      const {value} = rows.get(keyOf(known)) ?? known;
      return value === known.value ? changed : changeRow(changed, known, {value});
    }, indicator);
  });
