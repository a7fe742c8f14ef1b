import type {Navigate} from '../core/navigation';
import {screens} from '../core/screens';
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

test('and whoever misspells them in a route, on that very line', () => {
  const add = () =>
    screens({
      // @ts-expect-error: the module has no such screen
      VisitorListPag: () => import('../pages/client/VisitorListPage'),
      // @ts-expect-error: no such parameter
      DealUserAllPage: {load: () => import('../pages/client/DealUserAllPage'), fromOutside: ['uid']},
      // @ts-expect-error: the record has no such field
      WrongQuestionsPage: {load: () => import('../pages/exam/WrongQuestionsPage'), fromOutside: ['param.id']},
      // @ts-expect-error: no such parameter to take the id from
      EditClientPage: {load: () => import('../pages/report/EditClientPage'), openOnceFor: ({client_id}) => [client_id]},
      ChatPage: {load: () => import('../pages/client/ChatPage/ChatPage'), fromOutside: ['sid']},
    });
  expect(add).toBeInstanceOf(Function);
});
