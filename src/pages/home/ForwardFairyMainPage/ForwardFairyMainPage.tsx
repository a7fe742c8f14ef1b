/*
 * Shows a screen that turns the link of an article into a copy to edit. An article gets here in
 * two ways: the user types a text whose address is checked and parsed when the button is pressed,
 * or the `FIND_NEW_EDITABLE_NEWS` event brings one already parsed. The state holds both, and
 * `editableNews` goes first: while it is set, it takes the place of the input box, and the button
 * opens it without a request. Both ways end in `gotoEditableNewsH5`, which needs the token of the
 * article and its address.
 */
import {createRef} from 'react';
import {Image, Keyboard, Pressable, ScrollView, StyleSheet, View} from 'react-native';
import {addressIn, canOpenUrl, openUrl} from '../../../core/addresses';
import {COMMON_BUSS_CODE_DATA_NOT_EXIST} from '../../../core/api/NetWorkUtils';
import {type ParsedArticle, parseH5UrlTitle} from '../../../core/api/news';
import {askBlocking} from '../../../core/asking/askBlocking';
import {BasePage} from '../../../core/BasePage';
import {FIND_NEW_EDITABLE_NEWS} from '../../../core/EventNames';
import {getH5Url} from '../../../core/environment';
import {GlobalData} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import {PAGE_VENTARO_ZHUANFA} from '../../../core/StatIds';
import {modifyLocalFirstOpenTag} from '../../../core/session';
import {LinearGradientView} from '../../../tessara/LinearGradientView';
import {Text} from '../../../tessara/Text';
import {TextInput} from '../../../tessara/TextInput';
import {Toast} from '../../../tessara/Toast';
import {ForwardFairyLinkDialog} from '../ForwardFairyLinkDialog';
import {gotoEditableNewsH5} from '../gotoEditableNewsH5';
import {type NewsSourceApp, newsSources, sourceOf} from '../newsSources';
import {isSupportZfjlUrl} from '../supportedLinks';
import {ForwardFairyGuideDialog} from './ForwardFairyGuideDialog';
import {NotDetectedDialog} from './NotDetectedDialog';
import {SourceApps} from './SourceApps';

/**
 * The address travels with the parsed article because it is needed again: to find the source that
 * is shown, to tell two articles apart, and to open the editor.
 */
type EditableNews = ParsedArticle & {url: string};

type State = {text: string; editableNews?: EditableNews};

/** Makes a copy of somebody's article that the manager can edit, put a business card into, and forward. */
export class ForwardFairyMainPage extends BasePage<State> {
  override pageTitle = '转发精灵';
  override state: State = {text: ''};
  override asksOnWayBack = false;

  /** The text whose article was opened last. It doesn't count as unsaved. */
  private takenText = '';
  private linkDialog = createRef<ForwardFairyLinkDialog>();
  private guide = createRef<ForwardFairyGuideDialog>();
  private notDetected = createRef<NotDetectedDialog>();

  override getPageName() {
    return PAGE_VENTARO_ZHUANFA;
  }

  override componentDidMount() {
    super.componentDidMount();
    // An article that is announced while `isResume` is false is dropped here and not kept for
    // later.
    this.listen(FIND_NEW_EDITABLE_NEWS, (news) => this.isResume && this.findNews(news));
    // The tag is changed as soon as the guide is shown, without waiting for the user to close it.
    if (GlobalData.localData.is_first_open_zfjl) {
      this.guide.current?.show();
      modifyLocalFirstOpenTag('is_first_open_zfjl');
    }
  }

  override hasUnsaved() {
    const {text} = this.state;
    return text.trim() !== '' && text !== this.takenText;
  }

  /**
   * The first press of the back button closes the guide, and returning true tells that the press
   * is used up. Without that the same press would go on to the base class.
   */
  override handleHardwareBackPress() {
    if (this.guide.current?.isShow()) {
      this.guide.current.hide();
      return true;
    }
    return super.handleHardwareBackPress();
  }

  /** Runs when the user has copied a link, and the app has found an article there. */
  private findNews = (news: EditableNews) => {
    const {editableNews} = this.state;
    const {navigation} = this.props;
    // The first article fills the page. A later one with another address doesn't replace it but is
    // offered in a dialog, so the user's choice isn't lost. The same address again does nothing.
    if (!editableNews) {
      this.setState({editableNews: news});
    } else if (news.url !== editableNews.url && navigation) {
      this.linkDialog.current?.showDialog(news.url, news.title, news.token, navigation, true);
    }
  };

  /**
   * A found article already has its token, so it opens at once. For a typed text the token must
   * first be asked for.
   */
  private clickBtn = () => {
    const {editableNews} = this.state;
    if (editableNews) {
      gotoEditableNewsH5(this.push, editableNews.token, editableNews.url);
      return;
    }
    Keyboard.dismiss();
    const {text} = this.state;
    // The address is taken out of the text before the check, and an unsupported one ends here,
    // before any request is made.
    const url = addressIn(text);
    if (!isSupportZfjlUrl(url)) {
      this.notDetected.current?.show();
      return;
    }
    // If the server has no data for the address, the user sees the same dialog as for an
    // unsupported link. Other failures show their message as a toast.
    askBlocking(
      this,
      () => parseH5UrlTitle(url),
      ({token}) => {
        // The answer may come when the user has already left, and then nothing must open. `text`
        // is the one read before the request, and it is marked as taken only on success, so a
        // failed text still counts as unsaved.
        if (this.isStillHere()) {
          this.takenText = text;
          gotoEditableNewsH5(this.push, token, url);
        }
      },
      (message, code) =>
        code === COMMON_BUSS_CODE_DATA_NOT_EXIST ? this.notDetected.current?.show() : Toast.show(message),
    );
  };

