import {type ClientListItem, visitorUpdateToClient} from '../../core/api/clients';
import {askCovered} from '../../core/asking/askCovered';
import type {BasePage} from '../../core/BasePage';
import {openers} from '../../core/navigation';
import {openClientMainPage} from '../../core/people/clientPages';
import {tellNewClient} from '../../core/people/people';
import {shortNameOf} from '../../core/people/visitors';

/**
 * Makes a visitor a client and opens the client's page. That replaces the screen on which this was done. The `callback` of a search
 * closes the list of visitors below it.
 */
export const upgradeVisitor = (page: BasePage, visitor: ClientListItem) => {
  const {id, image} = visitor;
  const name = shortNameOf(visitor) ?? '';
  askCovered(
    page,
    () => visitorUpdateToClient(name, id),
    ({client_id, portfolio_code}) => {
      tellNewClient({client_id, visitor_id: id, zuhe_code: portfolio_code});
      const {replace} = openers(page.props.navigation);
      if (page.isStillHere()) {
        page.callback();
        openClientMainPage(replace, client_id, name, 'N', id, 'Y', portfolio_code, image);
      }
    },
  );
};
