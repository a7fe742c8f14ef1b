import type {
  InstFirstStepResult,
  InstPermission,
  InstStateRecord,
  OrgFunctions,
  OrgRelatedDetail,
  StaffEntry,
} from '../../src/core/api/institution';
import {type Answers, Refusal} from '../operations';
import {DEPARTMENTS, INSTITUTION, POSTS, STAFF} from '../world/managers';

const FUNCTIONS = ['INST', 'CYKS', 'AIMP', 'JJJS', 'NEWS', 'YJHB', 'YCZH', 'ZCJY', 'ZFZQ', 'CFGL'];

const nameOf = (id: string) =>
  DEPARTMENTS.flatMap((one) => [one, ...(one.children ?? [])]).find((one) => one.depart_id === id)?.depart_name;

export const institution: Answers = {
  '/bank/inst/check_inst_module_authority': ({user}): OrgFunctions =>
    user.certification.state === 'pass' ? Object.fromEntries(FUNCTIONS.map((code) => [code, true])) : {JJJS: true},
  '/bank/inst_permission/get_inst_permission': (): InstPermission => ({
    client_config: {wx_number: 'Y', mobile: 'Y'},
    staff_config: {detail_edit: 'Y'},
  }),
  '/bank/inst/state': ({user}): InstStateRecord => user.certification,
  '/bank/inst/inst_application_first_step': ({params}): InstFirstStepResult => {
    if (params.institution_name !== INSTITUTION.name || params.verify_code !== INSTITUTION.code) {
      throw new Refusal('900', '机构或认证码有误');
    }
    return {inst_id: INSTITUTION.id, auto_examine: true};
  },
  '/bank/org/related_detail': (): OrgRelatedDetail => ({depart_list: DEPARTMENTS, post_list: POSTS}),
  '/bank/inst/inst_application_second_step': (): StaffEntry[] => STAFF,
  '/bank/inst/inst_application_finally': ({user, params}) => {
    user.certification = {
      state: 'pass',
      staff_name: params.name,
      institution_name: INSTITUTION.name,
      institution_id: params.inst_id,
      department_name: nameOf(params.depart_id),
      department_id: params.depart_id,
      post_name: POSTS.find((post) => post.post_id === params.post_id)?.post_name,
      post_id: params.post_id,
      employ_number: params.number,
      type: params.source,
    };
  },
  /** Somebody has to look at this one first. */
  '/bank/inst/submit_application': ({user}) => {
    user.certification = {state: 'wait'};
  },
  '/bank/inst/cancel_association': ({user}) => {
    user.certification = {state: ''};
  },
};
