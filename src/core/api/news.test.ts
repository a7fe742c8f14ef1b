/*
 * Tests the news filter and the news list against the sandbox's server. The first test puts its
 * own filter into the sandbox's world, loads it and reads the result from `GlobalData`, then makes
 * the network fail. The second pages through the articles and compares the totals of filtered
 * queries.
 */
import {playSandbox} from '../../../sandbox/playSandbox';
import {GlobalData, type ZixunTag} from '../GlobalData';
import {conditionInfo, queryZixunList, type ZixunItem, type ZixunListQuery} from './news';

const play = playSandbox();

const names = (tags?: ZixunTag[]) => tags?.map(({name}) => name);

test('the filter gains the time and fills the rows of its grids', async () => {
  const tag = ['基金', '理财', '保险', '信托'].map((name, id) => ({id, name}));
  const children = (...texts: string[]) => texts.map((name, id) => ({id: 10 + id, name}));
  const filter = [
    {type: '分类', tag: [{...tag[0], children_tag: children('股票', '债券', '货币')}, ...tag.slice(1)]},
    {type: '话题', tag: [{...tag[0], children_tag: children('养老', '教育')}]},
  ];
  Object.assign(play.world(), {news: {filter}});
  const outcome = jest.fn();
  await conditionInfo(outcome);

  const [kinds, topics, time] = GlobalData.zixunFilterData;
  // Four tags are filled up with blanks to six, the next multiple of three.
  expect(names(kinds?.tag)).toEqual(['基金', '理财', '保险', '信托', '', '']);
  expect(names(kinds?.tag[0]?.children_tag)).toEqual(['全部', '股票', '债券', '货币']);
  // "全部" and two sub-tags make three, an odd number, so a null name is added; the four above need
  // none.
  expect(names(topics?.tag[0]?.children_tag)).toEqual(['全部', '养老', '教育', null]);
  expect([time?.type, names(time?.tag)]).toEqual(['时间', ['今天', '1周', '1月', '3月', '1年', '']]);
  expect(outcome.mock.calls).toEqual([[true, GlobalData.zixunFilterData]]);

  // A failure leaves what was loaded.
  const loaded = GlobalData.zixunFilterData;
  // From here each request fails, so the second call can only report an error.
  globalThis.fetch = () => Promise.reject(new Error('no network'));
  await conditionInfo(outcome);
  expect(GlobalData.zixunFilterData).toBe(loaded);
  expect(outcome).toHaveBeenLastCalledWith(false, expect.stringContaining('no network'));
});

/**
 * Throws on failure, so that a failed query ends the test with its message.
 */
const ask = async (query: Partial<ZixunListQuery>) => {
  const result = await queryZixunList({page: 1, size: 20, ...query});
  if (!result.isSucc) {
    throw new Error(result.data);
  }
  return result.data;
};

test('the pages of the news follow each other, and a filter only leaves what it names', async () => {
  const all: ZixunItem[] = [];
  for (let page = 1; all.length < play.world().news.articles.length; page += 1) {
    const {news_list, total} = await ask({page});
    expect(total).toBe(play.world().news.articles.length);
    // An empty page would never let the loop reach its end.
    expect(news_list.length).toBeGreaterThan(0);
    all.push(...news_list);
  }
  expect(new Set(all.map(({seq}) => seq)).size).toBe(all.length);
  expect(all.every((item, i) => !i || Number(item.create_time) <= Number(all[i - 1]?.create_time))).toBe(true);

  const [attributes] = play.world().news.filter;
  const [whole] = attributes?.tag ?? [];
  const parts = await Promise.all((whole?.children_tag ?? []).map(({id}) => ask({ids: [id]})));
  const {total = 0} = await ask({ids: [whole?.id ?? 0]});
  expect(total).toBeGreaterThan(0);
  // An article with two of these sub-tags would count twice in the sum.
  expect(parts.reduce((sum, part) => sum + (part.total ?? 0), 0)).toBe(total);
  // Needs an article with this tag that is older than a week.
  expect((await ask({ids: [whole?.id ?? 0], date_type: 1})).total).toBeLessThan(total);
});
