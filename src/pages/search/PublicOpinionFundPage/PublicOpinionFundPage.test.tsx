/*
 * Walks through both tabs of the news screen by pressing their texts and records which list asks
 * for its first page. The sandbox's `fetch` is wrapped for this, so requests are still answered as
 * usual.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {PublicOpinionFundPage} from './PublicOpinionFundPage';

const play = playSandbox();

const press = async (text: string) => {
  fireEvent.press(screen.getByText(text));
  // Lets a second of fake time pass inside `act`, so that answers and redraws are done before the
  // next press.
  await act(() => jest.advanceTimersByTimeAsync(1000));
};

test('the option of the first list doesn’t load the second one again', async () => {
  const asked: string[] = [];
  const {fetch} = play;
  play.fetch = async (request) => {
    // `page=1` must end there, so later pages such as 10 aren't counted.
    const [, name] = request.url.match(/\/sentiment\/.*\/(\w+)\?.*page=1(&|$)/) ?? [];
    asked.push(...(name ? [name] : []));
    return fetch(request);
  };
  const {navigation} = playNavigation();
  render(<PublicOpinionFundPage navigation={navigation} route={{key: 'a', name: 'PublicOpinionFundPage'}} />);
  for (const text of ['基金经理变更', '资讯预警', '资讯预警', '管理人负面资讯', '确定', '基金经理变更']) {
    await press(text);
  }
  expect(asked).toEqual(['information', 'manage_change', 'information']);
});
