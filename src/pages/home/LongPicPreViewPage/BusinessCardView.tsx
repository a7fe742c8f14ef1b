import {type Ref, useEffect, useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {GlobalData} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import {useScreen} from '../../../core/navigation';
import {waitInSight} from '../../../core/whileInSight';
import {ImageView} from '../../../tessara/ImageView';
import {Text} from '../../../tessara/Text';

export const CARD_HEIGHT = 135;

/** How long the card waits for its pictures. After that it is used without them. */
const PICTURES_MS = 8000;

type Props = {
  ref?: Ref<View>;
  /** Called when the card can be captured: its pictures have been drawn, or couldn't be loaded. */
  onReady: () => void;
};

/** The manager's business card, as it is put under a shared picture. */
export const BusinessCardView = ({ref, onReady}: Props) => {
  const {avatar, qrCodeImage, real_name, title, company, telPhone} = GlobalData.userInfo;
  // Both are undefined while the pictures load.
  const [hasAvatar, setHasAvatar] = useState(avatar ? undefined : false);
  const [hasCode, setHasCode] = useState(qrCodeImage ? undefined : false);
  const isReady = hasAvatar !== undefined && hasCode !== undefined;

  const screen = useScreen();
  useEffect(() => {
    const goOn = () => {
      setHasAvatar((has = false) => has);
      setHasCode((has = false) => has);
    };
    return waitInSight(screen, goOn, PICTURES_MS);
  }, [screen]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: this calls `onReady` once, after the finished card has been drawn.
  useEffect(() => {
    if (isReady) {
      onReady();
    }
  }, [isReady]);

  const lines = [
    ['职位', title],
    ['公司', company],
    ['电话', telPhone],
  ];
  return (
    <View ref={ref} style={styles.card} collapsable={false}>
      <View style={styles.texts}>
        <View style={styles.line}>
          <ImageView
            source={{uri: avatar || undefined}}
            defImg={Images.head_unlogin}
            style={styles.avatar}
            fadeDuration={0}
            onLoad={() => setHasAvatar(true)}
            onError={() => setHasAvatar(false)}
          />
          <Text style={styles.name} numberOfLines={1}>
            {real_name}
          </Text>
          <Text style={styles.label}>为你推荐</Text>
        </View>
        {lines.map(([label, value]) =>
          value ? (
            <View key={label} style={styles.fact}>
              <Text style={styles.label}>{label}</Text>
              <Text style={styles.value} numberOfLines={1}>
                {value}
              </Text>
            </View>
          ) : null,
        )}
      </View>
      {hasCode !== false ? (
        <View style={styles.code}>
          <View style={styles.frame}>
            <Image source={Images.dxrl_erweimakuang} style={styles.frameImage} />
            <ImageView
              source={{uri: qrCodeImage}}
              style={styles.codeImage}
              fadeDuration={0}
              onLoad={() => setHasCode(true)}
              onError={() => setHasCode(false)}
            />
          </View>
          <Text style={styles.label}>扫描二维码添加微信好友</Text>
        </View>
      ) : null}
    </View>
  );
};

const styles = StyleSheet.create({
  card: {
    height: CARD_HEIGHT,
    paddingTop: 12,
    paddingHorizontal: 16,
    flexDirection: 'row',
    justifyContent: 'space-between',
    backgroundColor: '#ffffff',
  },
  texts: {flex: 1, minWidth: 0, gap: 4},
  line: {marginBottom: 4, flexDirection: 'row', alignItems: 'center', gap: 8},
  avatar: {width: 32, height: 32, borderRadius: 4},
  name: {flexShrink: 1, fontSize: 14, color: '#262626'},
  fact: {height: 17, flexDirection: 'row', alignItems: 'center', gap: 8},
  label: {fontSize: 12, color: '#A6A9B2'},
  value: {flex: 1, fontSize: 12, color: '#262626'},
  code: {alignItems: 'center', gap: 4},
  frame: {width: 77, height: 78, alignItems: 'center', justifyContent: 'center'},
  frameImage: {position: 'absolute', width: 77, height: 78},
  codeImage: {width: 62, height: 62},
});
