import type {ReactNode} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Avatar} from '../../../commonView/people/Avatar';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {useStatusBarHeight} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

type Props = {
  name?: string;
  image?: string | null;
  /** A visitor has a badge on the picture, and no record to edit. */
  isVisitor?: boolean;
  onEdit?: () => void;
  /** The card with the person's figures, which covers the picture's lower edge. */
  children: ReactNode;
};

/** Who a client's page is about. The page's title bar lies over its upper part. */
export const PersonHeader = ({name, image, isVisitor = false, onEdit, children}: Props) => {
  const statusBar = useStatusBarHeight();
  return (
    <View>
      <Image source={Images.bg_client_detail} style={[styles.ground, {height: 169 + statusBar}]} />
      <TouchableOpacity
        style={[styles.person, {marginTop: statusBar + 44 + 12}]}
        disabled={isVisitor || !onEdit}
        accessibilityRole={isVisitor ? 'header' : 'button'}
        onPress={onEdit}
      >
        <View>
          <Avatar image={image} size={44} />
          {isVisitor ? <Image source={Images.icon_fanke} style={styles.badge} accessibilityLabel="访客" /> : null}
        </View>
        <Text style={styles.name} numberOfLines={1}>
          {name}
        </Text>
        {isVisitor ? null : (
          <View style={styles.edit}>
            <Image source={Images.edit_more_client_info} style={styles.pen} />
            <Text style={styles.editText}>编辑资料</Text>
          </View>
        )}
      </TouchableOpacity>
      {children}
    </View>
  );
};

const styles = StyleSheet.create({
  ground: {position: 'absolute', width: '100%', resizeMode: 'cover'},
  person: {
    height: 44,
    marginBottom: 14,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
  },
  badge: {position: 'absolute', right: -4, bottom: 0},
  name: {flexShrink: 1, fontSize: 18, fontWeight: 'bold', color: Colors.white},
  edit: {
    height: 22,
    paddingHorizontal: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    borderRadius: 11,
    backgroundColor: Colors.white_opacity33,
  },
  pen: {width: 10, height: 10, resizeMode: 'contain', tintColor: Colors.white},
  editText: {fontSize: 11, color: Colors.white},
});
