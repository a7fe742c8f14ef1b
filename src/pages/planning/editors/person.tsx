import type {PlanningClientInfo} from '../../../core/people/planningClient';
import {checkAge} from '../records/checks';
import type {Draft, PlanningParts} from '../records/wealthInfo';
import {ChooseView, Group, InputView, SetView} from './formViews';
import type {Wheel} from './PlanningInputViews';

export const LAST_AGE = 85;

const PERSON = ['client_name', 'client_sex', 'client_age', 'retire_age'];

export const isPersonal = (field: string) => PERSON.includes(field);

export const sexOf = (text?: string) => (text === '男' ? 'M' : 'F');

/** The rows for the client's name, sex and ages. */
export const PersonViews = ({client}: {client: PlanningClientInfo}) => (
  <Group>
    <InputView
      label="姓名"
      field="client_name"
      value={client.client_name}
      placeholder="输入客户姓名"
      most={50}
      isText
    />
    <ChooseView
      label="性别"
      field="client_sex"
      value={client.client_sex === 'M' ? '男' : '女'}
      first="男"
      second="女"
    />
    <SetView label="年龄" unit="(岁)" field="client_age" text={String(client.client_age)} />
    <SetView label="退休年龄" unit="(岁)" field="retire_age" text={String(client.retire_age)} />
  </Group>
);

/** What the wheel of one of the client's ages offers. */
export const ageWheel = (field: string, {client_sex, client_age}: PlanningClientInfo): Wheel =>
  field === 'client_age'
    ? {title: '年龄', from: 1, to: client_sex === 'M' ? 60 : 55, fields: [field]}
    : {title: '退休年龄', from: Number(client_age) + 1, to: LAST_AGE, fields: [field]};

/**
 * Whether the client may be this old: not if something is planned for this age or an earlier one. If the client would have
 * retired by then, the age of retirement is raised.
 */
export const acceptAge = (age: number, client: PlanningClientInfo, parts: Draft<PlanningParts>) => {
  if (checkAge(age, parts)) {
    return false;
  }
  client.retire_age = Math.max(client.retire_age, age + 1);
  return true;
};
