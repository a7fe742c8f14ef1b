import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {type PersonChange, watchPeople} from '../../core/people/people';
import {VisitorListPage} from './VisitorListPage';

const play = playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(1500));

test('lists that show a visitor hear that they have become a client', async () => {
  const changes: PersonChange[] = [];
  const stop = watchPeople((change) => changes.push(change));
  render(<VisitorListPage navigation={playNavigation().navigation} />);
  await pass();
  fireEvent.press(screen.getAllByText('升级为客户')[0] as never);
  await pass();
  const [client] = play.world().managers[0].clients;
  expect(changes).toEqual([
    {
      type: 'upgraded',
      client_id: client?.id,
      visitor_id: client?.record.related_visitor_id,
      zuhe_code: client?.portfolio.code,
    },
    {type: 'added'},
  ]);
  stop();
});
