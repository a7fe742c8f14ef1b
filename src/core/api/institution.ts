import {type Callback, post} from './request';

/** What the institution may use, by function code. */
export type OrgFunctions = Record<string, boolean>;

export const checkModuleAuthority = (callback?: Callback<OrgFunctions>, returnPromise = false) =>
  post('/bank/inst/check_inst_module_authority', {}, callback, returnPromise);

/** The institution's settings, "Y" or "N" each. */
export type InstPermission = {
  /** Which contact fields its client forms show. */
  client_config?: {wx_number?: string; mobile?: string};
  /** Whether certified members may edit their details. */
  staff_config?: {detail_edit?: string};
};

export const getInstPermission = (callback?: Callback<InstPermission>) =>
  post('/bank/inst_permission/get_inst_permission', {}, callback);

/** The user's certification as a member of an institution. */
export type InstStateRecord = {
  /** "wait", "pass", "disabled" or "refuse"; empty without a certification. */
  state?: string;
  staff_name?: string;
  institution_name?: string;
  institution_id?: string;
  department_name?: string;
  department_id?: string;
  post_name?: string;
  post_id?: string;
  employ_number?: string;
  type?: string;
};

export const queryInstitutionalCertification = (callback?: Callback<InstStateRecord | null>) =>
  post('/bank/inst/state', undefined, callback);

export type InstFirstStepResult = {
  inst_id: string;
  /** The institution gives a list of its staff to choose from. */
  auto_examine?: boolean;
};

export const instApplicationFirstStep = (
  institution_name: string,
  verify_code: string,
  callback?: Callback<InstFirstStepResult>,
) => post('/bank/inst/inst_application_first_step', {institution_name, verify_code}, callback);

export type StaffEntry = {name: string; number: string};

/** The staff who hold this post in the department. */
export const instApplicationSecondStep = (
  depart_name: string,
  post_name: string,
  inst_id: string,
  callback?: Callback<StaffEntry[]>,
) => post('/bank/inst/inst_application_second_step', {depart_name, post_name, inst_id}, callback);

/** `source` is "XZ" when the name was picked from the staff list, "SD" when it was typed. */
export const instApplicationFinally = (
  inst_id: string,
  depart_id: string,
  post_id: string,
  name: string,
  number: string,
  source: 'XZ' | 'SD',
  callback?: Callback,
) => post('/bank/inst/inst_application_finally', {inst_id, depart_id, post_id, name, number, source}, callback);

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
    callback,
  );

/** Leaves the institution. */
export const queryCancelInst = (callback?: Callback) => post('/bank/inst/cancel_association', undefined, callback);

export type DepartNode = {depart_id: string; depart_name: string; children?: DepartNode[]};
export type PostEntry = {post_id: string; post_name: string};
export type OrgRelatedDetail = {depart_list?: DepartNode[]; post_list?: PostEntry[]};

/** The institution's tree of departments, and its posts. */
export const orgRelatedDetail = (org_id: string, callback?: Callback<OrgRelatedDetail>) =>
  post('/bank/org/related_detail', {org_id}, callback);
