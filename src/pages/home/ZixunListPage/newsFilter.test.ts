import {GlobalData, type ZixunTag} from '../../../core/GlobalData';
import {generateZixunRequestBody, groupAt, pressChild, TIME_GROUP} from './newsFilter';

const insurance = (): ZixunTag => ({
  id: 9,
  name: '保险',
  children_tag: [
    {name: '全部'},
    {id: 91, name: '年金'},
    {id: 92, name: '重疾'},
    {id: 93, name: '医疗'},
    {id: 94, name: null},
    {name: null},
  ],
});

const askedFor = (...tag: ZixunTag[]) => {
  GlobalData.zixunFilterData = [{type: '分类', tag}];
  return generateZixunRequestBody(1, 20).ids;
};

test.each([
  ['全部', '全部 年金 重疾 医疗', [9]],
  ['全部 年金', '重疾 医疗', [92, 93]],
  ['全部 年金 年金', '全部 年金 重疾 医疗', [91, 92, 93]],
  ['全部 全部', '', []],
  ['医疗 年金', '年金 医疗', [91, 93]],
  ['年金 重疾 医疗', '全部 年金 重疾 医疗', [91, 92, 93]],
  ['年金 重疾 医疗 全部', '', []],
])('pressing %s chooses %s', (presses, chosen, ids) => {
  const tag = insurance();
  const children = tag.children_tag ?? [];
  for (const press of presses.split(' ')) {
    pressChild(tag, children.find(({name}) => name === press) ?? tag);
  }
  const marked = children.filter(({checked}) => checked).map(({name}) => name);
  expect([marked.join(' '), askedFor(tag)]).toEqual([chosen, ids]);
});

test('a tag that is chosen as a whole is sent in place of its sub-tags, and sub-tags without a name are left out', () => {
  const children_tag = insurance().children_tag?.map((child) => ({...child, checked: true}));
  expect(askedFor({...insurance(), checked: true, children_tag})).toEqual([9]);
  expect(askedFor({...insurance(), children_tag})).toEqual([91, 92, 93]);
});

test('the time keeps its tab if the server leaves out another group', () => {
  const groups = ['属性', '时间'].map((type) => ({type, tag: []}));
  expect([0, 1, 2, TIME_GROUP].map((tab) => groupAt(groups, tab)?.type)).toEqual([
    '属性',
    undefined,
    undefined,
    '时间',
  ]);
});
