import {NotesPage} from './NotesPage';

/** The memo of an asset proposal. */
export class CustomerNotesPage extends NotesPage {
  protected override readonly kind = 'proposal';
  protected override questions = [
    {
      type: 'investmentAmount',
      title: '这份建议书您的想法:预计的投资金额、投资的目的（目标）、资金投资时间（流动性的需求）。',
    },
    {
      type: 'investmentPerference',
      title:
        '您投资的偏好（哪些基金类型/投资风格、偏好哪类基金/基金经理人/基金公司、基金组合里各类基金的金额配比等）。',
    },
    {type: 'investmentRequire', title: '您做投资决策时最重要的要求、标准以及期望是？'},
    {
      type: 'afterSales',
      title:
        '您对专属投资顾问的投资售后服务有什么要求与期望？（投后服务联系的频率、持续时间、希望得到哪些信息、透过什么方式）',
    },
    {
      type: 'configRecommend',
      title: '基于以上投研报告以及您投资的想法、目的以及期望，我基金筛选重点以及配置建议:',
    },
    {type: 'conclusion', title: '会议结论、共识以及下一步行动方案的重点摘要:'},
  ];
}
