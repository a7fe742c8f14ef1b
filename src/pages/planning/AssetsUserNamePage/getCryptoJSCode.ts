import {sha256} from 'js-sha256';
import type {Id} from '../../../core/ids';

/** Proves to the servers that a shared address wasn't put together by somebody else. */
export const getCryptoJSCode = (token: string, tracerId: string, versionId: Id, degree: number) =>
  sha256(sha256(sha256(token) + sha256(tracerId + tracerId)) + sha256(sha256(`${versionId}${degree}`)));
