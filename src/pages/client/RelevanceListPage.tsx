import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Avatar} from '../../commonView/people/Avatar';
import {SearchBox} from '../../commonView/search/SearchBox';
import {type AssetClient, type ClientListItem, queryClientList} from '../../core/api/clients';
import {id, maybe, record, type Shape, text} from '../../core/api/shapes';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {isSameId, type MaybeId} from '../../core/ids';
import {nameOf} from '../../core/people/nameOf';
import type {LinkedVisitor} from '../../core/people/people';
import {CommonListView, type ListRequest} from '../../tessara/CommonListView';
import {countReceivedIn} from '../../tessara/countReceived';
import {Header} from '../../tessara/Header';
import {FROM_LEFT_TO_RIGHT, LinearGradientView} from '../../tessara/LinearGradientView';
import {IOSBottomBarHeight} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {linkVisitor, takeOut} from './linkedVisitor';
import {VisitorHeading, VisitorRow} from './VisitorRow';

const GROUND = {startColor: '#7A8BB0', endColor: '#5C6E97'};

const linkedVisitor: Shape<LinkedVisitor> = record({
  id,
  name: maybe(text),
  remark_name: maybe(text),
  image: maybe(text),
});
const customer = record({id: maybe(id), name: maybe(text), portfolio_code: maybe(text)});

type State = {linked?: LinkedVisitor; selected?: ClientListItem; hasRows: boolean};

type Params = {
  /** The client. One who is still being created has no id. */
  customerUser: {id?: MaybeId; name?: string | null; portfolio_code?: string | null};
  /** The visitor to whom the client is linked so far. */
  relevanceData: LinkedVisitor;
  /** Gets the new link, or an empty record if the link was removed. */
  callback: (link: Partial<AssetClient>) => void;
};

/** Links a client to a visitor, so that the manager sees what the client reads and can write to them. */
export class RelevanceListPage extends BasePage<State, Params> {
  override state: State = {linked: linkedVisitor(this.getParam('relevanceData')), hasRows: false};

  override asksOnWayBack = false;

  private get client() {
    return customer(this.getParam('customerUser')) ?? {};
  }

  override hasUnsaved() {
    return this.state.selected !== undefined;
  }

  private request: ListRequest<ClientListItem> = (page, size, done) =>
    queryClientList('Y', page, size, undefined, (isSucc, sections) => {
      if (!isSucc) {
        done(false);
        return;
      }
      const {found, others} = takeOut(sections, this.state.linked?.id);
      if (done(true, others, countReceivedIn(sections))) {
        this.setState(({linked, hasRows}) => ({linked: found ?? linked, hasRows: others.length > 0 || hasRows}));
      }
    });

  private search = () =>
    this.gotoPage('RelevanceSearchPage', {
      customerId: this.client.id,
      portfolio_code: this.client.portfolio_code,
      relevanceData: this.state.linked && {data: this.state.linked},
      // Without a link, the user has left the search.
      callback: (link?: Partial<AssetClient>) => link && this.finish(link),
    });

  private select = (visitor: ClientListItem) =>
    this.setState(({selected}) => ({selected: isSameId(selected?.id, visitor.id) ? undefined : visitor}));

  private press = () => {
    const {linked, selected} = this.state;
    if (linked) {
      const question = selected
        ? '确定修改关联关系?修改后历史信息将被覆盖'
        : '确定取消关联关系？取消后该客户详情将被清空';
      this.showTwoBtnDialog('提示', question, '取消', '确定', null, this.relevanceVisitors);
    } else {
      this.relevanceVisitors();
    }
  };

  private relevanceVisitors = () => linkVisitor(this, this.client, this.state.selected, this.finish);

  private finish = (link: Partial<AssetClient>) => {
    this.callback(link);
    this.closePage();
  };