  /**
   * An app that can be opened is opened only after the user agrees. Otherwise the page for
   * downloading it comes up.
   */
  private openApp = (app: NewsSourceApp) =>
    canOpenUrl(app.scheme, (canOpen) => {
      // The answer about the scheme arrives through a callback, by which time the page may be
      // gone.
      if (this.isUnmount) {
        return;
      }
      if (canOpen) {
        const open = `打开${app.appName}`;
        this.showTwoBtnDialog('提示', `澈衡要${open}`, '取消', open, null, () => openUrl(app.scheme));
      } else {
        // `appIcon` in the source is a key of `Images`. It stands after the spread so that the
        // picture itself replaces the key.
        this.gotoPage('DownloadAppPage', {appData: {...app, appIcon: Images[app.appIcon]}});
      }
    });

  private openGuidePage = () =>
    this.gotoPage('BrowserPage', {url: getH5Url('guidepage'), showShare: 0, title: '操作指引'});

  override renderRightView() {
    return (
      <Pressable onPress={this.openGuidePage} accessibilityRole="button" hitSlop={10}>
        <Text style={styles.guide}>操作指引</Text>
      </Pressable>
    );
  }

  override renderPage() {
    // The start button needs a trimmed text or a found article, so it stays hidden while there are
    // only spaces. `keyboardShouldPersistTaps` lets the first tap on it count while the keyboard
    // is open, instead of just closing the keyboard.
    const {text, editableNews} = this.state;
    return (
      <ScrollView style={styles.page} keyboardShouldPersistTaps="handled">
        <LinearGradientView startColor="#3377ff" endColor="#3048e6" style={styles.banner}>
          <View style={styles.slogan}>
            <Text style={styles.line}>看到好的资讯</Text>
            <Text style={[styles.line, styles.bold]}>可删除广告，添加名片分享</Text>
          </View>
          <Image source={Images.zfjl_top_banner} style={styles.bannerPicture} />
        </LinearGradientView>
        {editableNews ? this.renderNews(editableNews) : this.renderInput()}
        {text.trim() || editableNews ? (
          <Pressable style={styles.start} onPress={this.clickBtn} accessibilityRole="button">
            <Text style={styles.startText}>开始编辑</Text>
          </Pressable>
        ) : null}
        <Text style={styles.sources}>支持资讯来源：</Text>
        <SourceApps apps={newsSources} onPress={this.openApp} />
      </ScrollView>
    );
  }

  private renderInput() {
    // The link that clears the box tests the untrimmed text, so it can also remove mere spaces.
    const {text} = this.state;
    return (
      <View style={styles.inputBox}>
        <TextInput
          style={styles.input}
          multiline
          value={text}
          onChangeText={(typed) => this.setState({text: typed})}
          placeholder="在此输入要编辑的资讯链接"
          placeholderTextColor="#A6A9B2"
        />
        {text ? (
          <Text style={styles.clear} onPress={() => this.setState({text: ''})} accessibilityRole="button">
            清空
          </Text>
        ) : null}
      </View>
    );
  }

  /**
   * Clearing empties `text` together with the article. Otherwise the input box would come back
   * with what was typed before the article was found.
   */
  private renderNews({title, url}: EditableNews) {
    const {icon, name} = sourceOf(url);
    return (
      <View style={styles.news}>
        <Text style={styles.found}>检测到可编辑的资讯：</Text>
        <View>
          {ForwardFairyLinkDialog.renderZixunContent(title, icon, name, url, '#ffffff')}
          <Pressable
            style={styles.forget}
            onPress={() => this.setState({editableNews: undefined, text: ''})}
            accessibilityRole="button"
            aria-label="清除"
            hitSlop={10}
          >
            <Image source={Images.clear} style={styles.forgetIcon} />
          </Pressable>
        </View>
      </View>
    );
  }

  override renderPageDialog() {
    return (
      <>
        <ForwardFairyLinkDialog ref={this.linkDialog} />
        <NotDetectedDialog ref={this.notDetected} onPress={this.openApp} />
        <ForwardFairyGuideDialog ref={this.guide} touchOutsideHide={false} />
      </>
    );
  }
}

/**
 * The input box has a fixed height, and the input with `flex: 1` takes what the clearing link
 * leaves. `textAlignVertical` makes the text start at the top on Android, where it would otherwise
 * be centred.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: '#F5F6F8'},
  guide: {fontSize: 15, color: '#3377FF'},
  banner: {
    width: '100%',
    height: 120,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  slogan: {paddingLeft: 16, gap: 6},
  line: {fontSize: 16, color: '#ffffff'},
  bold: {fontWeight: 'bold'},
  bannerPicture: {width: 120, height: 100, marginRight: 8, resizeMode: 'contain'},
  inputBox: {height: 174, margin: 16, padding: 12, borderRadius: 8, backgroundColor: '#ffffff'},
  input: {flex: 1, fontSize: 15, lineHeight: 22, textAlignVertical: 'top', color: '#262626'},
  clear: {alignSelf: 'flex-end', fontSize: 14, color: '#3377FF'},
  news: {margin: 16},
  found: {marginBottom: 10, fontSize: 15, color: '#333849'},
  // On the corner of the box, so that it covers no text.
  forget: {position: 'absolute', right: -10, top: -10},
  forgetIcon: {width: 22, height: 22},
  start: {
    height: 46,
    marginHorizontal: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 6,
    backgroundColor: '#3377FF',
  },
  startText: {fontSize: 16, color: '#ffffff'},
  sources: {marginTop: 32, marginBottom: 16, marginLeft: 16, fontSize: 14, color: '#666666'},
});
