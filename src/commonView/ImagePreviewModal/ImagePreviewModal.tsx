import {Component, createRef} from 'react';
import {Animated, StyleSheet} from 'react-native';
import {getNativeResultMsg} from '../../core/getNativeResultMsg';
import {Logger} from '../../core/Logger';
import {SHARE_SAVE_IMG} from '../../core/native/NativeResultCodes';
import {sharePic} from '../../core/native/NativeShareManager';
import {downloadImagesToAlbum} from '../../core/native/UserModule';
import {windowHeight} from '../../core/ScreenMetrics';
import {ModalWindow} from '../../tessara/ModalWindow';
import {Toast} from '../../tessara/Toast';
import {ViewPager} from '../../tessara/ViewPager';
import {ShareContentDialog} from '../BrowserPage/ShareContentDialog';
import {ZoomPicture} from './ZoomPicture';

const SLIDE_MS = 250;

/** Pictures over the whole screen, one after the other. */
export class ImagePreviewModal extends Component<object, {isShown: boolean}> {
  override state = {isShown: false};

  private urls: {url: string}[] = [];
  private index = 0;
  private shared = '';
  private appearance = new Animated.Value(0);
  private shareDialog = createRef<ShareContentDialog>();

  /** Takes the pictures and the one to begin with, for when it is next shown. */
  update(urls: string[], index = 0) {
    this.urls = urls.map((url) => ({url}));
    this.index = index;
  }

  isShow() {
    return this.state.isShown;
  }

  show() {
    this.setState({isShown: true});
    this.slide(1);
  }

  hide = () => this.slide(0, () => this.setState({isShown: false}));

  private slide(toValue: number, done?: () => void) {
    Animated.timing(this.appearance, {toValue, duration: SLIDE_MS, useNativeDriver: true}).start(
      ({finished}) => finished && done?.(),
    );
  }

  private leave(how: string) {
    Logger.log('ImagePreviewModal', how);
    this.hide();
  }

  private showShareDialog(url: string) {
    this.shared = url;
    this.shareDialog.current?.show();
  }

  private share = (channel: number) => {
    if (channel === SHARE_SAVE_IMG) {
      downloadImagesToAlbum([this.shared]);
      Toast.show('保存成功');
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
    const translateY = this.appearance.interpolate({inputRange: [0, 1], outputRange: [windowHeight, 0]});
    return (
      <ModalWindow onBack={this.hide}>
        <Animated.View style={[styles.window, {transform: [{translateY}]}]}>
          <ViewPager initialPage={this.index}>
            {this.urls.map(({url}, index) => (
              <ZoomPicture
                // biome-ignore lint/suspicious/noArrayIndexKey: the same picture may come twice.
                key={index}
                url={url}
                onClick={() => this.leave('onClick')}
                onSwipeDown={() => this.leave('onSwipeDown')}
                onLongPress={() => this.showShareDialog(url)}
              />
            ))}
          </ViewPager>
          <ShareContentDialog ref={this.shareDialog} isSave onItemClick={this.share} />
        </Animated.View>
      </ModalWindow>
    );
  }
}

const styles = StyleSheet.create({window: {flex: 1, backgroundColor: '#000000'}});
