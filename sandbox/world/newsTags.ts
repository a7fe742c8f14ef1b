import {THEMES} from './funds';

/** By what news can be filtered: three groups of tags, each tag with its sub-tags. */
const GROUPS: Record<string, Record<string, string[]>> = {
  属性: {
    市场: ['宏观政策', '市场行情', '海外市场', '行业动态'],
    产品: ['新发产品', '产品公告', '业绩点评', '分红派息'],
    投教: ['理财入门', '资产配置', '风险提示', '客户问答'],
  },
  分类: {
    基金: ['股票基金', '债券基金', '货币基金', '指数基金', 'QDII基金'],
    银行理财: ['现金管理', '固定收益', '混合类'],
    保险: ['年金保险', '重疾保险', '终身寿险', '医疗保险'],
    信托私募: ['集合信托', '私募证券', '家族信托'],
    黄金商品: ['黄金', '大宗商品'],
  },
  话题: {
    行业热点: THEMES.map(({name}) => name),
    人生规划: ['养老规划', '子女教育', '财富传承', '个人养老金'],
    市场热议: ['利率走势', '汇率波动', '中长期资金入市'],
  },
};

/** The ids of tags are multiples of this. The ids of a tag's sub-tags follow directly after its own. */
const ROOM = 100;

export const newsTags = Object.entries(GROUPS).map(([type, tags], i) => ({
  type,
  tag: Object.entries(tags).map(([name, children], j) => {
    const id = (i * 10 + j + 1) * ROOM;
    return {id, name, children_tag: children.map((child, k) => ({id: id + k + 1, name: child}))};
  }),
}));

const ids = new Map(
  newsTags.flatMap(({tag}) => tag.flatMap((one) => one.children_tag.map(({id, name}) => [name, id]))),
);

export const tagId = (name: string) => {
  const id = ids.get(name);
  if (id === undefined) {
    throw new Error(`No news tag is called ${name}`);
  }
  return id;
};

const groupOf = (id: number) => Math.floor((id / ROOM - 1) / 10);

/** Whether an article fits a filter: in each group with chosen tags, the article must have at least one of them. */
export const hasTags = (own: readonly number[], asked: readonly number[]) =>
  newsTags.every((_, group) => {
    const wanted = asked.filter((id) => groupOf(id) === group);
    return !wanted.length || wanted.some((id) => own.some((tag) => tag === id || tag - (tag % ROOM) === id));
  });
