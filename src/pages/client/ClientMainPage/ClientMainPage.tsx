import {createRef, type ReactNode} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {PendingView} from '../../../commonView/lists/PendingView';
import {
  type AssetClient,
  type IsVisitor,
  oldClientToNewClient,
  queryClient,
  queryClientOfVisitor,
  visitorUpdateToClient,
} from '../../../core/api/clients';
import type {Answer} from '../../../core/api/request';
import {text} from '../../../core/api/shapes';
import {postEvent} from '../../../core/api/statistics';
import {type LifeCurveLabel, queryLabels} from '../../../core/api/visitorProfile';
import {saving} from '../../../core/asking/afterLost';
import {askBlocking} from '../../../core/asking/askBlocking';
import {askFirst} from '../../../core/asking/askFirst';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {GlobalData} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import type {Id, MaybeId} from '../../../core/ids';
import type {ClientMainPageParams} from '../../../core/people/clientPages';
import {afterChange, type PersonChange, tellNewClient, watchPeople} from '../../../core/people/people';
import {newPlanningClient} from '../../../core/people/planningClient';
import {
  ID_HUAXIANG,
  ID_SHENGJI,
  PAGE_VENTARO_KEHU_KEHUXIANGQING_YINGXIAO,
  PAGE_VENTARO_KEHU_KEHUXIANGQING_ZICHAN,
  PAGE_VENTARO_YXZS_FANGKEXIANGQING,
} from '../../../core/StatIds';
import {modifyLocalDataTag} from '../../../core/session';
import {Button} from '../../../tessara/Button';
import {Header} from '../../../tessara/Header';
import {IOSBottomBarHeight, onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {ViewPager} from '../../../tessara/ViewPager';
import {ClientAssetsTab} from '../ClientAssetsTab/ClientAssetsTab';
import {ClientMarketingRecord} from '../ClientMarketingRecord/ClientMarketingRecord';
import {deleteClient} from '../deleteClient';
import {lookForUpgrade} from '../upgradeVisitor';
import {ClientDetailGuide} from './ClientDetailGuide';
import {ClientMoreMenuPopup} from './ClientMoreMenu';
import {KycWealthImportDialog} from './KycWealthImportDialog';
import {LinkVisitorPrompt} from './LinkVisitorPrompt';

const VISITOR = 1;
const WITH_PORTFOLIO = 6;
const WITHOUT_PORTFOLIO = 8;

const ASSETS = 0;
const RECORD = 1;

type Role = typeof VISITOR | typeof WITH_PORTFOLIO | typeof WITHOUT_PORTFOLIO;

type Person = {client_id: Id; visitor_id?: Id | null; zuhe_code?: string | null; is_visitor: IsVisitor};

type State = {
  person: Person;
  /** Whether the screen before or the servers have told who the person is. A push message only has an id. */
  isKnown: boolean;
  hasFailed: boolean;
  name: string;
  /** The visitor's picture. */
  image?: string;
  index: number;
  /** What is known of the visitor for the financial diagnosis, once the servers have told. */
  labels?: LifeCurveLabel[];
  isMenuOpen: boolean;
  /** Whether the client was added by hand and isn't linked to a visitor yet. */
  canBind: boolean;
  /** Set while the guide is shown. `isNewCustomer` tells whether it also explains the buttons for buying. */
  guide?: {isNewCustomer: boolean};
};

/** Everything about one person, be it a visitor or a client, and what the manager can do with them. */
export class ClientMainPage extends BasePage<State, ClientMainPageParams> {
  override isPage = false;
  override state: State = {
    person: this.openedFor(),
    isKnown: this.params.image !== undefined || !(this.params.client_id || this.params.visitor_id),
    hasFailed: false,
    name: text(this.params.client_name) ?? '',
    image: text(this.params.image),
    index: this.params.index === RECORD ? RECORD : ASSETS,
    isMenuOpen: false,
    canBind: false,
  };

  private loadLabels = this.need(
    () => this.state.person.visitor_id && queryLabels(this.state.person.visitor_id),
    (labels) => this.setState({labels}),
    // The servers are asked again, but meanwhile the diagnosis opens without labels.
    () => this.setState({labels: []}),
  );
  private pager = createRef<ViewPager>();
  private tabs: Partial<Record<number, {refresh: () => void} | null>> = {};
  private importDialog = createRef<KycWealthImportDialog>();
  private timer?: ReturnType<typeof setTimeout>;

  private get params() {
    return this.props.route?.params ?? {};
  }

  private openedFor(): Person {
    const {client_id, visitor_id, zuhe_code, is_visitor} = this.params;
    return {
      client_id: String(client_id ?? ''),
      visitor_id,
      zuhe_code,
      is_visitor: client_id && is_visitor !== 'Y' ? 'N' : 'Y',
    };
  }

  /** Asks the servers who the person is. If a message names a visitor by the id alone, they may be a client by now. */
  private loadPerson = () => {
    const {client_id, visitor_id} = this.state.person;
    if (client_id || !visitor_id || this.params.is_visitor) {
      this.loadRecord();
      return;
    }
    askFirst(
      this,
      () => queryClientOfVisitor(visitor_id),
      (id) =>
        this.setState(
          ({person}) => ({person: id ? {...person, client_id: String(id), is_visitor: 'N'} : person}),
          this.loadRecord,
        ),
    );
  };

  /** Of a client, only the id counts: the visitor in a message may be somebody else. */
  private loadRecord = () => {
    const {client_id, visitor_id, is_visitor} = this.state.person;
    const isClient = is_visitor === 'N';
    askFirst(
      this,
      () => queryClient((isClient ? client_id : visitor_id) ?? '', is_visitor),
      (found) => {
        const {name = '', image, portfolio_code: zuhe_code} = found ?? {};
        const person: Person =
          found && isClient
            ? {client_id, visitor_id: found.visitor_id, zuhe_code, is_visitor}
            : {client_id: '', visitor_id: found && visitor_id, is_visitor: 'Y'};
        this.setState({person, name, image, isKnown: true}, this.begin);
      },
    );
  };

  override getCustomDialogProps() {
    return {rightBtnColor: Colors.red_FF3D33};
  }

  override componentDidMount() {
    super.componentDidMount();
    this.whenGone(watchPeople(this.follow));
    this.onceGone(() => this.callback());
    if (this.state.isKnown) {
      this.begin();
    } else {
      this.loadPerson();
    }
  }

  private begin = () => {
    this.loadLabels();
    this.postTab(this.state.index);
    if (this.getUserRole() === WITH_PORTFOLIO) {
      this.refresh(this.state.index);
    }
  };

  override componentWillUnmount() {
    super.componentWillUnmount();
    clearTimeout(this.timer);
  }

  getUserRole(): Role {
    const {client_id, is_visitor, zuhe_code} = this.state.person;
    if (is_visitor === 'Y' || !client_id) {
      return VISITOR;
    }
    return zuhe_code ? WITH_PORTFOLIO : WITHOUT_PORTFOLIO;
  }

  /** Keeps the page up to date. The change may come from another page about the same person. */
  private follow = (change: PersonChange) => {
    const {person} = this.state;
    const next = afterChange(person, change);
    if (next === null) {
      this.closePage();
    } else if (next === person) {
      return;
    } else if (!this.state.isKnown) {
      this.setState({person: {...next, client_id: String(next.client_id ?? '')}}, this.loadPerson);
    } else if (change.type === 'upgraded') {
      this.setState({person: {...next, client_id: String(next.client_id)}, index: RECORD}, () => this.refresh(RECORD));
    } else if (change.type === 'edited') {
      this.updateVisitorId(next.visitor_id, change.link?.relevanceData?.image);
    }
  };

  /** Loads a tab. It waits a moment, as the tab may have to be drawn first. */
  refresh(tab: number) {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.tabs[tab]?.refresh(), 100);
  }

  private postTab(index: number) {
    if (index === ASSETS) {
      postEvent(PAGE_VENTARO_KEHU_KEHUXIANGQING_ZICHAN, '');
      return;
    }
    const page =
      this.getUserRole() === WITH_PORTFOLIO
        ? PAGE_VENTARO_KEHU_KEHUXIANGQING_YINGXIAO
        : PAGE_VENTARO_YXZS_FANGKEXIANGQING;
    postEvent(page, '');
    postEvent(ID_HUAXIANG, page);
  }

  private switchTo(index: number) {
    if (index !== this.state.index) {
      this.postTab(index);
      this.setState({index});
      this.pager.current?.setPage(index, false);
      this.refresh(index);
    }
  }

  /** Gives a visitor or an older client a portfolio. `known` is the id of the older client, who keeps it. */
  private upgrade(ask: () => Answer<{client_id: Id; portfolio_code: string}>, known?: MaybeId) {
    this.postEvent(ID_SHENGJI, PAGE_VENTARO_YXZS_FANGKEXIANGQING);
    const {visitor_id} = this.state.person;
    const lookAgain = () => lookForUpgrade({client_id: known, visitor_id});
    askBlocking(
      this,
      () => saving(ask(), lookAgain),
      ({client_id, portfolio_code}) => {
        Toast.show('升级成功');
        // All pages about the person hear this and change in `follow`, this one too.
        tellNewClient({
          client_id: known ?? client_id,
          visitor_id,
          zuhe_code: portfolio_code,
        });
      },
    );
  }

  private upgradeVisitorToClient = () =>
    this.upgrade(() => visitorUpdateToClient(this.state.name, this.state.person.visitor_id ?? ''));

  private migrateOldClientToNew = () => {
    const {client_id} = this.state.person;
    this.upgrade(() => oldClientToNewClient(this.state.name, client_id), client_id);
  };

  private askToDelete = () => {
    const {client_id} = this.state.person;
    this.showTwoBtnDialog(null, '确定删除该客户?', '取消', '删除', null, () => deleteClient(this, client_id));
  };

  private showDia = () => {
    const {labels, person} = this.state;
    if (person.visitor_id && !labels) {
      const {visitor_id} = person;
      const goOn = (answer: LifeCurveLabel[]) =>
        this.setState({labels: answer}, () => this.isStillHere() && this.showDia());
      askBlocking(
        this,
        () => queryLabels(visitor_id),
        goOn,
        () => goOn([]),
      );
    } else if (labels?.length) {
      this.importDialog.current?.show();
    } else {
      this.push('WealthCurvePage', {clientInfo: newPlanningClient(this.state.name)});
    }
  };

  showBindView = (canBind: boolean) => {
    if (canBind !== this.state.canBind) {
      this.setState({canBind});
    }
    if (canBind) {
      this.updateVisitorId(undefined);
    }
  };

  private bind = () => {
    const {client_id: id, zuhe_code: portfolio_code} = this.state.person;
    this.push('RelevanceListPage', {customerUser: {id, name: this.state.name, portfolio_code}});
  };

  private hideBind = () => {
    modifyLocalDataTag('show_bind_client_time', new Date().toLocaleDateString());
    this.forceUpdate();
  };

  private clickMore = () => this.setState({isMenuOpen: true});

  private showGuide = () => {
    if (GlobalData.localData.is_first_open_client_detail && !this.state.guide && this.isResume) {
      const isNewCustomer = this.getUserRole() === WITH_PORTFOLIO && this.state.index === ASSETS;
      this.setState({guide: {isNewCustomer}});
    }
  };

  private onEditClient = ({client_name, visitor_image}: Partial<AssetClient>) =>
    this.setState(({name}) => ({name: client_name || name, image: visitor_image}));

  /**
   * Call it with the visitor to whom the client is linked. If it's another one than before, what belongs to the former one is
   * removed.
   */
  private updateVisitorId = (visitor_id?: Id | null, picture?: string) => {
    const {person, image} = this.state;
    if (String(visitor_id ?? '') !== String(person.visitor_id ?? '')) {
      this.setState(
        {person: {...person, visitor_id}, image: picture ?? (person.visitor_id ? undefined : image), labels: undefined},
        this.loadLabels,
      );
    }
  };

  override renderPage() {
    const {isMenuOpen, guide, name, labels = [], person, isKnown, hasFailed} = this.state;
    const {navigation} = this.props;
    if (!isKnown) {
      return (
        <View style={styles.page}>
          <Header canGoBack navigation={navigation} onLeftViewPress={() => this.closePage()} />
          <PendingView hasFailed={hasFailed} onRetry={this.loadPerson} />
        </View>
      );
    }
    return (
      <View style={styles.page}>
        {this.renderPerson()}
        {isMenuOpen ? (
          <ClientMoreMenuPopup
            onClose={() => this.setState({isMenuOpen: false})}
            caiwu={this.showDia}
            deleteClient={this.askToDelete}
          />
        ) : null}
        {guide ? <ClientDetailGuide {...guide} onClose={() => this.setState({guide: undefined})} /> : null}
        <KycWealthImportDialog
          // The corrections are for this visitor.
          key={person.visitor_id}
          ref={this.importDialog}
          name={name}
          data={labels}
          id={person.visitor_id ?? undefined}
          navigation={navigation}
        />
      </View>
    );
  }

  private renderPerson(): ReactNode {
    const role = this.getUserRole();
    if (role === WITH_PORTFOLIO) {
      return this.renderTabs();
    }
    const isVisitor = role === VISITOR;
    return (
      <>
        {this.renderRecord(false)}
        {isVisitor && !this.state.person.visitor_id ? null : (
          <View style={styles.bottom}>
            <Button
              text={isVisitor ? '添加至我的客户' : '客户升级'}
              onPress={isVisitor ? this.upgradeVisitorToClient : this.migrateOldClientToNew}
            />
          </View>
        )}
      </>
    );
  }

  private renderTabs() {
    const {person, index, canBind, guide} = this.state;
    const wasHidden = GlobalData.localData.show_bind_client_time === new Date().toLocaleDateString();
    return (
      <>
        <ViewPager ref={this.pager} initialPage={index} scrollEnabled={false} drawsAll>
          {[
            <ClientAssetsTab
              key="assets"
              ref={(tab) => {
                this.tabs[ASSETS] = tab;
              }}
              navigation={this.props.navigation}
              name={this.state.name}
              image={this.state.image}
              client_id={person.client_id}
              portfolio_code={person.zuhe_code ?? ''}
              isShown={index === ASSETS}
              onEditClient={this.onEditClient}
              showBind={this.showBindView}
              clickMore={this.clickMore}
              callback={this.showGuide}
            />,
            this.renderRecord(true),
          ]}
        </ViewPager>
        {canBind && !person.visitor_id && !wasHidden && !guide ? (
          <LinkVisitorPrompt close={this.hideBind} bind={this.bind} />
        ) : null}
        <View style={styles.tabs} accessibilityRole="tablist">
          {this.renderTab(ASSETS, '持仓记录', Images.ic_ccfx_seled, Images.ic_ccfx_unsel)}
          {this.renderTab(RECORD, '营销记录', Images.ic_yxjl_seled, Images.ic_yxjl_unsel)}
        </View>
      </>
    );
  }

  private renderRecord(isNewClient: boolean) {
    const {client_id, visitor_id, is_visitor} = this.state.person;
    return (
      <ClientMarketingRecord
        key="record"
        ref={(tab) => {
          this.tabs[RECORD] = tab;
        }}
        navigation={this.props.navigation}
        name={this.state.name}
        client_id={client_id}
        visitor_id={visitor_id}
        is_visitor={client_id ? is_visitor : 'Y'}
        image={this.state.image}
        isNewClient={isNewClient}
        clickMore={isNewClient ? this.clickMore : undefined}
        callback={this.showGuide}
        updateVisitorId={this.updateVisitorId}
        onEditClient={this.onEditClient}
      />
    );
  }

  private renderTab(index: number, label: string, selected: typeof Images.add, unselected: typeof Images.add) {
    const isSelected = index === this.state.index;
    return (
      <TouchableOpacity
        style={styles.tab}
        accessibilityRole="tab"
        aria-selected={isSelected}
        onPress={() => this.switchTo(index)}
      >
        <Image source={isSelected ? selected : unselected} />
        <Text style={[styles.tabText, isSelected && styles.selected]}>{label}</Text>
      </TouchableOpacity>
    );
  }
}

const BAR_HEIGHT = 50;

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  bottom: {
    padding: 10,
    paddingBottom: 10 + IOSBottomBarHeight,
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_EBEBEB,
    backgroundColor: Colors.white,
  },
  tabs: {
    height: BAR_HEIGHT + IOSBottomBarHeight,
    paddingBottom: IOSBottomBarHeight,
    flexDirection: 'row',
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_EBEBEB,
    backgroundColor: Colors.white,
  },
  tab: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 2},
  tabText: {fontSize: 11, color: Colors.gray_9FA9BA},
  selected: {color: Colors.black_262626},
});
