import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {YuqingJiankongPage} from './YuqingJiankongPage';

const play = playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

test('a section that was folded and emptied shows what is added to it', async () => {
  const {navigation, cover, uncover} = playNavigation();
  render(<YuqingJiankongPage navigation={navigation} route={{key: 'a', name: 'YuqingJiankongPage'}} />);
  await pass();
  const {watched} = play.world().managers[0];
  const {fund} = watched;
  const [first] = play.world().sentiment.fund.filter(({code}) => fund.includes(code));
  const isSeen = () => screen.queryByText(first?.name ?? '') !== null;
  expect(isSeen()).toBe(true);

  fireEvent.press(screen.getByText('自选基金舆情'));
  expect(isSeen()).toBe(false);
  for (const codes of [[], fund]) {
    watched.fund = codes;
    cover();
    uncover();
    await pass();
  }
  expect(isSeen()).toBe(true);
});
