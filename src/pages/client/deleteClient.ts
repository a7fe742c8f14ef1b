import {deleteCilent, queryClient} from '../../core/api/clients';
import {COMMON_BUSS_CODE_DATA_NOT_EXIST} from '../../core/api/NetWorkUtils';
import {deleting} from '../../core/asking/afterLost';
import {askBlocking} from '../../core/asking/askBlocking';
import type {BasePage} from '../../core/BasePage';
import {DELETE_CLIENT_SUCCESS} from '../../core/EventNames';
import {raiseEvent} from '../../core/events';
import type {Id} from '../../core/ids';
import {Toast} from '../../tessara/Toast';

const tellDeleted = (id: Id) => raiseEvent(DELETE_CLIENT_SUCCESS, id);

/** For when the answer to a deletion was lost. */
const lookForClient = async (id: Id) => {
  const {isSucc, data, code} = await queryClient(id, 'N');
  if (isSucc ? !data : code === COMMON_BUSS_CODE_DATA_NOT_EXIST) {
    tellDeleted(id);
  }
};

/** Deletes a client. All lists take the client out when they hear of it, and all pages about the client close. */
export const deleteClient = (page: BasePage, id: Id) =>
  askBlocking(
    page,
    () => deleting(deleteCilent(id), () => lookForClient(id)),
    () => {
      Toast.show('删除成功');
      tellDeleted(id);
    },
  );
