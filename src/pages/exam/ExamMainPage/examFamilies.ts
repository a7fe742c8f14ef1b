import type {ImageSourcePropType} from 'react-native';
import {Images} from '../../../core/Images';

export type SubjectTile = {
  /** As the server calls the subject. */
  code: string;
  subtitle: string;
  /** The subject in the statistics. */
  razorId: string;
  img: ImageSourcePropType;
};

type ExamFamily = {title: string; picture: ImageSourcePropType; subjects: SubjectTile[]};

const subject = (code: string, subtitle: string, razorId: string, img: ImageSourcePropType) => ({
  code,
  subtitle,
  razorId,
  img,
});

/** The exams that practitioners take, with their subjects. */
export const examFamilies: ExamFamily[] = [
  {
    title: '基金从业考试',
    picture: Images.icon_jijin_kaoshi,
    subjects: [
      subject('FUND_BASIC', '基础知识', 'jijinjichu', Images.icon_jijin_jichu),
      subject('FUND_LAW', '法律法规', 'jijinfagui', Images.icon_jijin_falv),
      subject('FUND_PRIVATE_EQUITY', '私募股权', 'simuguquan', Images.icon_jijin_simu),
    ],
  },
  {
    title: '证券从业考试',
    picture: Images.icon_zq_kaoshi,
    subjects: [
      subject('SAC_BASIC', '金融基础知识', 'jinrongjichu', Images.icon_zq_jichu),
      subject('SAC_LAW', '证券法律法规', 'zhengquanfagui', Images.icon_zq_falv),
    ],
  },
  {
    title: '银行从业考试',
    picture: Images.icon_yhks,
    subjects: [
      subject('BANK_LAW', '银行法律法规', 'yinhangfagui', Images.icon_yhks_yhfvfg),
      subject('BANK_RISK', '风险管理', 'fengxianguanli', Images.icon_yhks_fxgl),
      subject('BANK_LOAN', '个人贷款', 'gerendaikuan', Images.icon_yhks_grdk),
      subject('BANK_PERSION', '个人理财', 'gerenlicai', Images.icon_yhks_grlc),
      subject('BANK_CREDIT', '公司信贷', 'gongsixindai', Images.icon_yhks_gsxd),
      subject('BANK_MANAGE', '银行管理', 'yinhangguanli', Images.icon_yhks_yhgl),
    ],
  },
  {
    title: '金融理财师考试',
    picture: Images.icon_jrks,
    subjects: [subject('FINANCE_AFP', 'AFP', 'afp', Images.icon_jrks_afp)],
  },
];
