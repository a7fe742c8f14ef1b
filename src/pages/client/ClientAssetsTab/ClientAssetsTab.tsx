import {createRef} from 'react';
import {Animated, StyleSheet, TouchableOpacity, View} from 'react-native';
import {titleBarHeight} from '../../../commonView/bars/FadingTitleBar';
import {YuqingNewsItem} from '../../../commonView/search/YuqingNewsItem';
import {type AssetClient, queryAssetClient} from '../../../core/api/clients';
import {
  type PortfolioFund,
  type PortfolioProfile,
  queryJijinZuheFundCodeList,
  queryJijinZuheGaikuang,
} from '../../../core/api/portfolios';
import {queryFundYuqing, type SentimentNewsRecord} from '../../../core/api/sentiment';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {MSG_REFRESH_CLIENT_DETAIL} from '../../../core/EventNames';
import {GlobalData, isLogin} from '../../../core/GlobalData';
import {type Id, isSameId} from '../../../core/ids';
import {jijin} from '../../../core/products/sentimentConfigs';
import {
  ID_JIADINGTOU,
  ID_JIJIN,
  ID_SHENGOU,
  ID_YUQINGCHANPIN,
  ID_YUQINGZIXUN,
  PAGE_VENTARO_KEHU_KEHUXIANGQING_ZICHAN,
} from '../../../core/StatIds';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {countReceived} from '../../../tessara/countReceived';
import {renderEmptyComponent} from '../../../tessara/renderEmptyComponent';
import {Text} from '../../../tessara/Text';
import {ClientDetailFloatTitle} from '../ClientMainPage/ClientDetailFloatTitle';
import {DealButton} from '../ClientMainPage/DealButton';
import {PersonHeader} from '../ClientMainPage/PersonHeader';
import {openDTSelectFundPage, openJijinShengouPage} from '../open';
import {HeldFigure, ProfitFigure, RateFigure} from './AssetFigure';
import {SectionTitle} from './AssetSectionBase';
import {DingtouPlanSection} from './DingtouPlanSection';
import {JijinZichanSection} from './JijinZichanSection';
import {ZuheShouyiSection} from './ZuheShouyiSection';

const PAGE_SIZE = 10;
const MAX_PAGES = 3;

/** Whether `rows` begin with the same first page and go on after it. */
const continues = (rows: SentimentNewsRecord[], firstPage: SentimentNewsRecord[], size: number) =>
  countReceived(firstPage) === size &&
  rows.length > firstPage.length &&
  firstPage.every(({uid}, i) => uid === rows[i]?.uid);

type Props = {
  name: string;
  image?: string;
  client_id: Id;
  portfolio_code: string;
  /** Whether this tab is selected. */
  isShown: boolean;
  /** Called when the client's record has been loaded. */
  onEditClient: (client: AssetClient) => void;
  /** Told whether the client was added by hand and isn't linked to a visitor yet. */
  showBind: (canBind: boolean) => void;
  clickMore: () => void;
  /** Called when the tab has loaded, if the user hasn't seen the guide yet. */
  callback: () => void;
};

type State = {profile: PortfolioProfile};

/** What a client holds, what it earns, and what is written about it. */
export class ClientAssetsTab extends BasePage<State, object, Props> {
  override state: State = {profile: {}};

  private funds: PortfolioFund[] = [];
  private loadClient = this.need(
    () => queryAssetClient(this.props.client_id),
    (client) => {
      if (client) {
        this.props.onEditClient(client);
        this.props.showBind(client.type === 'NEW' && !client.related_visitor_id);
      }
    },
  );
  private loadProfile = this.need(
    () => queryJijinZuheGaikuang(this.props.portfolio_code),
    (profile) => this.setState({profile}),
  );
  private topOpacity = new Animated.Value(0);
  private list = createRef<CommonListView<SentimentNewsRecord>>();
  private curve = createRef<ZuheShouyiSection>();
  private assets = createRef<JijinZichanSection>();
  private plans = createRef<DingtouPlanSection>();

  override getPageName() {
    return PAGE_VENTARO_KEHU_KEHUXIANGQING_ZICHAN;
  }

  override componentDidMount() {
    super.componentDidMount();
    // After a lost answer, this comes when the user may be back here.
    this.listen(MSG_REFRESH_CLIENT_DETAIL, (id) => isSameId(id, this.props.client_id) && this.renew());
  }

  /** The user may have bought, sold or edited something on another screen. */
  override onResume(isInit: boolean) {
    if (!isInit) {
      this.renew();
    }
  }

  private renew() {
    if (this.isResume && this.props.isShown && isLogin()) {
      this.refresh(false);
    }
  }

  refresh(flag = true) {
    this.loadClient();
    this.loadProfile();
    this.curve.current?.refresh();
    this.assets.current?.refresh();
    this.plans.current?.refresh();
    this.list.current?.refresh(flag);
  }

  private get codes() {
    return this.funds.map(({fund_code}) => `${fund_code},`).join('');
  }

  private requestZuheCodeList(force: boolean, done: (isSucc: boolean) => void) {
    if (!force && this.funds.length > 0) {
      done(true);
      return;
    }
    queryJijinZuheFundCodeList(this.props.portfolio_code, 'Y', (isSucc, funds) => {
      if (isSucc && funds.length > 0) {
        this.funds = funds;
      }
      done(isSucc);
    });
  }

