import {sha256} from 'js-sha256';
import type {Id} from '../../../core/ids';

/** A code in a shared address. It proves to the servers that nobody else has made the address up. */
export const getCryptoJSCode = (token: string, tracerId: string, versionId: Id, degree: number) =>
  sha256(sha256(sha256(token) + sha256(tracerId + tracerId)) + sha256(sha256(`${versionId}${degree}`)));
