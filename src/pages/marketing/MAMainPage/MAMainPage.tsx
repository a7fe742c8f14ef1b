/*
 * Lists visitors page by page, with the latest clue of each, under a title bar that fades as the
 * list scrolls. The first page that arrives sets `shown`, and its time is what the later "mark as
 * read" calls send: when the user loads the list again, presses the read-all button, or leaves the
 * page. A tap on a row opens another screen; the clue and search screens get `seen` as a callback,
 * through which the rows here are updated. The scroll position drives `fade` continuously, but
 * state only at the halfway point.
 */
import {createRef} from 'react';
import {Animated, Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Fading, FadingTitleBar, titleBarHeight} from '../../../commonView/bars/FadingTitleBar';
import {marketingLastClue, marketingUnreadMsgReadAll, type VisitorLastClue} from '../../../core/api/marketing';
import {askBlocking} from '../../../core/asking/askBlocking';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {MSG_CLUES_SEEN} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {GlobalData} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import type {Id} from '../../../core/ids';
import {openVisitor, watchVisitors} from '../../../core/people/visitors';
import {
  ID_FENGXIAOJILU,
  ID_KEHUDIANJI,
  ID_SEARCH,
  ID_SHUJUZONGLAN,
  ID_XIANSUO,
  ID_XINGWEIDASHUJU,
  ID_YIDU,
  PAGE_VENTARO_YXZS,
} from '../../../core/StatIds';
import {CommonListView, type ListDone, type ListRequest} from '../../../tessara/CommonListView';
import {PopupView} from '../../../tessara/PopupView';
import {Text} from '../../../tessara/Text';
import {MarketingListItem} from '../MarketingListItem';
import {markSeen} from '../markSeen';
import {AssistantEntries} from './AssistantEntries';

/** After the user has scrolled this far, the title bar is white. */
const FADE_DISTANCE = 75;

/**
 * The same text stands in the search entry of this page and goes along as the placeholder of the
 * search page, so the two stay alike.
 */
const SEARCH = '搜索微信名/客户备注名';

/** Who has looked at what the manager shared, the latest first. */
export class MAMainPage extends BasePage<{isBarWhite: boolean}> {
  override state = {isBarWhite: false};

  private list = createRef<CommonListView<VisitorLastClue>>();
  private banner = createRef<PopupView>();
  /**
   * Runs from 0 at the top of the list to 1 after FADE_DISTANCE. It is an animated value and not
   * state, so setting it does not render the page again.
   */
  private fade = new Animated.Value(0);
  /**
   * The time of the newest clue that was shown, and the user who saw it. Later clues, and those of another user, must not be
   * marked as read.
   */
  private shown?: {time: VisitorLastClue['current_time']; userId: string};

  override getPageName() {
    return PAGE_VENTARO_YXZS;
  }

  override componentDidMount() {
    super.componentDidMount();
    // The ref is read when the watcher asks for the list, not once at mounting, so it gets
    // whatever list is mounted at that moment, or null.
    this.whenGone(watchVisitors(() => this.list.current));
    this.onceGone(() => this.tellSeen());
  }

  private tellSeen() {
    // Ignores the result of the request, so listeners are told after a failed answer too. When
    // there is something to mark, the event waits for that answer; otherwise it is raised at once.
    const tell = () => raiseEvent(MSG_CLUES_SEEN);
    if (this.shownTime) {
      marketingUnreadMsgReadAll(this.shownTime, tell);
    } else {
      tell();
    }
  }

  private get shownTime() {
    // Undefined before the first clue has arrived and also after a change of user: if user A
    // loaded the list and B is now logged in, the ids differ and A's time is not sent on B's
    // behalf.
    return this.shown?.userId === GlobalData.userInfo.userId ? this.shown.time : undefined;
  }

  /**
   * When the user loads the list again, the clues that were in it are marked as read first. A `flag` means that the app loads the
   * list by itself: then nothing is marked.
   */
  private request: ListRequest<VisitorLastClue> = (page, size, done, _rows, flag) => {
    if (page > 1 && flag === undefined) {
      this.postEvent(`list.${page}`);
    }
    // Marking comes before loading, so that the new first page already reflects it. If marking
    // fails, nothing is loaded: `done(false)` ends the request as failed, and the banner reports
    // the failure if the list accepted that answer.
    if (page === 1 && this.shownTime && flag === undefined) {
      marketingUnreadMsgReadAll(this.shownTime, (isSucc) =>
        isSucc ? this.load(page, size, done) : this.tell(done(false), false),
      );
    } else {
      this.load(page, size, done);
    }
  };

  private load(page: number, size: number, done: ListDone<VisitorLastClue>) {
    // Read before the request starts. If the user changes while it is under way, the clues are
    // still stored under the one who asked for them, and `shownTime` then refuses them.
    const {userId} = GlobalData.userInfo;
    marketingLastClue('', page, size, (isSucc, clues) => {
      // `done` tells whether the list accepted the answer. One that it did not accept changes
      // neither the banner nor `shown`, so `shown` cannot run ahead of what the user sees.
      const isTaken = done(isSucc, clues);
      // Later pages hold older clues and must not replace the time. If page 1 starts at time 900
      // and page 2 at 700, `shown.time` stays 900; with 700, the newer clues would remain unread.
      if (page > 1) {
        return;
      }
      this.tell(isTaken, isSucc);
      // An empty first page leaves the earlier `shown` as it was.
      if (isTaken && isSucc && clues[0]) {
        this.shown = {time: clues[0].current_time, userId};
      }
    });
  }

  private tell(isTaken: boolean, isSucc: boolean) {
    if (isTaken) {
      this.banner.current?.tellLoaded(isSucc);
    }
  }

