import type {ClientListItem} from '../../../core/api/clients';
import {BasePage} from '../../../core/BasePage';
import {GOTO_ZICHAN_MAIN_PAGE} from '../../../core/EventNames';
import {ChiCangClientList} from './ChiCangClientList';

/** Begins a diagnosis with what a client holds, or lets whoever gives a callback choose a client. */
export class ChiCangClientPage extends BasePage {
  override pageTitle = this.getParam('title', '客户持仓');
  override hideSeparator = true;

  override componentDidMount() {
    super.componentDidMount();
    this.listen(GOTO_ZICHAN_MAIN_PAGE, () => this.closePage());
  }

  private choose = ({id}: ClientListItem) => {
    this.callback({clientId: id});
    this.closePage();
  };

  override renderPage() {
    return (
      <ChiCangClientList
        navigation={this.props.navigation}
        onPress={this.getParam<unknown>('callback') ? this.choose : undefined}
      />
    );
  }
}
