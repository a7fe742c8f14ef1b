import {type ClientListItem, visitorUpdateToClient} from '../../core/api/clients';
import type {BasePage} from '../../core/BasePage';
import {openers} from '../../core/navigation';
import {openClientMainPage} from '../../core/people/clientPages';
import {tellNewClient} from '../../core/people/people';
import {shortNameOf} from '../../core/people/visitors';
import {Toast} from '../../tessara/Toast';

/**
 * Makes a visitor a client and opens the client's page. That replaces the screen on which this was done. The `callback` of a search
 * closes the list of visitors below it.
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
    tellNewClient({client_id: client.client_id, visitor_id: id, zuhe_code: client.portfolio_code});
    const {replace} = openers(page.props.navigation);
    if (page.isStillHere()) {
      page.callback();
      openClientMainPage(replace, client.client_id, name, 'N', id, 'Y', client.portfolio_code, image);
    }
  });
};
