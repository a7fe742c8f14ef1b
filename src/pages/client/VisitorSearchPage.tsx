import type {ReactNode} from 'react';
import {SearchBasePage} from '../../commonView/search/SearchBasePage';
import {type ClientListItem, queryClientList} from '../../core/api/clients';
import type {Id} from '../../core/ids';
import type {ListRequest} from '../../tessara/CommonListView';
import {renderSearchEmptyComponent} from '../../tessara/renderEmptyComponent';
import {Toast} from '../../tessara/Toast';
import {upgradeVisitor} from './upgradeVisitor';
import {VisitorButton, VisitorRow} from './VisitorRow';
import {VisitorRows} from './VisitorRows';

type UpgradeParams = {
  /** Gets the id of the client whom a visitor has become, or nothing if the user has left the search. */
  callback: (clientId?: Id) => void;
};

/** Finds visitors by name, and makes them clients. */
export class VisitorSearchPage<Params extends object = UpgradeParams> extends SearchBasePage<ClientListItem, Params> {
  override placeholder = '请输入访客名称';

  private rows = new VisitorRows(() => this.lv, false);

  override request: ListRequest<ClientListItem> = (page, size, done) =>
    queryClientList<ClientListItem>('Y', page, size, this.searchedWord, (...answer) => {
      const [isSucc, data] = answer;
      if (this.rows.take(done, ...answer) && !isSucc) {
        Toast.show(data);
      }
    });

  override componentDidMount() {
    super.componentDidMount();
    this.whenGone(this.rows.watch());
  }

  override listSettings() {
    return {
      ...this.rows.settings,
      emptyView: renderSearchEmptyComponent(this.searchedWord, '访客'),
    };
  }

  override renderSearchItem({item}: {item: ClientListItem}) {
    return <VisitorRow visitor={item}>{this.renderRightBtn(item)}</VisitorRow>;
  }

  /** What can be done with a visitor who was found. */
  renderRightBtn(visitor: ClientListItem): ReactNode {
    return <VisitorButton text="升级为客户" onPress={() => upgradeVisitor(this, visitor)} />;
  }
}
