import {queryInstitutionalCertification} from './api/institution';
import {report} from './api/NetWorkUtils';
import {applyAnew, checkInstCertification, refreshInstCertification} from './checkInstCertification';
import {ORG_STATUS_CHANGE, ZAOBAO_HEAD_TITLE_CHANGE} from './EventNames';
import {hearEvent} from './events';
import {GlobalData, INST_CHECK_SUCC, INST_CHECKING, INST_INPUT, resetInstitution} from './GlobalData';

jest.mock('./api/institution');

const record = {institution_id: 'I1', institution_name: '示例银行', post_name: '理财经理', employ_number: '0102'};

test.each([
  [false, {...record, state: 'pass'}, {type: 3, instUser: true, job_name: '理财经理'}, 1],
  [true, {...record, state: 'pass'}, {type: 3, instUser: true, job_name: '理财经理'}, 0],
  [true, {...record, state: 'disabled'}, {type: 6, instUser: false, job_name: '理财经理'}, 1],
  [true, {...record, state: 'wait'}, {type: 2, instUser: false, job_name: ''}, 1],
  [true, {...record, state: 'refuse'}, {type: 4, instUser: false, job_name: ''}, 1],
  [false, {...record, state: 'refuse'}, {type: 4, instUser: false, job_name: ''}, 0],
  [true, null, {type: 1, instUser: false, job_name: ''}, 1],
  [true, {...record, state: 'else'}, {type: 3, instUser: true, job_name: ''}, 0],
])('was a member: %s, the server says %o', (wasMember, answer, expected, membershipChanges) => {
  resetInstitution();
  if (wasMember) {
    GlobalData.institution.type = INST_CHECK_SUCC;
  }
  // The answer with the user's profile may have come first, and sets this, too.
  GlobalData.userInfo.instUser = expected.instUser;
  const [status, membership] = [jest.fn(), jest.fn()];
  const subscriptions = [hearEvent(ORG_STATUS_CHANGE, status), hearEvent(ZAOBAO_HEAD_TITLE_CHANGE, membership)];
  checkInstCertification(answer);
  const {type, job_name} = GlobalData.institution;
  expect({type, job_name, instUser: GlobalData.userInfo.instUser}).toEqual(expected);
  expect([status.mock.calls.length, membership.mock.calls.length]).toEqual([1, membershipChanges]);
  for (const subscription of subscriptions) {
    subscription.remove();
  }
});

test('an answer no longer holds once a newer one has come, or the user applies anew', () => {
  const query = jest.mocked(queryInstitutionalCertification);
  const answer = (place: number, state: string) =>
    report(query.mock.calls[place]?.[0], true, {...record, state}, null, 0);
  refreshInstCertification();
  refreshInstCertification();
  answer(1, 'wait');
  answer(0, 'pass');
  expect(GlobalData.institution.type).toBe(INST_CHECKING);

  refreshInstCertification();
  applyAnew();
  answer(2, 'refuse');
  expect(GlobalData.institution.type).toBe(INST_INPUT);
});
