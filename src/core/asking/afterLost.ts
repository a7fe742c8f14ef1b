import {fetchVersionInfo} from '../api/app';
import {COMMON_BUSS_CODE_DATA_NOT_EXIST, ERROR_TYPE_USER_GONE, success} from '../api/NetWorkUtils';
import type {Answer} from '../api/request';
import {GlobalData} from '../GlobalData';
import {keepAsking, mayPass} from './keepAsking';

/** What must look again as soon as the servers can be reached, and for which user. */
const unsure = new Map<() => void, string>();

const again = keepAsking(
  () => lookWhenBack(),
  () => unsure.size > 0,
);

/** While the line is gone, one small question is repeated in place of all that the lists would ask. */
const lookWhenBack = () =>
  fetchVersionInfo(
    again((isSucc, _info, code, errorType) => {
      // Servers that refuse can be reached, too.
      if (!isSucc && mayPass({code, errorType})) {
        return;
      }
      const looks = [...unsure];
      unsure.clear();
      for (const [lookAgain, userId] of looks) {
        if (userId === GlobalData.userInfo.userId) {
          lookAgain();
        }
      }
    }),
  );

/**
 * For a save that changes what a list shows. When it gets no answer, it may have been carried out all the same. So `lookAgain`
 * runs once the servers can be reached, also if the screen has closed by then. It runs after a refusal, too: slow servers may carry
 * out a save only after that look, and then refuse the next try.
 */
export const saving = async <Data>(answer: Answer<Data>, lookAgain: () => void): Answer<Data> => {
  const {userId} = GlobalData.userInfo;
  const result = await answer;
  if (!result.isSucc && result.errorType !== ERROR_TYPE_USER_GONE) {
    unsure.set(lookAgain, userId);
    lookWhenBack();
  }
  return result;
};

/** Like `saving`, for the deletion of one record. If it doesn't exist any more, it is deleted: an earlier try did that. */
export const deleting = async (answer: Answer, lookAgain: () => void): Answer => {
  const result = await saving(answer, lookAgain);
  return result.code === COMMON_BUSS_CODE_DATA_NOT_EXIST ? success(null) : result;
};
