import type {Navigate} from '../core/navigation';
import './routes';

test('whoever misspells a screen or what it takes hears of it from the compiler', () => {
  const open: Navigate = jest.fn();
  const visitor = {uId: '1', uid: '1'};
  open('DealUserAllPage', {uId: '1'});
  // @ts-expect-error: no such screen
  open('DealUserAllPag');
  // @ts-expect-error: written out
  open('DealUserAllPage', {uid: '1'});
  // @ts-expect-error: by a name
  open('DealUserAllPage', visitor);
  // @ts-expect-error: spread
  open('DealUserAllPage', {...visitor});
  // @ts-expect-error: another kind
  open('DealUserAllPage', {uId: true});
  // @ts-expect-error: a screen that takes nothing
  open('MAMainPage', visitor);
  // @ts-expect-error: a function in place of a class
  open('MarketingClueDetailsPage', {itm: {clue_id: '1'}});
  const either = 'DealUserAllPage' as 'DealUserAllPage' | 'EditClientPage';
  // @ts-expect-error: one of several screens, of which only the other knows it
  open(either, {uId: '1'});
  expect(open).toHaveBeenCalledTimes(9);
});
