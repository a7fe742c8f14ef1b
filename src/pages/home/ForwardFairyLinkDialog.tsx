import {Image, type ImageSourcePropType, Pressable, StyleSheet, View} from 'react-native';
import {postEvent} from '../../core/api/statistics';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {type Navigation, navigationInFront, openers} from '../../core/navigation';
import {ID_ENTER, ID_QUIT, PAGE_VENTARO_WAILIANTIXING} from '../../core/StatIds';
import {BaseDialog} from '../../tessara/BaseDialog';
import {adjustScale, onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {gotoEditableNewsH5} from './gotoEditableNewsH5';
import {sourceOf} from './newsSources';

type Offer = {url: string; title: string; token: string; navigation: Navigation; isFromZfjlPage: boolean};

/**
 * Offers to edit and forward an article whose link the user has copied. `FPApp` shows it above any screen, except above
 * `ForwardFairyMainPage`, which has a dialog of its own.
 */
export class ForwardFairyLinkDialog extends BaseDialog {
  private offer?: Offer;

  static renderZixunContent(
    title: string,
    icon: ImageSourcePropType,
    sourceName: string,
    url: string,
    backgroundColor: string,
  ) {
    return (
      <View style={[styles.article, {backgroundColor}]}>
        <Text style={styles.articleTitle} numberOfLines={2}>
          {title}
        </Text>
        <View style={styles.source}>
          <Text style={styles.detail}>来源：</Text>
          <Image source={icon} style={styles.sourceIcon} />
          <Text style={styles.detail}>{sourceName}</Text>
        </View>
        <View style={styles.address}>
          <Text style={styles.detail}>地址：</Text>
          <Text style={[styles.detail, styles.link]} numberOfLines={3}>
            {url}
          </Text>
        </View>
      </View>
    );
  }

  showDialog(url: string, title: string, token: string, navigation: Navigation, isFromZfjlPage = false) {
    if (this.isShow() && this.offer?.url === url) {
      return;
    }
    this.offer = {url, title, token, navigation, isFromZfjlPage};
    this.show();
  }

  close = () => {
    postEvent(ID_QUIT, PAGE_VENTARO_WAILIANTIXING);
    this.hide();
  };

  gotoEdit = () => {
    if (!this.offer) {
      return;
    }
    const {navigation, token, url, isFromZfjlPage} = this.offer;
    postEvent(ID_ENTER, PAGE_VENTARO_WAILIANTIXING);
    // On `ForwardFairyMainPage` the dialog stays open, and is there again when the user comes back.
    if (!isFromZfjlPage) {
      this.hide();
    }
    gotoEditableNewsH5(openers(navigationInFront(navigation)).push, token, url);
  };

  override renderChildren() {
    if (!this.offer) {
      return null;
    }
    const {url, title, isFromZfjlPage} = this.offer;
    const {icon, name} = sourceOf(url);
    return (
      <View style={styles.sheet}>
        <View style={styles.head}>
          <Text style={styles.title}>{isFromZfjlPage ? '检测到新链接' : '转发精灵'}</Text>
          <Pressable style={styles.close} onPress={this.close} accessibilityRole="button" accessibilityLabel="关闭">
            <Image source={Images.ic_close_big} />
          </Pressable>
        </View>
        <Text style={styles.found}>{`检测到${isFromZfjlPage ? '新的' : ''}可编辑的资讯：`}</Text>
        {ForwardFairyLinkDialog.renderZixunContent(title, icon, name, url, '#f7f8fa')}
        <Text style={styles.note}>{'转发后可在"营销助手"查看客户阅读动态\n\n支持资讯来源：微信、朔岚'}</Text>
        <View style={styles.buttons}>
          {isFromZfjlPage && (
            <Pressable style={[styles.button, styles.skip]} onPress={this.close} accessibilityRole="button">
              <Text style={[styles.label, styles.skipLabel]}>跳过</Text>
            </Pressable>
          )}
          <Pressable style={styles.button} onPress={this.gotoEdit} accessibilityRole="button">
            <Text style={styles.label}>开始编辑</Text>
          </Pressable>
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  sheet: {
    paddingHorizontal: 16,
    paddingBottom: 16,
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    backgroundColor: Colors.white,
  },
  head: {height: 52, justifyContent: 'center', borderBottomWidth: onePx, borderBottomColor: Colors.gray_E9E9E9},
  title: {textAlign: 'center', fontSize: 18 * adjustScale, fontWeight: '600', color: Colors.black_323232},
  close: {position: 'absolute', right: 0, height: 52, width: 36, alignItems: 'flex-end', justifyContent: 'center'},
  found: {marginTop: 16, marginBottom: 10, fontSize: 15 * adjustScale, color: Colors.black_323232},
  article: {borderRadius: 8, padding: 12, gap: 8},
  articleTitle: {fontSize: 18, lineHeight: 25, fontWeight: '500', color: Colors.black_323232},
  source: {flexDirection: 'row', alignItems: 'center'},
  sourceIcon: {width: 20, height: 20, marginRight: 4},
  address: {flexDirection: 'row'},
  // Without `minWidth`, a long address would be wider than the row in a browser.
  link: {flex: 1, minWidth: 0},
  detail: {fontSize: 13, lineHeight: 19, color: Colors.gray_999999},
  note: {marginTop: 14, fontSize: 12, lineHeight: 15, color: Colors.gray_999999},
  buttons: {flexDirection: 'row', gap: 12, marginTop: 18},
  button: {
    flex: 1,
    height: 46,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 6,
    backgroundColor: Colors.blue_3377FF,
  },
  skip: {backgroundColor: Colors.white_F0F5FF},
  label: {fontSize: 16, color: Colors.white},
  skipLabel: {color: Colors.blue_3377FF},
});
