import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playSandbox} from '../../../sandbox/playSandbox';
import type {ZixunListQuery} from '../../core/api/news';
import type {Id} from '../../core/ids';
import {isSecondTap} from '../../tessara/tapPairs';
import {TopicZixunListPage} from './TopicZixunListPage';

const play = playSandbox();

const asked: string[] = [];
/** The topics whose answers take a second. */
let slow: Id[] = [];

beforeEach(() => {
  asked.length = 0;
  slow = [];
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    const query = (await request.clone().json()) as ZixunListQuery & {subject_id?: Id};
    if (request.url.endsWith('/query_news_list')) {
      asked.push(`${query.flag ? 'hottest' : 'newest'} ${query.topic_id} page ${query.page}`);
    }
    if (slow.includes(query.topic_id ?? query.subject_id ?? '')) {
      await new Promise((resolve) => setTimeout(resolve, 1000));
    }
    return fetch(request);
  };
});

const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

const page = (subject_id?: string) => (
  <TopicZixunListPage route={{key: 'a', name: 'TopicZixunListPage', params: {subject_id}}} />
);

const topics = () => play.world().news.topics.map(({id, name}) => ({id, name}));

test('a second tap on a tab within 200 ms reloads its list', async () => {
  const [topic] = topics();
  render(page(topic?.id));
  await pass(1000);
  const tap = async (tab: string, pause: number) => {
    // The app would hold back a tap that it takes for the second of a pair.
    expect(isSecondTap({time: Date.now(), x: tab === '最新' ? 90 : 280, y: 300, view: tab, role: 'tab'})).toBe(false);
    fireEvent.press(screen.getByText(tab));
    await pass(pause);
  };
  expect(asked).toEqual([`newest ${topic?.id} page 1`]);
  await tap('最热', 1000);
  expect(asked).toEqual([`newest ${topic?.id} page 1`, `hottest ${topic?.id} page 1`]);

  asked.length = 0;
  await tap('最新', 250);
  await tap('最新', 250);
  await tap('最热', 100);
  await tap('最新', 100);
  expect(asked).toEqual([]);
  await tap('最新', 1000);
  await tap('最热', 100);
  await tap('最热', 1000);
  expect(asked).toEqual([`newest ${topic?.id} page 1`, `hottest ${topic?.id} page 1`]);
});

test('an open screen can change to another topic, and then ignores a late answer about the first one', async () => {
  const [first, second] = topics();
  slow = [first?.id ?? ''];
  const {rerender} = render(page(first?.id));
  await pass(500);
  rerender(page(second?.id));
  await pass(2000);
  expect(screen.getAllByText(second?.name ?? '')).toHaveLength(2);
  const newest = play.world().news.articles.find(({tags}) => tags.includes(Number(second?.id)));
  expect(screen.getAllByText(newest?.title ?? '', {includeHiddenElements: true})[0]).toBeTruthy();
  const old = play.world().news.articles.find(({tags}) => tags.includes(Number(first?.id)));
  expect(screen.queryByText(old?.title ?? '', {includeHiddenElements: true})).toBeNull();
});

test('without a topic there are no lists, and "--" stands for the counts', async () => {
  render(page());
  await pass(1000);
  expect(screen.getByText('最热')).toBeTruthy();
  expect(screen.getAllByText('--')).toHaveLength(3);
  expect(asked).toEqual([]);
});
