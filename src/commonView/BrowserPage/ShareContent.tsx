import {Image, type ImageSourcePropType, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {getH5Url} from '../../core/environment';
import {Images} from '../../core/Images';
import {copyText} from '../../core/native/copyText';
import {
  SHARE_COPY_LINK,
  SHARE_MORE,
  SHARE_SAVE_IMG,
  SHARE_TO_CICRLE,
  SHARE_TO_FRIEND,
} from '../../core/native/NativeResultCodes';
import {startSystemShare} from '../../core/native/NativeShareManager';
import {type Navigation, openers} from '../../core/navigation';
import {IOSBottomBarHeight} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';
import {Switch} from '../fields/Switch';
import {openBrowserPage} from './openBrowserPage';

export type ShareContentProps = {
  /** Called with the channel of the tapped item. "复制链接" and "更多" are handled here. */
  onItemClick?: (channel: number) => void;
  isSave?: boolean;
  canCopyLink?: boolean;
  canMore?: boolean;
  /** What "复制链接" copies and "更多" shares. */
  linkData?: {linkUrl: string; moreText?: string; morePicUrl?: string};
  /** Offers to add the manager's business card. */
  canShareCard?: boolean;
  /** Whether the card is added. The screen keeps this, as a window forgets it when another screen covers it. */
  hasCard?: boolean;
  onShareCard?: (isOn: boolean) => void;
  /** Leads to the editor of the business card. */
  navigation?: Navigation;
  cancelClick?: () => void;
  /** Closes the dialog around the sheet, if there is one. */
  close?: () => void;
};

/** Where a page or a picture can be shared to. */
export const ShareContent = (props: ShareContentProps) => {
  const {isSave, canCopyLink, canMore, close} = props;
  const items = (
    <>
      <Item {...props} channel={SHARE_TO_FRIEND} label="微信" icon={Images.share_wx} />
      <Item {...props} channel={SHARE_TO_CICRLE} label="朋友圈" icon={Images.friend_circle} />
      {isSave ? <Item {...props} channel={SHARE_SAVE_IMG} label="存至本地" icon={Images.ic_save_local} /> : null}
      {canCopyLink ? <Item {...props} channel={SHARE_COPY_LINK} label="复制链接" icon={Images.copy_link} /> : null}
      {canMore ? <Item {...props} channel={SHARE_MORE} label="更多" icon={Images.yjhb_more} /> : null}
    </>
  );
  return (
    <View style={styles.panel}>
      {isSave && canCopyLink && canMore ? (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.items}>
          {items}
        </ScrollView>
      ) : (
        <View style={[styles.items, styles.spread]}>{items}</View>
      )}
      {props.canShareCard ? <CardRows {...props} /> : null}
      <TouchableOpacity
        style={styles.cancel}
        accessibilityRole="button"
        onPress={() => {
          close?.();
          props.cancelClick?.();
        }}
      >
        <Text style={styles.cancelText}>取消</Text>
      </TouchableOpacity>
    </View>
  );
};

type ItemProps = ShareContentProps & {channel: number; label: string; icon: ImageSourcePropType};

const Item = ({channel, label, icon, linkData, onItemClick, close}: ItemProps) => {
  const choose = () => {
    if (channel === SHARE_COPY_LINK) {
      copyText(linkData?.linkUrl ?? '');
      Toast.show('复制成功');
    } else if (channel === SHARE_MORE) {
      startSystemShare(linkData?.moreText ?? '', linkData?.linkUrl ?? '', linkData?.morePicUrl ?? '');
    } else {
      onItemClick?.(channel);
    }
    close?.();
  };
  return (
    <TouchableOpacity style={styles.item} accessibilityRole="button" onPress={choose}>
      <Image source={icon} style={styles.icon} />
      <Text style={styles.label}>{label}</Text>
    </TouchableOpacity>
  );
};

const CardRows = ({hasCard = true, onShareCard, navigation, close}: ShareContentProps) => (
  <>
    <View style={styles.row}>
      <Text style={styles.rowText}>插入名片</Text>
      <Switch label="插入名片" isOn={hasCard} onPress={() => onShareCard?.(!hasCard)} />
    </View>
    <TouchableOpacity
      style={styles.row}
      accessibilityRole="button"
      onPress={() => {
        if (navigation) {
          close?.();
          // `push`, because `navigate` would return to the web page that was captured, if it is open below.
          openBrowserPage(openers(navigation).push, getH5Url('firstknows/aiuser'));
        }
      }}
    >
      <Text style={styles.rowText}>编辑名片信息</Text>
      <Text style={styles.hint}>上传头像、二维码</Text>
      <Image source={Images.gray_right_arrow} style={styles.arrow} />
    </TouchableOpacity>
  </>
);

const styles = StyleSheet.create({
  panel: {
    backgroundColor: '#ffffff',
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    paddingBottom: IOSBottomBarHeight,
  },
  items: {paddingVertical: 24},
  spread: {flexDirection: 'row', justifyContent: 'space-around'},
  item: {width: 90, alignItems: 'center'},
  icon: {width: 50, height: 50},
  label: {marginTop: 8, fontSize: 12, lineHeight: 17, color: '#41485D'},
  row: {
    height: 50,
    marginHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: '#EAECF2',
  },
  rowText: {flex: 1, fontSize: 16, color: '#242434'},
  hint: {fontSize: 14, color: '#9FA9BA'},
  arrow: {marginLeft: 6},
  cancel: {height: 52, alignItems: 'center', justifyContent: 'center', borderTopWidth: 8, borderColor: '#F5F5F7'},
  cancelText: {fontSize: 16, color: '#242434'},
});