  private request: ListRequest<SentimentNewsRecord> = (page, size, done, rows: SentimentNewsRecord[], isFirst) =>
    this.requestZuheCodeList(page === 1, (isKnown) => {
      const answer = (isSucc: boolean, news?: SentimentNewsRecord[]) => {
        if (isFirst && GlobalData.localData.is_first_open_client_detail && !this.isUnmount) {
          this.props.callback();
        }
        if (news && page === 1 && continues(rows, news, size)) {
          // The first page is the same as before. So the later pages stay, and a user who comes back from an article finds their
          // place. Whether more would follow them is known, too.
          if (done(true, rows, this.list.current?.hasMore ? size : 1)) {
            this.list.current?.updatePageNum(Math.ceil(rows.length / size));
          }
        } else if (done(isSucc, news)) {
          this.forceUpdate();
        }
      };
      if (this.codes) {
        queryFundYuqing(size, page, 'NEG', this.codes, 'fundCompany', (isSucc, news) =>
          answer(isSucc, isSucc ? news : undefined),
        );
      } else {
        answer(isKnown, []);
      }
    });

  private buy = () => {
    this.postEvent(ID_SHENGOU);
    openJijinShengouPage(this.push, this.props.portfolio_code, this.props.client_id);
  };

  private addPlan = () => {
    if (this.plans.current?.overSix) {
      this.showOneBtnDialog('提示', '每个客户最多创建6个定投计划', '我知道了');
      return;
    }
    this.postEvent(ID_JIADINGTOU);
    openDTSelectFundPage(this.push, this.props.client_id, [...this.funds], this.props.portfolio_code);
  };

  private showAllNews = () =>
    this.push('PublicOpinionFundPage', {
      selfPickList: this.funds.map(({fund_code: code, fund_name: name}) => ({code, name})),
      config: jijin,
    });

  private showAllFunds = () => {
    this.postEvent(ID_JIJIN);
    this.push('AllJjzcPage', {zuhe_code: this.props.portfolio_code, client_id: this.props.client_id});
  };

  override renderPage() {
    return (
      <View style={styles.page}>
        <CommonListView<SentimentNewsRecord>
          ref={this.list}
          request={this.request}
          pageStart={1}
          pageSize={PAGE_SIZE}
          maxPageNum={MAX_PAGES}
          enablePullTofresh={false}
          separatorHeight={0}
          ListHeaderComponent={this.renderTop()}
          renderItem={({item, index}) => this.renderNews(item, index)}
          onScroll={({nativeEvent}) =>
            this.topOpacity.setValue(Math.max(0, Math.min(1, nativeEvent.contentOffset.y / titleBarHeight())))
          }
          emptyView={<View style={styles.noNews}>{renderEmptyComponent(null, '暂无数据')}</View>}
        />
        <ClientDetailFloatTitle
          name={this.props.name}
          topOpacity={this.topOpacity}
          goBack={() => this.closePage()}
          clickMore={this.props.clickMore}
        />
        <View style={styles.buttons}>
          <DealButton label="申购" isMain onPress={this.buy} />
          <DealButton label="定投" onPress={this.addPlan} />
        </View>
      </View>
    );
  }

  private renderTop() {
    const {navigation, client_id, portfolio_code, name, image} = this.props;
    const {profile} = this.state;
    const section = {navigation, client_id, portfolio_code};
    const hasNews = this.list.current?.hasData();
    return (
      <View>
        <PersonHeader name={name} image={image} onEdit={() => this.push('EditClientPage', {clientId: client_id})}>
          <TouchableOpacity
            style={styles.summary}
            activeOpacity={0.9}
            accessibilityRole="link"
            onPress={this.showAllFunds}
          >
            <View style={styles.figures}>
              <HeldFigure label="持仓金额" amount={profile.position_assets} size={20} />
            </View>
            <View style={styles.figures}>
              <ProfitFigure label="累计收益" amount={profile.accumulated_income} />
              <ProfitFigure label="持仓收益" amount={profile.float_profit} />
              <RateFigure label="持仓收益率" amount={profile.float_proportion} />
            </View>
          </TouchableOpacity>
        </PersonHeader>
        <ZuheShouyiSection ref={this.curve} {...section} />
        <JijinZichanSection ref={this.assets} {...section} />
        <DingtouPlanSection ref={this.plans} {...section} getFunds={() => [...this.funds]} />
        <View style={styles.news}>
          <SectionTitle title="资产舆情" link="查看全部" onPress={hasNews ? this.showAllNews : undefined} />
        </View>
      </View>
    );
  }

  private renderNews(news: SentimentNewsRecord, index: number) {
    return (
      <View style={styles.gap}>
        <YuqingNewsItem
          data={news}
          config={jijin}
          isWarning
          hideCompany
          show_codes={this.codes}
          clickItem={() => this.postEvent(ID_YUQINGZIXUN)}
          clickMore={() => this.postEvent(ID_YUQINGCHANPIN)}
        />
        {index === PAGE_SIZE * MAX_PAGES - 1 ? (
          <TouchableOpacity style={styles.all} accessibilityRole="button" onPress={this.showAllNews}>
            <Text style={styles.allText}>查看全部舆情</Text>
          </TouchableOpacity>
        ) : null}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: '#f6f7fa'},
  summary: {
    height: 140,
    marginHorizontal: 15,
    justifyContent: 'center',
    gap: 16,
    borderRadius: 8,
    backgroundColor: Colors.white,
  },
  figures: {flexDirection: 'row'},
  news: {marginTop: 10, backgroundColor: Colors.white},
  noNews: {height: 250, backgroundColor: Colors.white},
  gap: {marginBottom: 10},
  all: {
    height: 28,
    marginTop: 16,
    paddingHorizontal: 14,
    alignSelf: 'center',
    justifyContent: 'center',
    borderRadius: 14,
    borderWidth: 1,
    borderColor: '#1379ff',
  },
  allText: {fontSize: 13, color: '#1379ff'},
  buttons: {position: 'absolute', right: 16, bottom: 24, gap: 16},
});
