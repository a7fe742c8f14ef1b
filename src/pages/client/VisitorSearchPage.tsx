import type {ReactNode} from 'react';
import {SearchBasePage} from '../../commonView/search/SearchBasePage';
import {type ClientListItem, queryClientList} from '../../core/api/clients';
import type {ListRequest} from '../../tessara/CommonListView';
import {renderSearchEmptyComponent} from '../../tessara/renderEmptyComponent';
import {Toast} from '../../tessara/Toast';
import {upgradeVisitor} from './upgradeVisitor';
import {VisitorButton, VisitorRow} from './VisitorRow';

type UpgradeParams = {
  /** Called when a visitor has become a client. */
  callback: () => void;
};

/** Finds visitors by name, and makes them clients. */
export class VisitorSearchPage<Params extends object = UpgradeParams> extends SearchBasePage<ClientListItem, Params> {
  override placeholder = '请输入访客名称';

  override request: ListRequest<ClientListItem> = (page, size, done) =>
    queryClientList<ClientListItem>('Y', page, size, this.searchedWord, (isSucc, visitors) => {
      if (done(isSucc, visitors) && !isSucc) {
        Toast.show(visitors);
      }
    });

  override listSettings() {
    return {pageStart: 1, emptyView: renderSearchEmptyComponent(this.searchedWord, '访客')};
  }

  override renderSearchItem({item}: {item: ClientListItem}) {
    return <VisitorRow visitor={item}>{this.renderRightBtn(item)}</VisitorRow>;
  }

  /** What can be done with a visitor who was found. */
  renderRightBtn(visitor: ClientListItem): ReactNode {
    return <VisitorButton text="升级为客户" onPress={() => upgradeVisitor(this, visitor)} />;
  }
}
