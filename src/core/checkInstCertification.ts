import {type InstStateRecord, queryInstitutionalCertification} from './api/institution';
import {keepAsking} from './asking/keepAsking';
import {ORG_STATUS_CHANGE, ZAOBAO_HEAD_TITLE_CHANGE} from './EventNames';
import {raiseEvent} from './events';
import {
  GlobalData,
  INST_CHECK_DISABLED,
  INST_CHECK_FAIL,
  INST_CHECK_SUCC,
  INST_CHECKING,
  INST_INPUT,
  isLogin,
  resetInstitution,
} from './GlobalData';

/** The user's `INST_*` state by the server's word for it. For a user who has never applied, the server sends no word. */
const TYPES: Partial<Record<string, number>> = {
  '': INST_INPUT,
  wait: INST_CHECKING,
  pass: INST_CHECK_SUCC,
  refuse: INST_CHECK_FAIL,
  disabled: INST_CHECK_DISABLED,
};

/** Takes over what the server says of the user's membership of an institution, and tells the screens. */
export const checkInstCertification = (record?: InstStateRecord | null) => {
  const {institution, userInfo} = GlobalData;
  const type = TYPES[record?.state ?? ''];
  if (type !== undefined) {
    // `userInfo.instUser` doesn't tell: loading the user's profile may have changed it already.
    const wasMember = institution.type === INST_CHECK_SUCC;
    const isMember = type === INST_CHECK_SUCC;
    if (type === INST_INPUT) {
      resetInstitution();
    }
    institution.type = type;
    if (record && (isMember || type === INST_CHECK_DISABLED)) {
      Object.assign(institution, detailsOf(record));
    }
    userInfo.instUser = isMember;
    if (isMember !== wasMember) {
      raiseEvent(ZAOBAO_HEAD_TITLE_CHANGE);
    }
  }
  raiseEvent(ORG_STATUS_CHANGE);
};

/**
 * Requests are numbered: `asked` is the number of the newest one. Answers count only for requests above `settled`. That is the
 * newest request whose answer has come, or the newest of all when the user has applied again, which makes every older answer
 * wrong.
 */
let asked = 0;
let settled = 0;

const again = keepAsking(
  () => refreshInstCertification(),
  () => isLogin() && settled < asked,
);

/** Asks the server for the user's membership and takes it over. `done` gets the failure's message. */
export const refreshInstCertification = (done?: (isSucc: boolean, message: string) => void) => {
  asked += 1;
  const question = asked;
  queryInstitutionalCertification(
    again((isSucc, record) => {
      if (isSucc && question > settled) {
        settled = question;
        checkInstCertification(record);
      }
      done?.(isSucc, isSucc ? '' : record);
    }),
  );
};

/** The user applies for membership again. Forgets the last application, and ignores answers about it that are still to come. */
export const applyAnew = () => {
  settled = asked;
  const {institution_id} = GlobalData.institution;
  resetInstitution();
  Object.assign(GlobalData.institution, {type: INST_INPUT, institution_id});
};

const detailsOf = (record: InstStateRecord) => ({
  staff_name: record.staff_name,
  institution_name: record.institution_name,
  institution_id: record.institution_id,
  department_name: record.department_name,
  department_id: record.department_id,
  job_name: record.post_name,
  job_id: record.post_id,
  staff_number: record.employ_number,
  institution_type: record.type,
});
