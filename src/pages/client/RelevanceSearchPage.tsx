import type {AssetClient, ClientListItem} from '../../core/api/clients';
import {type Id, isSameId} from '../../core/ids';
import type {LinkedVisitor} from '../../core/people/people';
import {linkVisitor} from './linkedVisitor';
import {VisitorButton} from './VisitorRow';
import {VisitorSearchPage} from './VisitorSearchPage';

type Params = {
  /** Missing for a client who is still being created. Then nothing is saved here. */
  customerId: Id;
  portfolio_code: string;
  /** `data` is the visitor to whom the client is linked so far. */
  relevanceData: {data: LinkedVisitor};
  /** Gets the new link, or nothing if the user has left the search. */
  callback: (link?: Partial<AssetClient>) => void;
};

/** Finds a visitor by name and links the client to them. */
export class RelevanceSearchPage extends VisitorSearchPage<Params> {
  private linked = this.getParam('relevanceData')?.data;

  override renderRightBtn(visitor: ClientListItem) {
    const isLinked = isSameId(this.linked?.id, visitor.id);
    return (
      <VisitorButton text={isLinked ? '已关联' : '关联'} disabled={isLinked} onPress={() => this.askToLink(visitor)} />
    );
  }

  private askToLink(visitor: ClientListItem) {
    if (this.linked) {
      this.showTwoBtnDialog('提示', '确定修改关联关系?修改后历史信息将被覆盖', '取消', '确定', null, () =>
        this.relevanceAction(visitor),
      );
    } else {
      this.relevanceAction(visitor);
    }
  }

  private relevanceAction(visitor: ClientListItem) {
    const client = {id: this.getParam('customerId'), portfolio_code: this.getParam('portfolio_code')};
    linkVisitor(this, client, visitor, (link) => {
      // The callback closes the screen below this one, too.
      this.closePage();
      this.callback(link);
    });
  }
}
