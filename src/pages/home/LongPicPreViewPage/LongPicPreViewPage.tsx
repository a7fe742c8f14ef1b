import {createRef} from 'react';
import {PixelRatio, StyleSheet, View} from 'react-native';
import {ShareContent} from '../../../commonView/BrowserPage/ShareContent';
import {fetchUserInfo} from '../../../core/api/account';
import {BasePage, type PageProps} from '../../../core/BasePage';
import {getNativeResultMsg} from '../../../core/getNativeResultMsg';
import {Logger} from '../../../core/Logger';
import {captureView, composeImg, deletePic, isCapturedPicture, savePic} from '../../../core/native/CaptureModule';
import {
  SHARE_RESULT_CODE_SHARE_SUCCESS,
  SHARE_RESULT_CODE_USER_CANCELED,
  SHARE_SAVE_IMG,
} from '../../../core/native/NativeResultCodes';
import {sharePic} from '../../../core/native/NativeShareManager';
import {contentHeight} from '../../../core/ScreenMetrics';
import {Header} from '../../../tessara/Header';
import {renderEmptyComponent} from '../../../tessara/renderEmptyComponent';
import {Toast} from '../../../tessara/Toast';
import {AnimatedPreview} from './AnimatedPreview';
import {BusinessCardView, CARD_HEIGHT} from './BusinessCardView';
import {SubScaleImageView} from './SubScaleImageView';

/**
 * Shows a picture that another screen has just captured, with the manager's business card below it, to be shared or saved.
 * The picture's file belongs to this screen, as do those that it makes: they go when it closes.
 */
export class LongPicPreViewPage extends BasePage {
  private picUri: string;
  private picHeight: number;
  private showUserInfoCard: boolean;
  private hasUserCard = true;
  /** The picture with the card below it. */
  private qrUri = '';
  private scale = 1;
  /** Counts how often the card was drawn anew, as its owner may have changed it. */
  private cardVersion = 0;
  private composedVersion = -1;
  private card = createRef<View>();
  private files = new Set<string>();

  constructor(props: PageProps, context?: unknown) {
    super(props, context);
    // Web pages and push messages can open this screen, too, but not show, share or delete what they like.
    const picUri = this.getParam<unknown>('picUri');
    this.picUri = isCapturedPicture(picUri) ? picUri : '';
    this.files.add(this.picUri);
    this.showUserInfoCard = this.getParam('showUserInfoCard', true) && this.picUri !== '';
    this.picHeight = Number(this.getParam('picHeight', 0)) || 0;
    this.handleHeight(this.shownHeight);
  }

  override componentDidMount() {
    super.componentDidMount();
    if (this.hasCard) {
      this.showLoading(false);
    }
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    for (const file of this.files) {
      this.drop(file);
    }
  }

  override onResume(isInit: boolean) {
    if (isInit || !this.hasCard) {
      return;
    }
    this.showLoading(false);
    fetchUserInfo(false, () => {
      if (!this.isUnmount) {
        this.cardVersion += 1;
        this.forceUpdate();
      }
    });
  }

  private drop(file: string) {
    if (file) {
      deletePic(file);
    }
  }

  private get hasCard() {
    return this.showUserInfoCard && this.hasUserCard;
  }

  private get picture() {
    return this.hasCard && this.qrUri ? this.qrUri : this.picUri;
  }

  private get shownHeight() {
    return this.picHeight / PixelRatio.get() + (this.hasCard && this.qrUri ? CARD_HEIGHT : 0);
  }

  private handleHeight(height: number) {
    const available = contentHeight - 120 - (this.showUserInfoCard ? 96 : 0);
    this.scale = Math.max(1, height / available);
    Logger.log('LongPicPreViewPage', 'scale', this.scale);
  }

  /** Puts the card, as it is drawn now, below the picture. */
  private captureImageView = () => {
    if (this.composedVersion === this.cardVersion) {
      return;
    }
    captureView(this.card, ({code, msg, path = ''}) => {
      if (!this.keepFile(path)) {
        return;
      }
      if (code !== 0) {
        this.hideLoading();
        Toast.show(msg ?? '');
        return;
      }
      composeImg(this.picUri, path, 0, 0, 0, this.picHeight, (composed) => {
        if (!this.keepFile(composed.path)) {
          return;
        }
        this.hideLoading();
        if (composed.code === 0) {
          this.composedVersion = this.cardVersion;
          this.qrUri = composed.path;
          this.handleHeight(this.shownHeight);
          this.forceUpdate();
        }
      });
    });
  };

  /** False when the screen has closed meanwhile: then the file goes at once. */
  private keepFile(file: string) {
    if (this.isUnmount) {
      this.drop(file);
      return false;
    }
    this.files.add(file);
    return true;
  }

  private onShareCard = (isOn: boolean) => {
    this.hasUserCard = isOn;
    this.handleHeight(this.shownHeight);
    this.forceUpdate();
  };

  private onShareItemPress = (channel: number) => {
    if (channel === SHARE_SAVE_IMG) {
      savePic(this.picture, (code) => Toast.show(getNativeResultMsg(code)));
      return;
    }
    sharePic(channel, '', this.picture, 1, (code) => {
      Toast.show(getNativeResultMsg(code));
      this.callback(code);
      if (code === SHARE_RESULT_CODE_SHARE_SUCCESS && !this.isUnmount) {
        this.closePage();
      }
    });
  };

  override handleHardwareBackPress() {
    this.callback(SHARE_RESULT_CODE_USER_CANCELED);
    this.closePage();
    return true;
  }

  private leave = () => this.handleHardwareBackPress();

  override renderPage() {
    const header = <Header title={this.getParam('title', '预览')} canGoBack onLeftViewPress={this.leave} />;
    if (!this.picUri) {
      return (
        <View style={styles.page}>
          {header}
          {renderEmptyComponent(null, '图片已失效')}
        </View>
      );
    }
    const panel = (
      <ShareContent
        isSave
        canShareCard={this.showUserInfoCard}
        navigation={this.props.navigation}
        onShareCard={this.onShareCard}
        onItemClick={this.onShareItemPress}
        cancelClick={this.leave}
      />
    );
    return (
      <View style={styles.page}>
        {this.hasCard ? (
          <View style={styles.card} aria-hidden>
            <BusinessCardView key={this.cardVersion} ref={this.card} onReady={this.captureImageView} />
          </View>
        ) : null}
        {this.getParam('useAnimate') ? (
          <AnimatedPreview picture={this.picture} scale={this.scale} hasCard={this.showUserInfoCard} header={header}>
            {panel}
          </AnimatedPreview>
        ) : (
          <View style={styles.preview}>
            {header}
            <SubScaleImageView imageUri={this.picture} style={styles.picture} />
            {panel}
          </View>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: '#ffffff'},
  // Drawn to be captured, beneath all that is seen.
  card: {position: 'absolute', left: 0, bottom: 100},
  preview: {flex: 1, backgroundColor: 'rgb(200, 200, 200)'},
  picture: {flex: 1},
});
