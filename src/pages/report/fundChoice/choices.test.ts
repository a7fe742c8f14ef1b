import {newFund, roomFor, tickAll, tickOne, withHoldings} from './choices';

const fund = (code: string) => newFund(code, `${code}基金`);
const others = (count: number) => Array.from({length: count}, (_, i) => fund(`other${i}`));

const LIMIT = 6;
const ROWS = ['a', 'b', 'c'];
const REFUSED = undefined;

test.each([
  ['one place is left', others(5), [], ['a'], REFUSED],
  ['the ticks fill it', others(4), ['b', 'c'], REFUSED, REFUSED],
  ['it is full', others(6), [], REFUSED, REFUSED],
  ['it is full of these very funds', [...others(3), fund('a.OF'), fund('b'), fund('c')], [], ['a'], ROWS],
  ['it has been too long from the start', others(8), [], ['a'], REFUSED],
  ['a tick makes room', others(5), ['a'], [], REFUSED],
  ['all are ticked', others(3), ROWS, ['b', 'c'], []],
])('a list that takes six funds, where %s', (_where, held, ticked, afterRow, afterAll) => {
  const room = roomFor(ROWS, held, LIMIT);
  expect([tickOne(ticked, 'a', room), tickAll(ticked, ROWS, room)]).toEqual([afterRow, afterAll]);
});

test('a fund that is in the list gets the new amount and keeps its code and its loss, and new funds come first', () => {
  const held = [fund('x'), {...fund('000001'), holding_value: '5.00', holding_profit_loss: '-1.00'}];
  const holding = (trade_code: string) => ({trade_code, product_abbreviation: '新名', holding_value: '8.00'});
  const taken = {hold_product_name: '新名', holding_value: '8.00'};
  expect(withHoldings(held, [holding('000001.OF'), holding('000002.OF'), holding('000003.OF')])).toEqual([
    {hold_product_code: '000003.OF', ...taken},
    {hold_product_code: '000002.OF', ...taken},
    held[0],
    {hold_product_code: '000001', ...taken, holding_profit_loss: '-1.00'},
  ]);
});
