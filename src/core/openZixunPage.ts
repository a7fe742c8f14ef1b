import {GlobalData} from './GlobalData';
import type {Navigate} from './navigation';
import {getValue, parseStored, saveValue, USER_FIRST_KYC} from './StorageUtils';

/**
 * Opens an article. `kyc` is 1 if it asks its reader questions; `isFirst` tells that it is the user's first article of that kind.
 */
export const openZixunPage = (
  navigate: Navigate,
  seq: string,
  picUrl: string | null = null,
  isFirst = false,
  kyc: 0 | 1 = 0,
) => navigate('ZixunPage', {seq, picUrl, isFirst, kyc});

/** The ids of the users who have opened an article with questions on this phone. */
const kycReaders = async (): Promise<string[]> => {
  const stored = parseStored(await getValue(USER_FIRST_KYC));
  return Array.isArray(stored) ? stored : [];
};

export const rememberKycReader = async () => {
  const {userId} = GlobalData.userInfo;
  const readers = await kycReaders();
  if (!readers.includes(userId)) {
    saveValue(USER_FIRST_KYC, JSON.stringify([...readers, userId]));
  }
};

/** Opens an article from its row. The first one with questions explains what they are for. */
export const pickFirstKyc = async (navigate: Navigate, seq: string, picUrl?: string | null, isKyc = false) => {
  const isFirst = isKyc && !(await kycReaders()).includes(GlobalData.userInfo.userId);
  openZixunPage(navigate, seq, picUrl, isFirst, isKyc ? 1 : 0);
};
