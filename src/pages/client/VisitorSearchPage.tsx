import type {ReactNode} from 'react';
import {SearchBasePage} from '../../commonView/SearchBasePage';
import {type ClientListItem, queryClientList} from '../../core/api/clients';
import {CommonListView, type ListRequest, renderSearchEmptyComponent, Toast} from '../../tessara';
import {upgradeVisitor} from './upgradeVisitor';
import {VisitorButton, VisitorRow} from './VisitorRow';

/** Finds visitors by name, and makes them clients. */
export class VisitorSearchPage extends SearchBasePage {
  override placeholder = '请输入访客名称';

  override request: ListRequest = (page, _rows, done) =>
    queryClientList<ClientListItem>('Y', page, 10, this.searchedWord, (isSucc, visitors) => {
      if (done(isSucc, visitors) && !isSucc) {
        Toast.show(visitors);
      }
    });

  override renderSearchContent() {
    return (
      <CommonListView<ClientListItem>
        ref={(list) => {
          this.lv = list;
        }}
        request={this.request}
        pageStart={1}
        renderItem={(info) => this.renderSearchItem(info)}
        enablePullTofresh={false}
        emptyMsg="暂无访客"
        emptyView={this.searchedWord ? renderSearchEmptyComponent(this.searchedWord, '访客') : undefined}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
      />
    );
  }

  override renderSearchItem({item}: {item: ClientListItem}) {
    return <VisitorRow visitor={item}>{this.renderRightBtn(item)}</VisitorRow>;
  }

  /** What can be done with a visitor who was found. */
  renderRightBtn(visitor: ClientListItem): ReactNode {
    return <VisitorButton text="升级为客户" onPress={() => upgradeVisitor(this, visitor)} />;
  }
}
