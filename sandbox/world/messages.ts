/*
 * Fills the message centre with fixed titles whose times are counted back from the given moment.
 * Each message carries the screen or page it opens as JSON text in its protocol. Nothing sorts the
 * list, so a new entry must be placed by its age to keep the newest first.
 */
import type {CenterMessage} from '../../src/core/api/app';
import {addressOf, screenMessage} from '../addresses';
import {HEAD, PLANS, pastId, reportDays, TEAM} from './performance';

/** Reminds of the next report on a plan, by the department or by the user. */
const reportDue = (place: number, isTeam: boolean) => {
  // A place outside PLANS leaves the id empty and the name undefined instead of throwing here.
  const {plan_id = '', name} = PLANS[place] ?? {};
  const [date = ''] = reportDays(plan_id, 1);
  return screenMessage('YejiWorkMainPage', {
    orgAuth: 'YJHB',
    name: isTeam ? `${TEAM.dept_name}${name}` : name,
    content: `本期业绩请于${date} 18:00前报送，逾期将无法填报。`,
    date,
    staff_id: isTeam ? 0 : HEAD.staff_id,
    dept_id: TEAM.dept_id,
    plan_id,
  });
};

/**
 * Built once when the module loads, unlike the reminders, which are made anew with each call of
 * createMessages.
 */
const lastReview = screenMessage('YejiDianPingDetailPage', {
  orgAuth: 'YJHB',
  name: `${TEAM.dept_name}周业绩点评`,
  content: '上一期的业绩点评已发布，快来看看领导说了什么。',
  review_id: pastId({plan_id: 'P-7', staff_id: 0}, 1),
});

/**
 * In seconds, like the messages' times, while now comes in milliseconds. An age of 26 is 93,600
 * seconds back.
 */
const HOUR = 3600;

/** The message centre, newest first. */
export const createMessages = (now: number): CenterMessage[] =>
  [
    {title: '财经早报：流动性保持合理充裕，债市情绪回暖', age: 2, target: screenMessage('MorningReportPage')},
    {title: '业绩报送提醒：本周业绩待提交', age: 5, target: reportDue(0, false)},
    {title: '业绩点评提醒：滨江支行上期点评已发布', age: 23, target: lastReview},
    {title: '您关注的基金发生基金经理变更，点击查看详情', age: 26, target: screenMessage('YuqingJiankongPage')},
    {title: '本周新发基金一览：12只产品开放认购', age: 50, target: screenMessage('NewDevelopmentFundPage')},
    {title: '业绩报送提醒：本月团队业绩待提交', age: 75, target: reportDue(1, true)},
    {title: '从业资格模拟考试已更新题库', age: 123, target: screenMessage('ExamMainPage')},
    {title: '炒基大赛第三赛季开始报名', age: 172, target: screenMessage('ChaoJiPage')},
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
