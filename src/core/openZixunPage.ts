import type {Navigate} from './navigation';
import {getValue, USER_FIRST_KYC} from './StorageUtils';

/** Opens an article. `kyc` is 1 for one that asks its reader questions, `isFirst` for the first such on this phone. */
export const openZixunPage = (
  navigate: Navigate,
  seq: string,
  picUrl: string | null = null,
  isFirst = false,
  kyc: 0 | 1 = 0,
) => navigate('ZixunPage', {seq, picUrl, isFirst, kyc});

/** Opens an article from its row. The first one with questions explains what they are for. */
export const pickFirstKyc = async (navigate: Navigate, seq: string, picUrl?: string | null, isKyc = false) => {
  const isFirst = isKyc && !(await getValue(USER_FIRST_KYC));
  openZixunPage(navigate, seq, picUrl, isFirst, isKyc ? 1 : 0);
};