  private markAllRead = () => {
    this.postEvent(ID_YIDU);
    askBlocking(
      this,
      () => marketingUnreadMsgReadAll(this.shownTime),
      () => {
        // Jumps to the top without animation before loading again, since the reload starts over
        // from the first page.
        this.list.current?.getSubListRef()?.scrollToOffset({offset: 0, animated: false});
        this.list.current?.refresh(true);
      },
    );
  };

  /**
   * An arrow function in a field, because it is handed to other pages as a callback and must keep
   * its `this`. The list is looked up at the time of the call.
   */
  private seen = (visitorId?: Id) => markSeen(this.list.current, visitorId);

  private search = () => {
    this.postEvent(ID_SEARCH);
    this.gotoPage('MarketingSearchPage', {placeholder: SEARCH, callback: this.seen});
  };

  private openVisitor(clue: VisitorLastClue) {
    this.postEvent(ID_KEHUDIANJI);
    // This is the imported function and not the method of the same name, which would need `this.`.
    openVisitor(this.push, clue);
  }

  private openClues(clue: VisitorLastClue) {
    this.postEvent(ID_XIANSUO);
    this.push('MarketingLeadsPage', {item: clue, callback: this.seen});
  }

  private scroll = (y: number) => {
    // Kept between 0 and 1, as the offset can be negative when the list is pulled down: -20 gives
    // 0, 30 gives 0.4 and 150 gives 1.
    const fraction = Math.max(0, Math.min(1, y / FADE_DISTANCE));
    this.fade.setValue(fraction);
    // Renders again only when the halfway point, an offset of 37.5, is crossed. Going from 30 to
    // 45 changes the fraction from 0.4 to 0.6 and sets the state once; going on to 60 gives 0.8
    // and sets nothing. Without this comparison, each scroll event would render the whole page.
    if (fraction > 0.5 !== this.state.isBarWhite) {
      this.setState({isBarWhite: fraction > 0.5});
    }
  };

  override renderPage() {
    return (
      <View style={styles.page}>
        <CommonListView<VisitorLastClue>
          ref={this.list}
          request={this.request}
          initRefresh
          pageStart={1}
          keyExtractor={({id}) => id}
          separatorHeight={0}
          progressViewOffset={titleBarHeight()}
          onScroll={({nativeEvent}) => this.scroll(nativeEvent.contentOffset.y)}
          ListHeaderComponent={
            <AssistantEntries
              placeholder={SEARCH}
              onSearch={this.search}
              entries={[
                {
                  icon: Images.fxjl,
                  text: '分享记录',
                  open: () => {
                    this.postEvent(ID_FENGXIAOJILU);
                    this.gotoPage('MarketingShareRecordPage');
                  },
                },
                {
                  icon: Images.sjzl,
                  text: '数据总览',
                  open: () => {
                    this.postEvent(ID_SHUJUZONGLAN);
                    this.gotoPage('MADataOverviewPage');
                  },
                },
                {
                  icon: Images.fkdsj,
                  text: '行为大数据',
                  open: () => {
                    this.postEvent(ID_XINGWEIDASHUJU);
                    this.gotoPage('MAVisitorBigDataPage', {isIndustry: true});
                  },
                },
              ]}
            />
          }
          renderItem={({item}) => (
            <MarketingListItem
              clue={item}
              onVisitorPress={() => this.openVisitor(item)}
              onCluePress={() => this.openClues(item)}
            />
          )}
        />
        <View style={[styles.banner, {top: titleBarHeight()}]}>
          <PopupView ref={this.banner} />
        </View>
        {this.renderBar()}
      </View>
    );
  }

  /**
   * Comes last in the page, so that it is drawn over the list and the banner. The colours follow
   * `fade`, while the search button depends on `isBarWhite` and is not there at all until the bar
   * counts as white.
   */
  private renderBar() {
    const {fade} = this;
    return (
      <FadingTitleBar title="营销助手" showsTitle fade={fade} goBack={() => this.closePage()}>
        <View style={styles.right}>
          <TouchableOpacity style={styles.read} accessibilityRole="button" onPress={this.markAllRead}>
            <Fading
              fade={fade}
              white={<ReadAll icon={Images.yidu_white} color={Colors.white} />}
              dark={<ReadAll icon={Images.yidu_gray} color={Colors.gray_999999} />}
            />
          </TouchableOpacity>
          {this.state.isBarWhite ? (
            <TouchableOpacity
              style={styles.search}
              accessibilityRole="button"
              accessibilityLabel="搜索"
              onPress={this.search}
            >
              <Image source={Images.searchButton_black} />
            </TouchableOpacity>
          ) : null}
        </View>
      </FadingTitleBar>
    );
  }
}

/**
 * Rendered twice by the bar, in white and in dark, for `Fading` to blend. Border and text take the
 * colour, but the icon is an image of its own for either version.
 */
const ReadAll = ({icon, color}: {icon: typeof Images.yidu_white; color: string}) => (
  <View style={[styles.capsule, {borderColor: color}]}>
    <Text style={[styles.readText, {color}]}>一键已读</Text>
    <Image source={icon} />
  </View>
);

/**
 * The touchable `read` is 44 high around a capsule of 24, which makes the button easier to hit
 * than it looks.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  banner: {position: 'absolute', left: 0, right: 0},
  right: {flexDirection: 'row', alignItems: 'center', paddingRight: 12},
  read: {height: 44, justifyContent: 'center'},
  capsule: {
    height: 24,
    paddingHorizontal: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    borderWidth: 1,
    borderRadius: 12,
  },
  readText: {fontSize: 12},
  search: {width: 40, height: 44, marginRight: -8, alignItems: 'center', justifyContent: 'center'},
});
