/*
 * Answers for a manager who joins an institution: checking its name and code, choosing a
 * department and post, applying and withdrawing. The handlers look things up in the shared lists
 * of world/managers and keep what changes on the user, in certification and application. Both
 * calls that apply set the state to 'wait', cancelling empties it, and the authority check grants
 * its full list of codes only at 'pass'.
 */
import type {
  DepartNode,
  InstFirstStepResult,
  InstPermission,
  InstStateRecord,
  OrgFunctions,
  OrgRelatedDetail,
  StaffEntry,
} from '../../src/core/api/institution';
import {type Answers, Refusal} from '../operations';
import {certificationOf, DEPARTMENTS, INSTITUTIONS, POSTS, staffOf} from '../world/managers';

const FUNCTIONS = ['INST', 'CYKS', 'AIMP', 'JJJS', 'NEWS', 'YJHB', 'YCZH', 'ZCJY', 'ZFZQ', 'CFGL'];

/**
 * Flattens the tree depth first, a department before its children, so that placeOf finds nested
 * ones too. A department without children ends the recursion.
 */
const allOf = (departments: DepartNode[]): DepartNode[] =>
  departments.flatMap((one) => [one, ...allOf(one.children ?? [])]);

/** The department and post of these ids, with their names. */
export const placeOf = (department_id: string, post_id: string) => ({
  department_id,
  department_name: allOf(DEPARTMENTS).find((one) => one.depart_id === department_id)?.depart_name,
  post_id,
  post_name: POSTS.find((post) => post.post_id === post_id)?.post_name,
});

export const institution: Answers = {
  '/bank/inst/check_inst_module_authority': ({user}): OrgFunctions =>
    certificationOf(user).state === 'pass' ? Object.fromEntries(FUNCTIONS.map((code) => [code, true])) : {JJJS: true},
  '/bank/inst_permission/get_inst_permission': (): InstPermission => ({
    client_config: {wx_number: 'Y', mobile: 'Y'},
    staff_config: {detail_edit: 'Y'},
  }),
  '/bank/inst/state': ({user}): InstStateRecord => certificationOf(user),
  '/bank/inst/inst_application_first_step': ({params}): InstFirstStepResult => {
    // Name and code must belong to the same entry, so a correct name with the code of another
    // institution is refused.
    const found = INSTITUTIONS.find(({name, code}) => name === params.institution_name && code === params.verify_code);
    if (!found) {
      throw new Refusal('900', '机构或认证码有误');
    }
    return {inst_id: found.id, auto_examine: found.auto_examine};
  },
  '/bank/org/related_detail': ({params}): OrgRelatedDetail => ({
    institution_name: INSTITUTIONS.find(({id}) => id === params.org_id)?.name,
    depart_list: DEPARTMENTS,
    post_list: POSTS,
  }),
  '/bank/inst/inst_application_second_step': ({params}): StaffEntry[] => staffOf(params.depart_name, params.post_name),
  '/bank/inst/inst_application_finally': ({user, params}) => {
    user.certification = {state: 'wait'};
    // The names are stored beside their ids, and an id that matches nothing leaves its name
    // undefined.
    user.application = {
      ...placeOf(params.depart_id, params.post_id),
      time: Date.now(),
      staff_name: params.name,
      institution_name: INSTITUTIONS.find(({id}) => id === params.inst_id)?.name,
      institution_id: params.inst_id,
      employ_number: params.number,
      type: params.source,
    };
  },
  '/bank/inst/submit_application': ({user}) => {
    user.certification = {state: 'wait'};
  },
  '/bank/inst/cancel_association': ({user}) => {
    user.certification = {state: ''};
    user.application = undefined;
  },
};
