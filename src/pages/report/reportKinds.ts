import type {ImageSourcePropType} from 'react-native';
import type {ReportKind} from '../../core/api/reports';
import {Images} from '../../core/Images';
import {ID_CHICANGZHENDUAN, ID_JIANYISHU, ID_ZAIPINGHENG} from '../../core/StatIds';

export type KindInfo = {
  type: ReportKind;
  /** The number of the kind in the parameters of screens. */
  isZCJY: number;
  title: string;
  subtitle: string;
  picture: ImageSourcePropType;
  eventId: string;
  /** The button that creates a report, and the dialog that asks for its name. */
  create: {title: string; button: string; placeHolder: string};
  /** The screen that edits such a report. */
  editor: 'ChiCangEditMainPage' | 'ZPHJianYiEditPage' | 'CompileReportPage';
  /** The web page that shows a finished report. */
  pageId: string;
  history: {title: string; emptyMsg: string};
};

/** In the order of the home's pager. */
export const reportKinds: KindInfo[] = [
  {
    type: 'proposal',
    isZCJY: 1,
    title: '资产建议书',
    subtitle: '适合初次为客户配置',
    picture: Images.jianyishu,
    eventId: ID_JIANYISHU,
    create: {title: '创建资产建议书', button: '创建建议书', placeHolder: '请输入名称,如王先生的资产建议书'},
    editor: 'ChiCangEditMainPage',
    pageId: 'bondsdiaginosis/reportorg',
    history: {title: '全部建议书', emptyMsg: '暂无历史建议书'},
  },
  {
    type: 'balance',
    isZCJY: 2,
    title: '再平衡建议书',
    subtitle: '为客户提供调仓再平衡配置',
    picture: Images.zphjianyishu,
    eventId: ID_ZAIPINGHENG,
    create: {title: '创建再平衡建议书', button: '创建建议书', placeHolder: '请输入名称,如王先生的再平衡建议书'},
    editor: 'ZPHJianYiEditPage',
    pageId: 'bondsdiaginosis/reportbalance',
    history: {title: '全部再平衡建议书', emptyMsg: '暂无历史再平衡建议书'},
  },
  {
    type: 'report',
    isZCJY: 0,
    title: '基金组合诊断',
    subtitle: '基础版',
    picture: Images.zhenduanbaogao,
    eventId: ID_CHICANGZHENDUAN,
    create: {title: '创建报告', button: '创建诊断报告', placeHolder: '请输入名称,如王先生的基金诊断报告'},
    editor: 'CompileReportPage',
    pageId: 'bondsdiaginosis/reportdetail',
    history: {title: '全部报告', emptyMsg: '暂无历史报告'},
  },
];

/** The kind with this number. Anything unknown counts as a diagnosis. */
export const kindOf = (isZCJY: unknown) =>
  (reportKinds.find((kind) => kind.isZCJY === Number(isZCJY)) ?? reportKinds.at(-1)) as KindInfo;

export const kindOfType = (type: ReportKind) => reportKinds.find((kind) => kind.type === type) as KindInfo;
