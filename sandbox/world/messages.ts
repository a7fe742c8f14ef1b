import type {CenterMessage} from '../../src/core/api/app';
import {addressOf} from '../addresses';

/** As a push message names a screen. */
const screen = (route: string, params?: object) => {
  const query = params ? `?params=${Buffer.from(JSON.stringify(params)).toString('base64')}` : '';
  return {action: `zeda://ventaro/${route}${query}`};
};

const HOUR = 3600;

/** The message centre, newest first. */
export const createMessages = (now: number): CenterMessage[] =>
  [
    {title: '财经早报：流动性保持合理充裕，债市情绪回暖', age: 2, target: screen('MorningReportPage')},
    {title: '您关注的基金发生基金经理变更，点击查看详情', age: 26, target: screen('YuqingJiankongPage')},
    {title: '本周新发基金一览：12只产品开放认购', age: 50, target: screen('NewDevelopmentFundPage')},
    {title: '业绩汇报提醒：本月团队业绩待提交', age: 75, target: screen('YejiWorkMainPage', {orgAuth: 'YJHB'})},
    {title: '从业资格模拟考试已更新题库', age: 123, target: screen('ExamMainPage')},
    {title: '炒基大赛第三赛季开始报名', age: 172, target: screen('ChaoJiPage')},
    {
      title: '系统升级公告：客户报告支持导出长图',
      age: 220,
      target: {url: addressOf('/finance/page/feedback')},
    },
  ].map(({title, age, target}) => ({
    title,
    time: Math.floor(now / 1000) - age * HOUR,
    protocol: JSON.stringify(target),
  }));
