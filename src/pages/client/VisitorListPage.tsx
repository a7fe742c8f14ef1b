import {createRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {SearchBox} from '../../commonView/search/SearchBox';
import {type ClientListItem, type ClientListSection, queryClientList} from '../../core/api/clients';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import type {Id} from '../../core/ids';
import {CommonListView, type ListRequest} from '../../tessara/CommonListView';
import {upgradeVisitor} from './upgradeVisitor';
import {VisitorButton, VisitorHeading, VisitorRow} from './VisitorRow';
import {VisitorRows} from './VisitorRows';

/** People who opened what the manager shared. One tap makes them clients. */
export class VisitorListPage extends BasePage {
  override pageTitle = '访客列表';

  private list = createRef<CommonListView<ClientListItem>>();
  private rows = new VisitorRows(() => this.list.current, true);

  override componentDidMount() {
    super.componentDidMount();
    this.whenGone(this.rows.watch());
  }

  private request: ListRequest<ClientListItem> = (page, size, done) =>
    queryClientList<ClientListSection>('Y', page, size, undefined, (...answer) => this.rows.take(done, ...answer));

  private search = () =>
    // Without a client, the user has left the search.
    this.gotoPage('VisitorSearchPage', {callback: (clientId?: Id) => clientId && this.closePage()});

  private pressItem = (visitor: ClientListItem) => upgradeVisitor(this, visitor);

  override renderPage() {
    return (
      <View style={styles.page}>
        <SearchBox placeholder="请输入访客名称" onPress={this.search} />
        <CommonListView<ClientListItem>
          ref={this.list}
          initRefresh
          request={this.request}
          {...this.rows.settings}
          stickySectionHeadersEnabled
          renderSectionHeader={({section}) => <VisitorHeading title={section.title} />}
          renderItem={({item}) => (
            <VisitorRow visitor={item}>
              <VisitorButton text="升级为客户" onPress={() => this.pressItem(item)} />
            </VisitorRow>
          )}
          emptyMsg="暂无访客"
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: Colors.white}});
