import {DeviceEventEmitter} from 'react-native';
import {type ClientListItem, visitorUpdateToClient} from '../../core/api/clients';
import type {BasePage} from '../../core/BasePage';
import {CLOSE_VISITOR_LIST_PAGE} from '../../core/EventNames';
import {openers} from '../../core/navigation';
import {openClientMainPage} from '../../core/people/clientPages';
import {tellNewClient} from '../../core/people/people';
import {shortNameOf} from '../../core/people/visitors';
import {Toast} from '../../tessara/Toast';

/**
 * Makes a visitor a client and opens the client's page. That replaces the screen on which this was done, and the list of visitors
 * below it closes.
 */
export const upgradeVisitor = (page: BasePage, visitor: ClientListItem) => {
  const {id, image} = visitor;
  const name = shortNameOf(visitor) ?? '';
  page.showLoading(false);
  visitorUpdateToClient(name, id, (isSucc, client) => {
    page.hideLoading();
    if (!isSucc) {
      Toast.show(client);
      return;
    }
    DeviceEventEmitter.emit(CLOSE_VISITOR_LIST_PAGE);
    tellNewClient({client_id: client.client_id, visitor_id: id, zuhe_code: client.portfolio_code});
    const {replace} = openers(page.props.navigation);
    openClientMainPage(replace, client.client_id, name, 'N', id, 'Y', client.portfolio_code, image);
  });
};
