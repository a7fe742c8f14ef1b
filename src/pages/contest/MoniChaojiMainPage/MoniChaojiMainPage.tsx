/*
 * Loads the contest that the `match_code` parameter names, and draws its cards from
 * `state.contest`. Sign-ups, pulls and try-outs each end in `change`, which merges their result
 * into that contest, and the cards follow from it. `participate_status` decides the most: '0'
 * offers the sign-up, '1' means it's still being worked on, and '2' opens the user's own contest.
 * Answers arrive after a wait, so some steps check that the page and the contest are still as they
 * were at the question.
 */
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {PendingView} from '../../../commonView/lists/PendingView';
import {
  type ContestInfo,
  checkSignUpInfo,
  queryChaoJiGame,
  queryChaoJiRank,
  type SignUpResult,
  signUpMoniInfo,
} from '../../../core/api/contest';
import {askBlocking} from '../../../core/asking/askBlocking';
import {askFirst} from '../../../core/asking/askFirst';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {ID_BAOMING, ID_BISAI, ID_SHIYONG, PAGE_VENTARO_CUS_CHAOJI} from '../../../core/StatIds';
import {withDecimals} from '../../../core/texts/money';
import {PullScrollView} from '../../../tessara/PullScrollView';
import {renderEmptyComponent} from '../../../tessara/renderEmptyComponent';
import {adjustScale} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {ContestHtml} from '../ContestHtml';
import {openContestPage, openRunningContest} from '../openContestPage';
import {openRanking} from '../openRanking';
import {TYPE_BAOMING, TYPE_UPDATE} from '../signUp';
import {ActionCard} from './ActionCard';
import {COVERED, MoniChaoJiBroadcast} from './MoniChaoJiBroadcast';

/**
 * `contest` is undefined before the first answer and again while another contest loads.
 */
type State = {contest?: ContestInfo; hasFailed: boolean; refreshing: boolean};

type Params = {
  match_code: string;
};

/** The main page of a contest in which managers trade with play money. It offers all that the user can do there. */
export class MoniChaojiMainPage extends BasePage<State, Params> {
  override pageTitle = '模拟炒基大赛';
  override state: State = {hasFailed: false, refreshing: false};

  /**
   * The code that `load` last ran for. It's compared with the parameter to notice that the page
   * has been given another contest.
   */
  private code = '';

  override getPageName() {
    return PAGE_VENTARO_CUS_CHAOJI;
  }

  override componentDidMount() {
    super.componentDidMount();
    this.load();
  }

  /**
   * The page can get new parameters while it's mounted, and must then show the other contest.
   */
  override componentDidUpdate() {
    if (this.getParam('match_code', '') !== this.code) {
      this.load();
    }
  }

  private load = () => {
    const code = this.getParam('match_code', '');
    // Must be set before `setState`: the update that follows runs `componentDidUpdate`, which
    // would still see a difference and load again without end.
    this.code = code;
    // Takes the former contest's cards away, so nobody acts on them while the new one loads.
    this.setState({contest: undefined});
    if (!code) {
      return;
    }
    // If the answer has an empty `match_code`, the code that was asked for is filled in, as the
    // later requests read it from the contest.
    askFirst(
      this,
      () => queryChaoJiGame(code),
      (contest) => this.setState({contest: {...contest, match_code: contest.match_code || code}}),
    );
  };

  /**
   * Does nothing while no contest is loaded, so a late result can't create one that has only a few
   * fields.
   */
  private change(its: Partial<ContestInfo>) {
    this.setState(({contest}) => ({contest: contest && {...contest, ...its}}));
  }

