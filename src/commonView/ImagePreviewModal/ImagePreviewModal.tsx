import {Component, createRef} from 'react';
import {Animated, PanResponder, StyleSheet} from 'react-native';
import {Logger} from '../../core/Logger';
import {getNativeResultMsg} from '../../core/native/getNativeResultMsg';
import {SHARE_SAVE_IMG} from '../../core/native/NativeResultCodes';
import {sharePic} from '../../core/native/NativeShareManager';
import {downloadImagesToAlbum} from '../../core/native/UserModule';
import {ModalWindow} from '../../tessara/ModalWindow';
import {windowHeight} from '../../tessara/ScreenMetrics';
import {swallowClick} from '../../tessara/swallowClick';
import {Toast} from '../../tessara/Toast';
import {ViewPager} from '../../tessara/ViewPager';
import {ShareContentDialog} from '../BrowserPage/ShareContentDialog';
import {ZoomPicture} from './ZoomPicture';

const SLIDE_MS = 250;
/** The pictures close when a finger draws them down further than this, or faster than this, in units a millisecond. */
const FAR_DOWN = 100;
const FAST_DOWN = 0.5;

/** Pictures over the whole screen, one after the other. They slide in from below, and a finger can draw them down again. */
export class ImagePreviewModal extends Component<object, {isShown: boolean}> {
  override state = {isShown: false};

  private urls: string[] = [];
  private index = 0;
  private shared = '';
  private top = new Animated.Value(0);
  private pictures: (ZoomPicture | null)[] = [];
  private shareDialog = createRef<ShareContentDialog>();

  /** Sets the pictures, and the one to begin with, for the next `show`. */
  update(urls: string[], index = 0) {
    this.urls = urls;
    this.index = index;
  }

  isShow() {
    return this.state.isShown;
  }

  show() {
    if (!this.state.isShown) {
      this.top.setValue(windowHeight());
    }
    this.setState({isShown: true}, this.rise);
  }

  /** If another screen hides the window while this runs, that stops it. So it runs again when the window comes back. */
  private rise = () => this.slideTo(0);

  hide = () => this.slideTo(windowHeight(), () => this.setState({isShown: false}));

  private slideTo(toValue: number, done?: () => void) {
    Animated.timing(this.top, {toValue, duration: SLIDE_MS, useNativeDriver: true}).start(
      ({finished}) => finished && done?.(),
    );
  }

  private responder = PanResponder.create({
    onMoveShouldSetPanResponder: (_event, {dx, dy}) => dy > 8 && dy > Math.abs(dx),
    onPanResponderMove: (_event, {dy}) => this.top.setValue(Math.max(0, dy)),
    onPanResponderRelease: (_event, {dy, vy}) => {
      swallowClick();
      if (dy > FAR_DOWN || vy > FAST_DOWN) {
        this.leave('onSwipeDown');
      } else {
        this.slideTo(0);
      }
    },
    onPanResponderTerminate: () => this.slideTo(0),
    onPanResponderTerminationRequest: () => false,
  });

  private leave(how: string) {
    Logger.log('ImagePreviewModal', how);
    this.hide();
  }

  private showShareDialog(image: string) {
    this.shared = image;
    this.shareDialog.current?.show();
  }

  private share = (channel: number) => {
    if (channel === SHARE_SAVE_IMG) {
      downloadImagesToAlbum([this.shared]);
      // The host doesn't tell how it went.
      Toast.show('正在保存图片');
      return;
    }
    sharePic(channel, '', this.shared, 3, (code) => {
      Logger.log('ImagePreviewModal', `shareResultCode ${code}`);
      Toast.show(getNativeResultMsg(code));
    });
  };

  override render() {
    if (!this.state.isShown) {
      return null;
    }
    return (
      <ModalWindow onBack={this.hide} onShow={this.rise}>
        <Animated.View {...this.responder.panHandlers} style={[styles.window, {transform: [{translateY: this.top}]}]}>
          <ViewPager
            initialPage={this.index}
            drawsAll
            onPageSelected={(index, previous) => {
              this.index = index;
              this.pictures[previous]?.reset();
            }}
          >
            {this.urls.map((url, index) => (
              <ZoomPicture
                key={index}
                ref={(picture) => {
                  this.pictures[index] = picture;
                }}
                url={url}
                onClick={() => this.leave('onClick')}
                onLongPress={() => this.showShareDialog(url)}
              />
            ))}
          </ViewPager>
        </Animated.View>
        <ShareContentDialog ref={this.shareDialog} useModal isSave onItemClick={this.share} />
      </ModalWindow>
    );
  }
}

const styles = StyleSheet.create({window: {flex: 1, backgroundColor: '#000000'}});
