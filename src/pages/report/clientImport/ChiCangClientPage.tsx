import type {ClientListItem} from '../../../core/api/clients';
import {BasePage} from '../../../core/BasePage';
import type {Id} from '../../../core/ids';
import {ChiCangClientList} from './ChiCangClientList';

type Params = {
  title: string;
  /** Gets the client who was chosen. Without it, what they hold becomes a new diagnosis. */
  callback: (client: {clientId: Id}) => void;
};

/** Chooses a client who holds something. It hands the client to the `callback`, or without one creates a diagnosis. */
export class ChiCangClientPage extends BasePage<object, Params> {
  override pageTitle = this.getParam('title', '客户持仓');
  override hideSeparator = true;

  private choose = ({id}: ClientListItem) => {
    this.callback({clientId: id});
    this.closePage();
  };

  override renderPage() {
    return (
      <ChiCangClientList
        navigation={this.props.navigation}
        onPress={this.getParam('callback') ? this.choose : undefined}
      />
    );
  }
}
