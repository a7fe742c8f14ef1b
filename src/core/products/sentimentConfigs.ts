import type {SentimentKind} from '../api/sentiment';
import {ID_BIANGENG, ID_YUJING} from '../StatIds';

/** A kind of products that is watched for bad news, with the two lists that there are of it. */
export type SentimentSectionConfig = {
  title: string;
  type: SentimentKind;
  subTitle: {title: string; eventid: string; subType?: string[]; news?: boolean}[];
};

export const jijin: SentimentSectionConfig = {
  title: '基金',
  type: 'fund',
  subTitle: [
    {title: '资讯预警', subType: ['管理人负面资讯'], eventid: ID_YUJING},
    {title: '基金经理变更', eventid: ID_BIANGENG},
  ],
};

const zhaiquan: SentimentSectionConfig = {
  title: '债券',
  type: 'bond',
  subTitle: [
    {title: '发债人负面资讯', news: false, eventid: 'news'},
    {title: '发债人负面公告', news: true, eventid: 'gonggao'},
  ],
};

const gupiao: SentimentSectionConfig = {
  title: '股票',
  type: 'stock',
  subTitle: [
    {title: '公司负面新闻', news: false, eventid: 'news'},
    {title: '股票负面公告', news: true, eventid: 'gonggao'},
  ],
};

export const sentimentConfigs = [jijin, zhaiquan, gupiao];
