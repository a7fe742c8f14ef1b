import type {SentimentKind} from './api/sentiment';
import {ID_BIANGENG, ID_YUJING} from './StatIds';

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
