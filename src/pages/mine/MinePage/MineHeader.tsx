import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {OwnAvatar} from '../../../commonView/people/OwnAvatar';
import {Colors} from '../../../core/Colors';
import {GlobalData, INST_CHECK_DISABLED, INST_CHECK_SUCC, isLogin} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import {FROM_LEFT_TO_RIGHT, LinearGradientView} from '../../../tessara/LinearGradientView';
import {useStatusBarHeight} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

type Props = {openProfile: () => void; openMessages: () => void};

/** Who is signed in, and for which institution. */
export const MineHeader = ({openProfile, openMessages}: Props) => {
  const paddingTop = useStatusBarHeight();
  const {institution, userInfo, hasNewMessage} = GlobalData;
  const isOfInstitution = institution.type === INST_CHECK_SUCC || institution.type === INST_CHECK_DISABLED;
  const [startColor, endColor] = isOfInstitution ? ['#524542', '#1D1717'] : ['#3377FF', '#3048E6'];
  return (
    <LinearGradientView
      startColor={startColor}
      endColor={endColor}
      gradientDirection={FROM_LEFT_TO_RIGHT}
      style={{width: '100%', height: paddingTop + 168 + STRIP_HEIGHT, paddingTop}}
    >
      <Image source={isOfInstitution ? Images.mine_bg_member : Images.mine_bg_logo} style={styles.logo} />
      <TouchableOpacity
        style={styles.messages}
        accessibilityRole="button"
        accessibilityLabel={hasNewMessage ? '消息中心，有新消息' : '消息中心'}
        onPress={openMessages}
      >
        <Image source={Images.mine_message} />
        {hasNewMessage ? <View style={styles.dot} /> : null}
      </TouchableOpacity>
      <TouchableOpacity style={styles.user} accessibilityRole="button" onPress={openProfile}>
        <OwnAvatar size={52} />
        <View style={styles.names}>
          <View style={styles.line}>
            <Text style={styles.name} numberOfLines={1}>
              {isLogin() ? userInfo.nickName || userInfo.userName : '登录理财师'}
            </Text>
            {isOfInstitution ? <Text style={styles.badge}>机构</Text> : null}
          </View>
          {isOfInstitution ? (
            <Text style={styles.institution} numberOfLines={1}>
              {institution.institution_name}
            </Text>
          ) : null}
        </View>
        <View style={styles.edit}>
          <Image source={Images.mine_edit} />
          <Text style={styles.editText}>编辑资料</Text>
        </View>
      </TouchableOpacity>
      <Image source={Images.mine_bg_image} style={styles.strip} />
    </LinearGradientView>
  );
};

/** The height of the picture at the lower edge, where the header meets the page. */
const STRIP_HEIGHT = 76;

const styles = StyleSheet.create({
  logo: {position: 'absolute', top: 0, right: 0},
  messages: {
    width: 56,
    height: 44,
    alignSelf: 'flex-end',
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: {position: 'absolute', top: 8, right: 14, width: 8, height: 8, borderRadius: 4, backgroundColor: '#ff5b60'},
  user: {height: 76, paddingLeft: 16, flexDirection: 'row', alignItems: 'center', gap: 12},
  names: {flex: 1, gap: 4},
  line: {flexDirection: 'row', alignItems: 'center', gap: 6},
  name: {flexShrink: 1, fontSize: 18, fontWeight: 'bold', color: Colors.white},
  badge: {
    flexShrink: 0,
    paddingHorizontal: 5,
    fontSize: 10,
    lineHeight: 16,
    borderRadius: 3,
    overflow: 'hidden',
    color: '#6B4A2B',
    backgroundColor: '#F3DFC8',
  },
  institution: {fontSize: 12, color: '#FFFFFFB3'},
  edit: {
    height: 28,
    paddingLeft: 12,
    paddingRight: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    borderTopLeftRadius: 14,
    borderBottomLeftRadius: 14,
    backgroundColor: Colors.white_opacity33,
  },
  editText: {fontSize: 12, color: Colors.white},
  strip: {position: 'absolute', bottom: 0, width: '100%', height: STRIP_HEIGHT, resizeMode: 'stretch'},
});
