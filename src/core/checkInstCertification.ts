import {DeviceEventEmitter} from 'react-native';
import type {InstStateRecord} from './api/institution';
import {ORG_STATUS_CHANGE, ZAOBAO_HEAD_TITLE_CHANGE} from './EventNames';
import {
  GlobalData,
  INST_CHECK_DISABLED,
  INST_CHECK_FAIL,
  INST_CHECK_SUCC,
  INST_CHECKING,
  INST_INPUT,
  resetInstitution,
} from './GlobalData';

/** Takes over what the server says of the user's membership of an institution, and tells the screens. */
export const checkInstCertification = (record?: InstStateRecord | null) => {
  const {institution, userInfo} = GlobalData;
  const isMember = record?.state === 'pass';
  switch (record?.state) {
    case 'wait':
      institution.type = INST_CHECKING;
      userInfo.instUser = false;
      break;
    case 'refuse':
      institution.type = INST_CHECK_FAIL;
      userInfo.instUser = false;
      break;
    case 'pass':
    case 'disabled':
      if (Boolean(userInfo.instUser) !== isMember) {
        DeviceEventEmitter.emit(ZAOBAO_HEAD_TITLE_CHANGE);
      }
      userInfo.instUser = isMember;
      Object.assign(institution, {
        type: isMember ? INST_CHECK_SUCC : INST_CHECK_DISABLED,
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
      break;
    case undefined:
    case '':
      resetInstitution();
      institution.type = INST_INPUT;
      userInfo.instUser = false;
  }
  DeviceEventEmitter.emit(ORG_STATUS_CHANGE);
};
