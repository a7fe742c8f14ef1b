import {type ClientListItem, queryClient, queryClientOfVisitor, visitorUpdateToClient} from '../../core/api/clients';
import {saving} from '../../core/asking/afterLost';
import {askBlocking} from '../../core/asking/askBlocking';
import type {BasePage} from '../../core/BasePage';
import type {Id} from '../../core/ids';
import {openers} from '../../core/navigation';
import {openClientMainPage} from '../../core/people/clientPages';
import {type Person, tellNewClient} from '../../core/people/people';
import {shortNameOf} from '../../core/people/visitors';

/** For when the answer to an upgrade was lost: tells all screens if the person has a portfolio now. */
export const lookForUpgrade = async ({client_id, visitor_id}: Pick<Person, 'client_id' | 'visitor_id'>) => {
  const id = client_id || (visitor_id && (await queryClientOfVisitor(visitor_id)));
  const known = typeof id === 'object' ? id?.isSucc && id.data : id;
  const client = known ? await queryClient(known, 'N') : undefined;
  if (known && client?.isSucc && client.data?.portfolio_code) {
    tellNewClient({client_id: known, visitor_id, zuhe_code: client.data.portfolio_code});
  }
};

/**
 * Makes a visitor a client and opens the client's page. That replaces the screen on which this was done. The `callback` of a search
 * closes the list of visitors below it.
 */
export const upgradeVisitor = (
  page: BasePage<object, {callback: (clientId?: Id) => void}>,
  visitor: ClientListItem,
) => {
  const {id, image} = visitor;
  const name = shortNameOf(visitor) ?? '';
  askBlocking(
    page,
    () => saving(visitorUpdateToClient(name, id), () => lookForUpgrade({visitor_id: id})),
    ({client_id, portfolio_code}) => {
      tellNewClient({client_id, visitor_id: id, zuhe_code: portfolio_code});
      const {replace} = openers(page.props.navigation);
      if (page.isStillHere()) {
        page.callback(client_id);
        openClientMainPage(replace, client_id, name, 'N', id, 'Y', portfolio_code, image);
      }
    },
  );
};
