import {NotesPage} from './NotesPage';

/** The memo of a rebalance. */
export class ZPHXJNotesPage extends NotesPage {
  protected override readonly kind = 'balance';
  protected override questions = [
    {type: 'investmentAmount', title: '早先建立现有投资组合，您主要的想法、要求以及偏好是：', isMain: true},
    {type: 'investmentPerference', title: '客户的想法、意见以及看法总结', isMain: true},
    {
      type: 'origin_opinion',
      title: '投资建议/挑选基金要点：',
      heading: '目前投资组合再平衡的建议重点以及「你的想法与意见」（摘要）',
      height: 90,
    },
    {type: 'person_opinion', title: '客户的想法与意见：', height: 90},
    {
      type: 'conclusion',
      title: '会议结论重点摘要:',
      heading: '会议结论、共识以及下一步行动方案的重点摘要：',
      height: 90,
    },
    {type: 'next_plan', title: '下一步行动方案:', height: 90},
    {type: 'person', title: '投顾人员:', height: 90},
    {type: 'time', title: '何时完成:', height: 90},
  ];
}