  /** Asks the servers whether a sign-up has succeeded. */
  private refresh = () => {
    const {contest} = this.state;
    // Nothing has been loaded yet, so a pull tries the whole page again.
    if (!contest) {
      this.load();
      return;
    }
    // The sign-up is already known to have succeeded, so there's nothing left to ask.
    if (contest.participate_status === '2') {
      return;
    }
    this.setState({refreshing: true});
    // On failure `answer` is the message to show, on success it's an object with the status.
    checkSignUpInfo(contest.match_code, (isSucc, answer) => {
      this.setState({refreshing: false});
      if (!isSucc) {
        Toast.show(answer);
        return;
      }
      const {status, portfolio_code} = answer;
      // Read again here, as `contest` is the one from before the request.
      const now = this.state.contest;
      // The user may have signed up after this question was sent. The answer doesn't know that, and must not undo it.
      const isStillSo = now?.match_code === contest.match_code && now.participate_status === contest.participate_status;
      // An empty status or '1' brings nothing new. From '1', an answer of '2' swaps the first card
      // for the user's own contest, and '0' offers the sign-up again.
      if (isStillSo && status && status !== '1') {
        this.change({participate_status: status, portfolio_code});
      }
    });
  };

  private tell(text: string) {
    this.showOneBtnDialog('', text, '我知道了');
  }

  private openOwn({match_status, portfolio_code, match_code, match_type}: ContestInfo) {
    this.postEvent(ID_BISAI);
    openRunningContest(this, match_status, {portfolio_code, match_code, match_type});
  }

  /**
   * The card stays on screen during a pending sign-up, but with status '1' a tap does nothing.
   */
  private signUp({participate_status, match_reg_status, match_type, match_code}: ContestInfo) {
    if (participate_status !== '0') {
      return;
    }
    this.postEvent(ID_BAOMING);
    // The servers can close the registration while the contest is still shown. Type '1' has a form
    // with the contest's own fields, other types use another screen; both report to `takeSignUp`.
    if (match_reg_status !== 'Y') {
      Toast.show('当前暂不支持报名');
    } else if (match_type === '1') {
      this.push('GameUserInfoPage', {pageType: TYPE_BAOMING, match_code, match_type, callback: this.takeSignUp});
    } else {
      this.push('SignupPage', {match_code, callback: this.takeSignUp});
    }
  }

  /**
   * An arrow function, as it's handed to other screens and must keep its `this`. For '1' only the
   * status is stored; the portfolio's code comes with a later pull. Any other status leaves the
   * contest as it was, so the user can try again.
   */
  private takeSignUp = ({participate_status, portfolio_code}: SignUpResult) => {
    if (participate_status === '2') {
      this.change({participate_status, portfolio_code});
    } else if (participate_status === '1') {
      this.change({participate_status});
      this.tell('正在报名中，请稍后下拉刷新获取报名结果!');
    } else {
      Toast.show('报名失败');
    }
  };

  private goToRank({match_code, match_type, match_status, participate_status}: ContestInfo) {
    const contest = {match_code, match_type, match_status, isSignUp: participate_status === '2'};
    askBlocking(
      this,
      () => queryChaoJiRank(match_code),
      (data) => {
        // No ranking gives a dialog, a single one is opened directly, and only two or more are
        // worth a list to choose from.
        const [first, ...others] = data;
        if (!first) {
          this.tell('当前暂无排名');
        } else if (others.length === 0) {
          openRanking(this, this.push, first, contest);
        } else if (this.isStillHere()) {
          this.push('AllRankPage', {...contest, data});
        }
      },
    );
  }

  private gotoShiYong({temporary_code, match_code, match_type}: ContestInfo) {
    openContestPage(this.push, {temporary_code, match_code, match_type});
  }

  private tryOut(contest: ContestInfo) {
    this.postEvent(ID_SHIYONG);
    // A code that is already known is used without a request.
    if (contest.temporary_code) {
      this.gotoShiYong(contest);
      return;
    }
    askBlocking(
      this,
      () => signUpMoniInfo(contest.match_code),
      ({temporary_code}) => {
        // Nothing is stored in this case, so the next tap asks again.
        if (!temporary_code) {
          this.tell('正在创建中，请稍后再试!');
          return;
        }
        // Kept even if the user has moved on, so the next try-out opens at once.
        this.change({temporary_code});
        if (this.isStillHere()) {
          // `contest` is from the time of the tap and has no code yet, and `this.state` may not
          // have been updated, so the new code is added by hand.
          this.gotoShiYong({...contest, temporary_code});
        }
      },
    );
  }

