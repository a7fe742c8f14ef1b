import {createRef} from 'react';
import {SearchBasePage} from '../../../commonView/search/SearchBasePage';
import type {ClientListItem} from '../../../core/api/clients';
import type {Id} from '../../../core/ids';
import {renderSearchEmptyComponent} from '../../../tessara/renderEmptyComponent';
import {ChiCangClientList} from './ChiCangClientList';

type Params = {
  /** Gets the client who was chosen. Without it, what they hold becomes a new diagnosis. */
  callBack: (client: ClientListItem) => void;
  /** Gets the id of the new diagnosis. */
  onImport: (reportId: Id) => void;
};

/** Finds a client by name, for the list that it opens from. */
export class ChiCangClientSearchPage extends SearchBasePage<never, Params> {
  private clients = createRef<ChiCangClientList>();

  override requestSearch(word: string) {
    super.requestSearch(word);
    this.clients.current?.search(word);
  }

  override renderSearchContent() {
    const onPress = (client: ClientListItem) => {
      this.callback(client, 'callBack');
      this.closePage();
    };
    return (
      <ChiCangClientList
        ref={this.clients}
        navigation={this.props.navigation}
        isSearch
        onPress={this.getParam('callBack') ? onPress : undefined}
        onImport={(reportId) => this.callback(reportId, 'onImport')}
        emptyView={renderSearchEmptyComponent(this.searchedWord, '客户')}
      />
    );
  }
}
