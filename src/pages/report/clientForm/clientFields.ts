import type {TextInputProps} from 'react-native';
import type {AssetClient, InvestProfile} from '../../../core/api/clients';
import {asWritten} from '../../../core/texts/money';
import {haveEmojiInstring} from '../../../core/texts/TextAndColorUtils';

/** The options for a client's tags. The record stores these texts. */
export const ClientTagOptions = {
  family_state: ['单身贵族', '二人世界', '家有儿女', '单亲家庭', '大家庭'],
  annual_income: ['10万以下', '10-30万', '30-50万', '50-100万', '100万以上'],
  industry: [
    'IT',
    '制造',
    '金融',
    '服务业',
    '文娱产业',
    '贸易',
    '媒体',
    '地产',
    '教育',
    '物流',
    '能源',
    '政府',
    '其他',
  ],
  work_position: ['企业主', '企业高管', '中层管理', '员工', '个体工商户', '全职主妇', '自由职业者', '暂无职业', '其他'],
};

export const EXPERIENCES = ['股票', '外汇', '黄金', '期货', '基金', '债券', '私募'];

export const USER_TAGS = ['industry', 'annual_income', 'family_state', 'work_position', 'location'] as const;

export type TextField = {
  title: string;
  most?: number;
  placeholder?: string;
  keyboardType?: TextInputProps['keyboardType'];
  isMust?: boolean;
  isLong?: boolean;
  /** Only for a number with two decimals: how many digits it may have before them. */
  integers?: number;
};

export const textFields = {
  client_name: {title: '姓名', most: 10, placeholder: '请输入客户名称 限制1-10个字符', isMust: true},
  wx_number: {title: '微信账号', most: 20, keyboardType: 'email-address'},
  contact_number: {title: '联系电话', most: 11, keyboardType: 'phone-pad'},
  personal_profile: {title: '个人简介', placeholder: '有关这个客户的简介', isLong: true},
  tolerate_drawdown: {title: '可承受回撤', most: 5, keyboardType: 'numeric', integers: 2},
} as const satisfies Record<string, TextField>;

export type TextKey = keyof typeof textFields;

/** The record without the blanks around what was typed. */
export const trimmedClient = (client: AssetClient): AssetClient => ({
  ...client,
  ...Object.fromEntries(
    Object.entries(client).flatMap(([key, value]) =>
      key in textFields && typeof value === 'string' ? [[key, value.trim()]] : [],
    ),
  ),
});

/** What is wrong with a text, in the words that the user reads. */
export const faultOfText = (key: TextKey, text = '') => {
  if (key === 'tolerate_drawdown') {
    return text !== '' && !(Number(text) > 0) ? '可承受回撤需大于0%' : undefined;
  }
  if (key === 'client_name' && text.trim() === '') {
    return '请输入姓名';
  }
  return haveEmojiInstring(text) ? `${textFields[key].title}不能存在表情等其他特殊字符` : undefined;
};

export const faultOfRange = ({min_income = '', max_income = ''}: NonNullable<InvestProfile['return_rate']> = {}) => {
  if ([min_income, max_income].some((bound) => bound !== '' && !(Number(bound) > 0))) {
    return '预期收益率需大于0%';
  }
  return min_income !== '' && max_income !== '' && Number(min_income) > Number(max_income)
    ? '收益区间最大值不可小于最小值'
    : undefined;
};

/** The first thing that is wrong with a new client. Without `hasInvest`, the form doesn't ask for investments. */
export const faultOfClient = (client: AssetClient, hasInvest: boolean) => {
  const {invest} = client;
  const faults = [
    faultOfText('client_name', client.client_name),
    faultOfText('wx_number', client.wx_number),
    faultOfText('contact_number', client.contact_number),
    faultOfText('personal_profile', client.personal_profile),
    hasInvest ? faultOfRange(invest?.return_rate) : undefined,
    hasInvest ? faultOfText('tolerate_drawdown', invest?.tolerate_drawdown) : undefined,
    hasInvest && !invest?.risk_index ? '请选择风险等级' : undefined,
  ];
  return faults.find((fault) => fault);
};

/** "5.00%至8.00%" */
export const rangeText = ({min_income, max_income}: NonNullable<InvestProfile['return_rate']> = {}) =>
  [min_income, max_income].flatMap((bound) => (bound ? `${asWritten(bound)}%` : [])).join('至');

export const sexText = (sex = '') => ({M: '男', F: '女'})[sex.toUpperCase()] ?? sex;

/** 19900101 as "1990-01-01". */
export const birthText = (birth = '') => birth.replace(/^(\d{4})(\d{2})(\d{2})$/, '$1-$2-$3');
