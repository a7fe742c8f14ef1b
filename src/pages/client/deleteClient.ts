import {deleteCilent} from '../../core/api/clients';
import {askCovered} from '../../core/asking/askCovered';
import type {BasePage} from '../../core/BasePage';
import {DELETE_CLIENT_SUCCESS} from '../../core/EventNames';
import {raiseEvent} from '../../core/events';
import type {Id} from '../../core/ids';
import {Toast} from '../../tessara/Toast';

/** Deletes a client. All lists take the client out when they hear of it, and all pages about the client close. */
export const deleteClient = (page: BasePage, id: Id) =>
  askCovered(
    page,
    () => deleteCilent(id),
    () => {
      Toast.show('删除成功');
      raiseEvent(DELETE_CLIENT_SUCCESS, id);
    },
  );