  /**
   * With pictures, the negative margin pulls the first card over their lower edge by `COVERED`.
   * Rankings are open to everyone in type '1', in type '0' only after the sign-up, and other types
   * have no such card.
   */
  private renderContest(contest: ContestInfo) {
    const {match_code, match_type, participate_status, count, pictures, match_simple_desc} = contest;
    const isSignedUp = participate_status === '2';
    return (
      <>
        {pictures.length > 0 ? <MoniChaoJiBroadcast imgList={pictures} fromCus /> : null}
        <View style={[styles.cards, pictures.length > 0 && {marginTop: -COVERED}]}>
          {isSignedUp ? (
            <ActionCard
              icon={Images.ic_cjds_wdjs}
              title="我的竞赛"
              subtitle="快速提升排名"
              action="查看详情"
              onPress={() => this.openOwn(contest)}
            />
          ) : (
            <ActionCard
              icon={Images.ic_cjds_wybm}
              title="我要报名"
              subtitle={`报名人数 ${withDecimals(count, '', 0)}`}
              action={participate_status === '0' ? '立即报名' : '报名中...'}
              onPress={() => this.signUp(contest)}
            />
          )}
          {match_type === '1' || (match_type === '0' && isSignedUp) ? (
            <ActionCard
              icon={Images.ic_cjds_wdpm}
              title="查看排名"
              subtitle="看看大家战况如何"
              action="查看排名"
              onPress={() => this.goToRank(contest)}
            />
          ) : null}
          <ActionCard
            icon={Images.ic_cjds_djsy}
            title="点击试用"
            subtitle="无需报名,提前体验 "
            action="立即试用"
            onPress={() => this.tryOut(contest)}
          />
          {isSignedUp && match_type === '1' ? (
            <ActionCard
              icon={Images.ic_cjds_wdzl}
              title="我的资料"
              subtitle="个人资料编辑"
              action="查看信息"
              onPress={() => this.push('GameUserInfoPage', {pageType: TYPE_UPDATE, match_code, match_type})}
            />
          ) : null}
        </View>
        <View style={styles.description}>
          <View style={styles.heading}>
            <Text style={styles.title}>活动说明</Text>
            <TouchableOpacity
              style={styles.more}
              accessibilityRole="button"
              hitSlop={12}
              onPress={() => this.push('ShuomingPage', {getData: true, match_code})}
            >
              <Text style={styles.moreText}>全部说明</Text>
              <Image source={Images.jijin_right_arrow} />
            </TouchableOpacity>
          </View>
          {match_simple_desc ? <ContestHtml html={match_simple_desc} isPartOfPage /> : null}
        </View>
      </>
    );
  }

  /**
   * Without a code there's nothing to wait for, so the page says that there's no contest.
   */
  private renderMissing() {
    return this.code ? (
      <PendingView hasFailed={this.state.hasFailed} onRetry={this.load} />
    ) : (
      renderEmptyComponent(null, '暂无比赛')
    );
  }

  override renderPage() {
    const {contest, refreshing} = this.state;
    // The pending view is also inside the scroll view, so a pull works there too and loads again.
    // The `refreshing` state is set only while a sign-up is being checked.
    return (
      <PullScrollView style={styles.page} refreshing={refreshing} onRefresh={this.refresh}>
        {contest ? this.renderContest(contest) : this.renderMissing()}
      </PullScrollView>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F5},
  cards: {marginTop: 12, gap: 12},
  description: {marginTop: 16, marginHorizontal: 16, marginBottom: 20, gap: 8},
  heading: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  title: {fontSize: 16 * adjustScale, fontWeight: 'bold', color: Colors.black_262626},
  more: {flexDirection: 'row', alignItems: 'center', gap: 4},
  moreText: {fontSize: 14 * adjustScale, color: Colors.gray_9FA9BA},
});
