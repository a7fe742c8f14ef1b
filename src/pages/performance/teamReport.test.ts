import type {MemberEntry, ReportIndicator} from '../../core/api/performance';
import {enterForMember, entriesFor, memberValue, noteReason, typeTeamValue} from './teamReport';

const MEMBER = {dept_id: 20, staff_id: 401};

const indicator = (index_id: number, value: number | null, own: Partial<MemberEntry>, other?: number) => ({
  index_id,
  name: `指标${index_id}`,
  unit_name: '',
  required: true,
  value,
  data: [
    {...MEMBER, name: '陈思远', ...own},
    {dept_id: 20, staff_id: 402, name: '周雨桐', value: other},
  ],
});

type Report = ReportIndicator[];

/** Fills in the form for the member with the typed value. Without one, the form is confirmed as it is. */
const enter = (typed?: number | string | null) => (report: Report) =>
  enterForMember(
    report,
    MEMBER,
    entriesFor(report, MEMBER).map((entry) => (typed === undefined ? entry : {...entry, value: typed})),
  );
const note = (report: Report) => noteReason(report, MEMBER, 1, {reason: '休假', forAll: false});
const type = (value: number) => (report: Report) => typeTeamValue(report, 1, value);

type Step = [change: (report: Report) => Report, team: number | null, member: number | null];

test.each<[string, number | null, Partial<MemberEntry>, number | undefined, Step[]]>([
  [
    'a value is entered, changed, and gives way to a reason',
    20,
    {},
    20,
    [
      [enter(5), 25, 5],
      [enter(3), 23, 3],
      [note, 20, null],
      [note, 20, null],
      [enter(4), 24, 4],
    ],
  ],
  [
    'a typed team value stays',
    20,
    {},
    20,
    [
      [type(50), 50, null],
      [enter(5), 50, 5],
      [note, 50, null],
    ],
  ],
  [
    'what is missing stays missing',
    null,
    {},
    undefined,
    [
      [enter(), null, null],
      [enter('-'), null, null],
      [note, null, null],
      [enter(0), 0, 0],
      [note, null, null],
      [enter(5), 5, 5],
      [enter(null), null, null],
    ],
  ],
  [
    'a missing team value begins with what the others reported',
    null,
    {},
    8,
    [
      [enter(), null, null],
      [enter(5), 13, 5],
      [note, 8, null],
    ],
  ],
  [
    "a member's own figure is corrected, and comes back when the correction goes",
    28,
    {value: 8},
    20,
    [
      [enter(), 28, 8],
      [enter(10), 30, 10],
      [enter(), 30, 10],
      [enter(12), 32, 12],
      [enter(null), 28, 8],
      [enter(9), 29, 9],
      [note, 28, 8],
    ],
  ],
  [
    'hundredths add up',
    0.1,
    {},
    0.1,
    [
      [enter(0.2), 0.3, 0.2],
      [enter('0.7'), 0.8, 0.7],
      [note, 0.1, null],
    ],
  ],
])('%s', (_what, team, own, other, steps) => {
  let report: Report = [indicator(1, team, own, other)];
  for (const [change, teamAfter, memberAfter] of steps) {
    report = change(report);
    const [{value, data = []} = indicator(0, null, {})] = report;
    expect([value, memberValue(data[0] as MemberEntry)]).toEqual([teamAfter, memberAfter]);
  }
});

test('a reason for all is noted for the chosen indicator and for those without a value, and for no other', () => {
  const report = [indicator(1, 5, {replace_value: 5}), indicator(2, 28, {value: 8}, 20), indicator(3, 7, {}, 7)];
  const noted = noteReason(report, MEMBER, 1, {reason: '休假', forAll: true});
  expect(noted.map(({value, data}) => [value, data?.[0]?.reason])).toEqual([
    [null, '休假'],
    [28, undefined],
    [7, '休假'],
  ]);
  expect(noted[1]).toBe(report[1]);
});

test('the form has only the indicators that the member reports on, and values that weren’t changed stay as they are', () => {
  const without = {...indicator(2, 6, {}), data: []};
  const report = [
    indicator(1, 8, {value: 8}),
    without,
    indicator(3, 0, {value: 0}),
    indicator(4, 3, {reason: '休假'}, 3),
  ];
  const entries = entriesFor(report, MEMBER);
  expect(entries.map(({index_id, value}) => [index_id, value])).toEqual([
    [1, 8],
    [3, 0],
    [4, null],
  ]);
  expect(enterForMember(report, MEMBER, entries)).toEqual(report);
  const changed = enterForMember(
    report,
    MEMBER,
    entries.map((entry) => ({...entry, value: 4})),
  );
  expect(changed.map(({value, replaced, data}) => [value, replaced, data?.[0]?.reason])).toEqual([
    [4, true, null],
    [6, undefined, undefined],
    [4, true, null],
    [7, true, null],
  ]);
});
