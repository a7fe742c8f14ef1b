import {createRef} from 'react';
import {PixelRatio, Pressable, StyleSheet, View} from 'react-native';
import {ShareContent} from '../../../commonView/BrowserPage/ShareContent';
import {titleBarHeight} from '../../../commonView/bars/FadingTitleBar';
import {fetchUserInfo} from '../../../core/api/account';
import {BasePage} from '../../../core/BasePage';
import {Logger} from '../../../core/Logger';
import {captureView, composeImg, deletePic, isCapturedPicture, savePic} from '../../../core/native/CaptureModule';
import {getNativeResultMsg} from '../../../core/native/getNativeResultMsg';
import {
  SHARE_RESULT_CODE_SHARE_SUCCESS,
  SHARE_RESULT_CODE_USER_CANCELED,
  SHARE_SAVE_IMG,
} from '../../../core/native/NativeResultCodes';
import {sharePic} from '../../../core/native/NativeShareManager';
import type {PageProps} from '../../../core/PageView';
import {Header} from '../../../tessara/Header';
import {LoadingBox} from '../../../tessara/LoadingModal';
import {renderEmptyComponent} from '../../../tessara/renderEmptyComponent';
import {Toast} from '../../../tessara/Toast';
import {AnimatedPreview, fullScreenHeight} from './AnimatedPreview';
import {BusinessCardView, CARD_HEIGHT} from './BusinessCardView';
import {SubScaleImageView} from './SubScaleImageView';

type Params = {
  title: string;
  /** The picture's file. */
  picUri: string;
  /** In the picture's own pixels. */
  picHeight: number;
  /** False offers no business card below the picture. */
  showUserInfoCard: boolean;
  /** A tap spreads the picture over the whole screen. */
  useAnimate: boolean;
  /** Called with the result of sharing, one of `SHARE_RESULT_CODE_*`. */
  callback: (code: number) => void;
};

/**
 * Shows a picture that another screen has just captured, with the manager's business card below it, to be shared or saved. This
 * screen deletes the picture's file and those that it makes itself, once it has closed and the host no longer uses them.
 */
export class LongPicPreViewPage extends BasePage<object, Params> {
  private openedWith: unknown;
  private picUri = '';
  private picHeight = 0;
  private showUserInfoCard = false;
  private hasUserCard = true;
  /** The picture with the card below it. */
  private qrUri = '';
  /** Goes up whenever the profile is read again, because a new card is drawn then. */
  private cardVersion = 0;
  /** The `cardVersion` that was last put below the picture, or that failed. */
  private composedVersion = -1;
  private isReadingProfile = false;
  private card = createRef<View>();
  private files = new Set<string>();
  /** How many times the host is just now saving or sharing one of the files. */
  private uses = 0;

  constructor(props: PageProps, context?: unknown) {
    super(props, context);
    this.takePicture();
  }

  /** The navigator hands an open screen the next picture rather than opening a second one. */
  override componentDidUpdate() {
    if (this.getParam('picUri') !== this.openedWith) {
      this.takePicture();
      this.refreshCard();
    }
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    this.deleteFiles();
  }

  private deleteFiles() {
    if (this.isUnmount && this.uses === 0) {
      for (const file of this.files) {
        deletePic(file);
      }
    }
  }

  /** The user may come back from editing the card. */
  override onResume(isInit: boolean) {
    if (!isInit && this.showUserInfoCard) {
      this.refreshCard();
    }
  }

  private takePicture() {
    this.openedWith = this.getParam('picUri');
    // Web pages and push messages can open this screen, too. They mustn't make it show, share or delete any other file.
    this.picUri = isCapturedPicture(this.openedWith) ? this.openedWith : '';
    if (this.picUri) {
      this.files.add(this.picUri);
    }
    this.picHeight = Number(this.getParam('picHeight')) || 0;
    this.showUserInfoCard = Boolean(this.getParam('showUserInfoCard', true)) && this.picHeight > 0;
    this.qrUri = '';
  }

  private refreshCard() {
    this.cardVersion += 1;
    const version = this.cardVersion;
    this.isReadingProfile = true;
    this.forceUpdate();
    fetchUserInfo(() => {
      if (!this.isUnmount && version === this.cardVersion) {
        this.isReadingProfile = false;
        this.forceUpdate();
      }
    });
  }

  private get hasCard() {
    return this.showUserInfoCard && this.hasUserCard;
  }

  /**
   * Whether the card is still being made. Nothing can be shared then, as it would go out without the card, or with an old one.
   */
  private get isComposing() {
    return this.hasCard && this.composedVersion !== this.cardVersion;
  }

  private get picture() {
    return this.hasCard && this.qrUri ? this.qrUri : this.picUri;
  }

  /** How much larger the picture is than its room on the whole screen. */
  private get scale() {
    const height = this.picHeight / PixelRatio.get() + (this.hasCard && this.qrUri ? CARD_HEIGHT : 0);
    const scale = Math.max(1, height / fullScreenHeight(this.showUserInfoCard));
    Logger.log('LongPicPreViewPage', 'scale', scale);
    return scale;
  }

  /** Puts the card, as it is drawn now, below the picture. */
  private captureImageView = () => {
    if (!this.isComposing) {
      return;
    }
    const version = this.cardVersion;
    const finish = (composed: string) => {
      this.composedVersion = version;
      this.qrUri = composed;
      this.forceUpdate();
    };
    captureView(this.card, ({code, msg, path}) => {
      if (!this.isWanted(version, path)) {
        return;
      }
      if (code !== 0 || !path) {
        Toast.show(msg ?? '');
        finish('');
        return;
      }
      composeImg(this.picUri, path, 0, 0, 0, this.picHeight, (composed) => {
        if (this.isWanted(version, composed.path)) {
          finish(composed.code === 0 ? composed.path : '');
        }
      });
    });
  };

  /**
   * Whether `file`, which was made for this version of the card, is still needed. It is deleted in any case: now if the screen
   * has closed, otherwise when it closes.
   */
  private isWanted(version: number, file?: string) {
    if (file) {
      if (this.isUnmount) {
        deletePic(file);
      } else {
        this.files.add(file);
      }
    }
    return !this.isUnmount && version === this.cardVersion;
  }

  private onShareCard = (isOn: boolean) => {
    this.hasUserCard = isOn;
    if (!this.qrUri) {
      this.composedVersion = -1;
    }
    this.forceUpdate();
  };

  private onShareItemPress = (channel: number) => {
    this.uses += 1;
    const finish = (code: number) => {
      this.uses -= 1;
      this.deleteFiles();
      Toast.show(getNativeResultMsg(code));
    };
    if (channel === SHARE_SAVE_IMG) {
      savePic(this.picture, finish);
      return;
    }
    sharePic(channel, '', this.picture, 1, (code) => {
      finish(code);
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
        hasCard={this.hasUserCard}
        onShareCard={this.onShareCard}
        onItemClick={this.onShareItemPress}
        cancelClick={this.leave}
      />
    );
    return (
      <View style={styles.page}>
        {this.hasCard && !this.isReadingProfile ? (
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
        {/* Starts below the title bar, so that the user can still go back. */}
        {this.isComposing ? (
          <Pressable style={[styles.cover, {top: titleBarHeight()}]} accessibilityLabel="正在加载">
            <LoadingBox />
          </Pressable>
        ) : null}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: '#ffffff'},
  // Drawn only to be captured. The rest of the screen covers it.
  card: {position: 'absolute', left: 0, right: 0, bottom: 100},
  preview: {flex: 1, backgroundColor: 'rgb(200, 200, 200)'},
  picture: {flex: 1},
  cover: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
});
