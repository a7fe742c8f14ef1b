import type {ComponentType} from 'react';
import {PendingView} from '../../commonView/lists/PendingView';
import {queryClient} from '../../core/api/clients';
import {askFirst} from '../../core/asking/askFirst';
import {BasePage} from '../../core/BasePage';
import type {Id} from '../../core/ids';
import type {PageProps} from '../../core/PageView';

type Params = {
  client_id: Id;
  /** The client's portfolio. Missing if a message has named the client: only the servers say whose it is. */
  zuhe_code: string;
};

/**
 * A screen on which the manager trades in a client's portfolio and plans for the client. It opens once both are known to belong
 * together.
 */
export const withPortfolio =
  <Its extends Params>(Page: ComponentType<PageProps<Its>>) =>
  (props: PageProps<Its>) => {
    const {client_id, zuhe_code} = props.route?.params ?? {};
    return client_id && zuhe_code === undefined ? <UnknownPortfolio {...props} /> : <Page {...props} />;
  };

class UnknownPortfolio extends BasePage<{hasFailed: boolean}, Params> {
  override pageTitle = '';
  override state = {hasFailed: false};

  override componentDidMount() {
    super.componentDidMount();
    this.load();
  }

  private load = () =>
    askFirst(
      this,
      () => queryClient(this.getParam('client_id', ''), 'N'),
      (client) => this.props.navigation?.setParams({zuhe_code: client?.portfolio_code ?? ''}),
    );

  override renderPage() {
    return <PendingView hasFailed={this.state.hasFailed} onRetry={this.load} />;
  }
}
