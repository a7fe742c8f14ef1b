import {Component} from 'react';
import {type EmitterSubscription, StyleSheet, View} from 'react-native';
import {ORG_POWER_CHANGE, ZAOBAO_HEAD_TITLE_CHANGE} from '../../../core/EventNames';
import {hearEvent} from '../../../core/events';
import {hasFuncPermission} from '../../../core/GlobalData';
import {Logger} from '../../../core/Logger';
import type {Navigation} from '../../../core/navigation';
import {checkModuleAuthorityAll} from '../../../core/session';
import {ViewPager} from '../../../tessara/ViewPager';
import {ImageAndWordPage} from '../ImageAndWordPage/ImageAndWordPage';
import type {OnPressFilter} from '../ZixunListPage/ZixunFilterLayout';
import {ZixunListPage} from '../ZixunListPage/ZixunListPage';

const MATERIAL = 0;
const NEWS = 1;

const LEAST_HEIGHT = 300;

type Home = {
  /** Whether the home tab is in home mode: see `FirstPage`. */
  scrollEnabled: boolean;
  /** Whether the user is reading a feed, and shouldn't be moved to the other one. */
  isReading: boolean;
  updateSelTab: (index: number, previous: number) => void;
  pressZixunResetIcon: () => void;
};

type Props = {parent: Home; navigation?: Navigation; onRefreshFinished: () => void};

/** The two feeds of the home tab side by side: what the institution has for its clients, and the news. */
export class FirstIndexViewPager extends Component<Props> {
  /** Whether the user may see the institution's material. Otherwise there is only the feed of news. */
  private showTj = hasFuncPermission('ZFZQ');
  private firstPage = this.showTj ? MATERIAL : NEWS;

  private pager: ViewPager | null = null;
  private material: ImageAndWordPage | null = null;
  private news: ZixunListPage | null = null;
  private subscriptions: EmitterSubscription[] = [];

  override componentDidMount() {
    this.subscriptions = [
      hearEvent(ZAOBAO_HEAD_TITLE_CHANGE, () => this.followMembership()),
      hearEvent(ORG_POWER_CHANGE, () => this.followRights()),
    ];
  }

  override componentWillUnmount() {
    for (const subscription of this.subscriptions) {
      subscription.remove();
    }
    this.subscriptions = [];
  }

  /**
   * The user may belong to another institution now, which has other material. The news are the same for everyone, so they aren't
   * loaded again for a user who is reading them.
   */
  private followMembership() {
    if (this.props.parent.isReading && this.feed === this.news) {
      this.material?.refresh();
    } else {
      this.refresh(true);
    }
  }

  refresh(force = false) {
    if (!this.props.parent.scrollEnabled && !force) {
      this.feed?.refresh();
      return;
    }
    checkModuleAuthorityAll(() => {
      if (this.subscriptions.length > 0 && !this.followRights()) {
        this.feed?.refresh();
      }
    });
  }

  /**
   * Shows the first feed that the user may see, if their permissions have changed. A user who is reading stays with the news.
   * Returns true if it has turned to the other feed, which is loaded then.
   */
  private followRights() {
    const showTj = hasFuncPermission('ZFZQ');
    if (showTj === this.showTj) {
      return false;
    }
    Logger.log('FirstIndexViewPager', `showTj=${showTj}`);
    this.showTj = showTj;
    this.forceUpdate();
    const index = showTj && !this.props.parent.isReading ? MATERIAL : NEWS;
    if (index === this.pager?.getIndex()) {
      return false;
    }
    this.pager?.setPage(index, false, () => this.feedAt(index)?.refresh());
    return true;
  }

  loadmore() {
    this.feed?.loadmore();
  }

  forgetFoundNews() {
    this.news?.forgetFound();
  }

  setPage(index: number) {
    this.pager?.setPage(index, true, () => this.feedAt(index)?.initData());
  }

  showFliterDialog(...asked: Parameters<OnPressFilter>) {
    this.news?.showFliterDialog(...asked);
  }

  private feedAt(index?: number) {
    return index === MATERIAL ? this.material : this.news;
  }

  private get feed() {
    return this.feedAt(this.pager?.getIndex());
  }

  override render() {
    const {parent, navigation, onRefreshFinished} = this.props;
    const feed = {isComponent: true, parent, navigation, onRefreshFinished};
    return (
      <ViewPager
        ref={(pager) => {
          this.pager = pager;
        }}
        initialPage={this.firstPage}
        minHeight={LEAST_HEIGHT}
        scrollEnabled={this.showTj}
        onPageSelected={(index, previous) => {
          parent.updateSelTab(index, previous);
          this.feedAt(index)?.initData();
        }}
      >
        <View style={styles.page}>
          <ImageAndWordPage
            {...feed}
            ref={(feed) => {
              this.material = feed;
            }}
          />
        </View>
        <View style={styles.page}>
          <ZixunListPage
            {...feed}
            ref={(feed) => {
              this.news = feed;
            }}
          />
        </View>
      </ViewPager>
    );
  }
}

const styles = StyleSheet.create({page: {overflow: 'hidden', backgroundColor: '#ffffff'}});
