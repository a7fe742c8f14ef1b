import {createRef, type ReactNode} from 'react';
import type {IntentionVisitor} from '../../core/api/marketing';
import type {Callback} from '../../core/api/requestTypes';
import {isPro} from '../../core/environment';
import {PageView} from '../../core/PageView';
import {watchVisitors} from '../../core/people/visitors';
import {CommonListView, type ListRequest} from '../../tessara/CommonListView';
import {IntentionVisitorAvatar, VisitorSeparator} from './IntentionVisitorAvatar';

type Props = {
  /** Loads a page of these people. */
  ask: (page: number, count: number, callback: Callback<IntentionVisitor[]>) => void;
  /** Whether the list loads as soon as it is shown. Otherwise it waits for `refresh`. */
  initRefresh?: boolean;
  showStar?: boolean;
  /** Called just before a visitor's page opens. */
  press: () => void;
  emptyView?: ReactNode;
};

/** People who may buy something. */
export class IntentionUserList extends PageView<object, object, Props> {
  override isPage = false;
  private list = createRef<CommonListView<IntentionVisitor>>();

  override componentDidMount() {
    super.componentDidMount();
    this.whenGone(watchVisitors(() => this.list.current));
  }

  refresh() {
    this.list.current?.refresh();
  }

  private request: ListRequest<IntentionVisitor> = (page, size, done) => this.props.ask(page, size, done);

  override render() {
    const {initRefresh, showStar, press, emptyView, navigation} = this.props;
    return (
      <CommonListView<IntentionVisitor>
        ref={this.list}
        request={this.request}
        initRefresh={initRefresh}
        pageStart={1}
        // Test servers know only a few people. With small pages there is still more than one page to test.
        pageSize={isPro() ? 20 : 5}
        enablePullTofresh={false}
        ItemSeparatorComponent={VisitorSeparator}
        renderItem={({item}) => (
          <IntentionVisitorAvatar data={item} showStar={showStar} press={press} navigation={navigation} />
        )}
        keyExtractor={({visitor_id}) => visitor_id}
        emptyView={emptyView}
      />
    );
  }
}
