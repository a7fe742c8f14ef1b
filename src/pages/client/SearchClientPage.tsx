import {createRef} from 'react';
import {SearchBasePage} from '../../commonView/search/SearchBasePage';
import {renderSearchEmptyComponent} from '../../tessara/renderEmptyComponent';
import {ClientListComp} from './ClientListComp/ClientListComp';

/** Finds clients by name. */
export class SearchClientPage extends SearchBasePage {
  /** `ClientListComp` reads this to know whether it's in sight. Here it always is. */
  pageIndex = 0;

  private clients = createRef<ClientListComp>();

  override requestSearch(word: string) {
    super.requestSearch(word);
    const {current} = this.clients;
    current?.setName(word);
    current?.reset();
    if (word) {
      current?.refresh();
    }
  }

  override renderSearchContent() {
    return (
      <ClientListComp
        ref={this.clients}
        navigation={this.props.navigation}
        parentPage={this}
        isSearch
        hideSearch
        hideSectionHeader
        emptyView={renderSearchEmptyComponent(this.searchedWord, '客户')}
      />
    );
  }
}
