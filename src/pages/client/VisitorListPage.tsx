import {StyleSheet, View} from 'react-native';
import {SearchBox} from '../../commonView/search/SearchBox';
import {type ClientListItem, type ClientListSection, queryClientList} from '../../core/api/clients';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {CommonListView, type ListRequest} from '../../tessara/CommonListView';
import {upgradeVisitor} from './upgradeVisitor';
import {VisitorButton, VisitorHeading, VisitorRow} from './VisitorRow';

/** People who opened what the manager shared. One tap makes them clients. */
export class VisitorListPage extends BasePage {
  override pageTitle = '访客列表';

  private request: ListRequest<ClientListItem> = (page, size, done) =>
    queryClientList<ClientListSection>('Y', page, size, undefined, done);

  private search = () => this.gotoPage('VisitorSearchPage', {callback: () => this.closePage()});

  private pressItem = (visitor: ClientListItem) => upgradeVisitor(this, visitor);

  override renderPage() {
    return (
      <View style={styles.page}>
        <SearchBox placeholder="请输入访客名称" onPress={this.search} />
        <CommonListView<ClientListItem>
          initRefresh
          request={this.request}
          pageStart={1}
          useSectionList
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
