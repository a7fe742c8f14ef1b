import {Pressable, StyleSheet, View} from 'react-native';
import {openBrowserPage} from '../../../commonView/BrowserPage/openBrowserPage';
import {ERROR_TYPE_BUSINESS} from '../../../core/api/NetWorkUtils';
import {getFirstPageBanner, type HomeBannerItem} from '../../../core/api/news';
import {ORG_STATUS_CHANGE} from '../../../core/EventNames';
import {isOrgUser} from '../../../core/GlobalData';
import {mayOpenFromOutside} from '../../../core/mayOpenFromOutside';
import {PageView} from '../../../core/PageView';
import {ID_TOUTIAO, PAGE_VENTARO_INDEX} from '../../../core/StatIds';
import {buildGetUrl} from '../../../core/texts/buildGetUrl';
import {Banner} from '../../../tessara/Banner';
import {ImageView} from '../../../tessara/ImageView';
import {statusBarHeight, windowWidth} from '../../../tessara/ScreenMetrics';

const CONTEST = 'MoniChaojiMainPage';

const isWebAddress = ({url}: HomeBannerItem) => Boolean(url?.startsWith('http'));

/** Members of an institution only see the pictures that lead to web pages, not those that lead to the app's own screens. */
const filterShowResult = (items: HomeBannerItem[], isMember: boolean) =>
  items.filter((item) => isWebAddress(item) || !isMember);

/** The pictures on top of the home tab. */
export class FirstPageBanner extends PageView<{newsList: HomeBannerItem[]; isAwaited: boolean}> {
  override isPage = false;
  override state = {newsList: [] as HomeBannerItem[], isAwaited: true};

  /** All pictures that the server sent last, whoever may see them. */
  private originData: HomeBannerItem[] = [];
  private mIsOrgUser = false;

  override componentDidMount() {
    super.componentDidMount();
    this.listen(ORG_STATUS_CHANGE, () => {
      if (isOrgUser() !== this.mIsOrgUser) {
        this.mIsOrgUser = isOrgUser();
        this.setState({newsList: filterShowResult(this.originData, this.mIsOrgUser)});
      }
    });
  }

  refresh = this.need(
    getFirstPageBanner,
    (data) => {
      if (data.length > 0) {
        this.originData = data;
        this.mIsOrgUser = isOrgUser();
      }
      this.setState({newsList: filterShowResult(data, this.mIsOrgUser), isAwaited: false});
    },
    // After a refusal we don't wait for pictures any longer, so their room is given up.
    ({errorType}) => this.setState({isAwaited: errorType !== ERROR_TYPE_BUSINESS}),
  );

  private press(item: HomeBannerItem) {
    const {url} = item;
    this.postEvent(ID_TOUTIAO, PAGE_VENTARO_INDEX);
    if (!url) {
      return;
    }
    if (url === CONTEST || (isWebAddress(item) && url.endsWith(CONTEST))) {
      this.gotoPage('ChaoJiPage');
    } else if (isWebAddress(item)) {
      const address = buildGetUrl(url, {statusHeight: statusBarHeight()});
      openBrowserPage(this.navigate, address, true, {hideStatus: true});
    } else if (mayOpenFromOutside(url)) {
      this.gotoPage(url, null, true);
    }
  }

  private renderPicture = (item: HomeBannerItem) => (
    <Pressable style={styles.block} onPress={() => this.press(item)} accessibilityRole="imagebutton" aria-label="推广">
      <ImageView source={item.defaultImage ?? {uri: item.new_picture}} style={styles.picture} />
    </Pressable>
  );

  override render() {
    const {newsList, isAwaited} = this.state;
    if (newsList.length > 0) {
      return <Banner data={newsList} renderItem={this.renderPicture} itemWidOrHei={windowWidth()} horizontal />;
    }
    // Keeps room for the first pictures. Otherwise they would push the tools down just when the user wants to tap one.
    return isAwaited ? (
      <View style={styles.block}>
        <View style={styles.picture} />
      </View>
    ) : null;
  }
}

const styles = StyleSheet.create({
  // On a phone, a view with both an `aspectRatio` and a margin above would be too small by that margin.
  block: {marginTop: 16, marginHorizontal: 16},
  picture: {aspectRatio: 343 / 130, borderRadius: 8, backgroundColor: '#f5f6f8'},
});
