import {addressOf} from '../../addresses';
import {aboutStock, type CardAnswer} from './answer';

const pageOf = (seq: number) => addressOf(`/finance/page/commonnews?seq=${seq}`);

/** The newest first. The last ones have no summary, and one has no page. */
const ABOUT_STOCK = [
  {
    title: '<em>远岫医药</em>三季度净利润同比增长28%，创新药收入占比首次过半',
    summ: '　　公司称，前三季度研发投入12.6亿元，两款新药进入医保目录后放量明显。',
    date: '2024-10-28 19:42',
    source: '青石证券报',
  },
  {
    title: '远岫医药拟回购不超过5亿元股份',
    summ: '回购价格上限为每股96元。',
    date: '2024-10-21 18:05',
    source: '公司公告',
  },
  {title: '一周内三家机构上调远岫医药盈利预测', date: '2024-10-18 08:30', source: '临江财经'},
  {
    title: '远岫医药与白鹭生物签订抗体药物授权协议，首付款8000万美元',
    summ: '协议覆盖除中国大陆以外的全部市场。',
    date: '2024-10-11 21:17',
    source: '青石证券报',
  },
  {title: '北向资金连续六日增持远岫医药', date: '2024-10-09 16:02', source: '临江财经'},
  {title: '医药板块午后走强，远岫医药涨逾4%', date: '2024-09-30 14:11', source: '市场快讯'},
  {title: '远岫医药投资者开放日纪要', date: '2024-09-26 10:00'},
].map((news, i, {length}) => (i === length - 1 ? news : {...news, URL: pageOf(i + 1)}));

/** What has been in the news. */
export const NEWS: Record<string, CardAnswer> = {
  远岫医药有什么新闻: aboutStock({show_type: 'textblocklinkone', title: '新闻资讯', data: {list: ABOUT_STOCK}}),
};