  override renderPageTitle() {
    return (
      <Header
        title="关联访客"
        titleStyle={styles.title}
        backgroundStartColor={GROUND.startColor}
        backgroundEndColor={GROUND.endColor}
        leftView={
          <TouchableOpacity style={styles.back} accessibilityRole="button" onPress={() => this.closePage()}>
            <Image source={Images.icon_back_white} />
            <Text style={styles.backText}>返回</Text>
          </TouchableOpacity>
        }
      />
    );
  }

  override renderPage() {
    return (
      <View style={styles.page}>
        <CommonListView<ClientListItem>
          initRefresh
          request={this.request}
          pageStart={1}
          useSectionList
          stickySectionHeadersEnabled
          ListHeaderComponent={this.renderTop()}
          renderSectionHeader={({section}) => <VisitorHeading title={section.title} />}
          renderItem={({item}) => {
            const isSelected = isSameId(item.id, this.state.selected?.id);
            return (
              <VisitorRow visitor={item} onPress={() => this.select(item)}>
                <Image
                  source={isSelected ? Images.client_select : Images.client_unselect}
                  accessibilityLabel={isSelected ? '已选' : '未选'}
                />
              </VisitorRow>
            );
          }}
          emptyMsg="暂无访客"
        />
        {this.renderButton()}
      </View>
    );
  }

  private renderTop() {
    const {linked, hasRows} = this.state;
    return (
      <>
        <LinearGradientView {...GROUND} gradientDirection={FROM_LEFT_TO_RIGHT} style={styles.band}>
          <Side name={this.client.name || '新增客户'} />
          <View style={styles.link}>
            <Image source={Images.client_relevanceLine} style={styles.white} />
            <Image source={Images.client_relevance} style={styles.white} />
            <Image source={Images.client_relevanceLine} style={styles.white} />
          </View>
          <Side name={linked ? nameOf(linked) : '待关联客户'} image={linked?.image} />
        </LinearGradientView>
        {hasRows ? (
          <View style={styles.search}>
            <SearchBox placeholder="请输入访客名称" onPress={this.search} />
          </View>
        ) : null}
      </>
    );
  }

  private renderButton() {
    const {linked, selected} = this.state;
    const canPress = Boolean(linked || selected);
    const isParting = linked && !selected;
    return (
      <TouchableOpacity
        style={[styles.button, isParting && styles.parting, !canPress && styles.pale]}
        disabled={!canPress}
        accessibilityRole="button"
        accessibilityState={{disabled: !canPress}}
        onPress={this.press}
      >
        <Text style={styles.buttonText}>{isParting ? '取消关联' : linked ? '修改关联' : '建立关联'}</Text>
      </TouchableOpacity>
    );
  }
}

const Side = ({name = '', image}: {name?: string; image?: string}) => (
  <View style={styles.side}>
    <Avatar name={name} image={image} />
    <Text style={styles.sideName} numberOfLines={1}>
      {name}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  title: {color: Colors.white},
  back: {height: 44, paddingHorizontal: 12, flexDirection: 'row', alignItems: 'center', gap: 4},
  backText: {fontSize: 15, color: Colors.white},
  band: {width: '100%', height: 154, paddingTop: 20, flexDirection: 'row', justifyContent: 'center'},
  side: {width: 110, alignItems: 'center', gap: 8},
  sideName: {fontSize: 14, color: Colors.white},
  link: {height: 50, flexDirection: 'row', alignItems: 'center', gap: 6},
  white: {tintColor: Colors.white},
  search: {
    marginTop: -26,
    marginHorizontal: 16,
    borderRadius: 8,
    backgroundColor: Colors.white,
  },
  button: {
    height: 44 + IOSBottomBarHeight,
    paddingBottom: IOSBottomBarHeight,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.blue_3377FF,
  },
  parting: {backgroundColor: Colors.gray_A1ABBD},
  pale: {backgroundColor: '#3377FF66'},
  buttonText: {fontSize: 16, color: Colors.white},
});
