import type {Id} from '../ids';
import {post} from './request';
import type {Callback} from './requestTypes';
import {
  anything,
  flag,
  id,
  later,
  list,
  mapOf,
  maybe,
  type Of,
  record,
  recordOrNothing,
  type Shape,
  text,
} from './shapes';

/** What the institution may use, by function code. */
const orgFunctions = mapOf(flag);
export type OrgFunctions = Of<typeof orgFunctions>;

export const checkModuleAuthority = (callback?: Callback<OrgFunctions>) =>
  post('/bank/inst/check_inst_module_authority', {}, orgFunctions, callback);

/** The institution's settings, "Y" or "N" each. */
const instPermission = recordOrNothing({
  /** Which contact fields its client forms show. */
  client_config: maybe(record({wx_number: maybe(text), mobile: maybe(text)})),
  /** Whether certified members may edit their details. */
  staff_config: maybe(record({detail_edit: maybe(text)})),
});
export type InstPermission = Of<typeof instPermission>;

export const getInstPermission = (callback?: Callback<InstPermission>) =>
  post('/bank/inst_permission/get_inst_permission', {}, instPermission, callback);

/** The user's certification as a member of an institution. */
const instStateRecord = recordOrNothing({
  /** "wait", "pass", "disabled" or "refuse"; empty without a certification. */
  state: maybe(text),
  staff_name: maybe(text),
  institution_name: maybe(text),
  institution_id: maybe(id),
  department_name: maybe(text),
  department_id: maybe(id),
  post_name: maybe(text),
  post_id: maybe(id),
  employ_number: maybe(text),
  type: maybe(text),
});
export type InstStateRecord = Of<typeof instStateRecord>;

export const queryInstitutionalCertification = (callback?: Callback<InstStateRecord>) =>
  post('/bank/inst/state', undefined, instStateRecord, callback);

const instFirstStepResult = record({
  inst_id: id,
  /** The institution gives a list of its staff to choose from. */
  auto_examine: maybe(flag),
});
export type InstFirstStepResult = Of<typeof instFirstStepResult>;

export const instApplicationFirstStep = (
  institution_name: string,
  verify_code: string,
  callback?: Callback<InstFirstStepResult>,
) => post('/bank/inst/inst_application_first_step', {institution_name, verify_code}, instFirstStepResult, callback);

const staffEntry = record({name: text, number: text});
export type StaffEntry = Of<typeof staffEntry>;
export const staffEntries = list(staffEntry);

/** The staff who hold this post in the department. */
export const instApplicationSecondStep = (
  depart_name: string,
  post_name: string,
  inst_id: Id,
  callback?: Callback<StaffEntry[]>,
) => post('/bank/inst/inst_application_second_step', {depart_name, post_name, inst_id}, staffEntries, callback);

/** `source` is "XZ" when the name was picked from the staff list, "SD" when it was typed. */
export const instApplicationFinally = (
  inst_id: Id,
  depart_id: Id,
  post_id: Id,
  name: string,
  number: string,
  source: 'XZ' | 'SD',
  callback?: Callback,
) =>
  post('/bank/inst/inst_application_finally', {inst_id, depart_id, post_id, name, number, source}, anything, callback);

/** The whole application in one step. */
export const querySubmitInst = (
  staff_name: string,
  staff_number: string,
  institution_name: string,
  department_name: string,
  verify_code: string,
  callback?: Callback,
) =>
  post(
    '/bank/inst/submit_application',
    {staff_name, staff_number, institution_name, department_name, verify_code},
    anything,
    callback,
  );

/** Leaves the institution. */
export const queryCancelInst = (callback?: Callback) =>
  post('/bank/inst/cancel_association', undefined, anything, callback);

export type DepartNode = {depart_id: Id; depart_name: string; children?: DepartNode[]};
const departNode: Shape<DepartNode> = record({
  depart_id: id,
  depart_name: text,
  children: maybe(list(later(() => departNode))),
});

const postEntry = record({post_id: id, post_name: text});
export type PostEntry = Of<typeof postEntry>;

const orgRelated = recordOrNothing({
  institution_name: maybe(text),
  depart_list: maybe(list(departNode)),
  post_list: maybe(list(postEntry)),
});
export type OrgRelatedDetail = Of<typeof orgRelated>;

/** The institution's name, its tree of departments, and its posts. */
export const orgRelatedDetail = (org_id: Id, callback?: Callback<OrgRelatedDetail>) =>
  post('/bank/org/related_detail', {org_id}, orgRelated, callback);
