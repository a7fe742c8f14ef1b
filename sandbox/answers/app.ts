/*
 * Answers what the app asks about itself. Both version requests return the app's own
 * `VersionCode`, so no newer one is on offer, and a visitor's id follows from `udid` alone.
 */
import type {H5Route, VersionInfo} from '../../src/core/api/app';
import {VersionCode} from '../../src/core/GlobalData';
import type {Answers} from '../operations';
import {PAGES} from '../world/pages';

export const app: Answers = {
  '/bank/app/get_system_update_config': (): VersionInfo => ({versionCode: VersionCode}),
  '/bank/app/get_version': (): number => VersionCode,
  '/bank/visitor/query_visitor_id': ({params}): {userid: string} => ({userid: `V${params.udid}`}),
  '/bank/route_config/get_route': (): H5Route[] =>
    Object.keys(PAGES).map((page_id) => ({page_id, url: `/finance/page/${page_id}`})),
};
