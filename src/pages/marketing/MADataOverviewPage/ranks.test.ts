/*
 * Checks the texts that the columns make from a row, without drawing anything. In each case the
 * number is an index into `RANKS`, and the expected texts stand in the order of that list's
 * columns.
 */
import type {VisitorRankRow} from '../../../core/api/marketing';
import {RANKS} from './ranks';

const NOTHING = Number.NaN;

test.each([
  ['new visitors', 0, {total_clues: 1234, duration: 65}, ['1,234', '1m5s']],
  ['more active', 1, {activation_average: 6, activation_compare: 3.5, activation_nearly_7d: 9.5}, ['6.00', '+3.5']],
  ['as active', 1, {activation_average: 6, activation_compare: 0, activation_nearly_7d: 6}, ['6.00', '+0']],
  ['less active', 1, {activation_average: 6, activation_compare: -3, activation_nearly_7d: 3}, ['6.00', '-3']],
  ['unknown', 1, {activation_average: NOTHING, activation_compare: NOTHING, activation_nearly_7d: 3}, ['--', '']],
  [
    'all figures',
    2,
    {today_clues: 0, total_clues: NOTHING, duration: NOTHING, activation_nearly_7d: 3.1},
    ['0', '--', '--', '3.1'],
  ],
])('the figures in a row: %s', (_name, rank, row, texts) => {
  // Only `text` is compared, not colours or notes. The cast is needed because the rows hold just a
  // few fields.
  expect(RANKS[rank]?.columns.map(({cellOf}) => cellOf(row as VisitorRankRow).text)).toEqual(texts);
});
