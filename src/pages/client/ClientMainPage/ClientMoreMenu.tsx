import {useEffect, useState} from 'react';
import {Animated, Easing, Image, type ImageSourcePropType, Pressable, StyleSheet, TouchableOpacity} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {BackKey} from '../../../tessara/BackKey';
import {onePx, useStatusBarHeight} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

const HEIGHT = 116;

type Props = {
  /** False for the menu in the guide, which only shows what it looks like. */
  clickAble?: boolean;
  caiwu?: () => void;
  delete?: () => void;
  onShown?: () => void;
};

/** The menu itself. It unfolds when it's drawn. */
export const ClientMoreMenu = ({clickAble = false, caiwu, delete: remove, onShown}: Props) => {
  const [shown] = useState(() => new Animated.Value(0));
  // biome-ignore lint/correctness/useExhaustiveDependencies: it unfolds once.
  useEffect(() => {
    Animated.timing(shown, {toValue: 1, duration: 200, easing: Easing.linear, useNativeDriver: false}).start(
      ({finished}) => finished && onShown?.(),
    );
    return () => shown.stopAnimation();
  }, [shown]);
  const height = shown.interpolate({inputRange: [0, 1], outputRange: [0, HEIGHT]});
  return (
    <Animated.View style={[styles.menu, {height, opacity: shown}]}>
      <Row icon={Images.sjzl} label="财务诊断" disabled={!clickAble} onPress={caiwu} />
      <Row icon={Images.client_delete_right} label="删除客户" disabled={!clickAble} onPress={remove} isLast />
    </Animated.View>
  );
};

type RowProps = {
  icon: ImageSourcePropType;
  label: string;
  disabled: boolean;
  isLast?: boolean;
  onPress?: () => void;
};

const Row = ({icon, label, disabled, isLast, onPress}: RowProps) => (
  <TouchableOpacity
    style={[styles.row, !isLast && styles.line]}
    disabled={disabled}
    accessibilityRole="menuitem"
    onPress={onPress}
  >
    <Image source={icon} style={styles.icon} />
    <Text style={styles.text}>{label}</Text>
  </TouchableOpacity>
);

type PopupProps = {onClose: () => void; caiwu: () => void; deleteClient: () => void};

/** The menu above the client's page. A tap beside it, or the back key, closes it. */
export const ClientMoreMenuPopup = ({onClose, caiwu, deleteClient}: PopupProps) => {
  const top = useStatusBarHeight() + 34 + 10;
  const choose = (act: () => void) => () => {
    onClose();
    act();
  };
  return (
    <Pressable style={StyleSheet.absoluteFill} accessibilityLabel="关闭菜单" onPress={onClose}>
      <BackKey
        onPress={() => {
          onClose();
          return true;
        }}
      />
      <Pressable style={[styles.place, {top}]}>
        <ClientMoreMenu clickAble caiwu={choose(caiwu)} delete={choose(deleteClient)} />
      </Pressable>
    </Pressable>
  );
};

const styles = StyleSheet.create({
  menu: {width: 130, borderRadius: 8, overflow: 'hidden', backgroundColor: Colors.white},
  row: {height: HEIGHT / 2, marginHorizontal: 14, flexDirection: 'row', alignItems: 'center', gap: 10},
  line: {borderBottomWidth: onePx, borderBottomColor: Colors.gray_EBEBEB},
  icon: {width: 18, height: 18, resizeMode: 'contain', tintColor: Colors.black_262626},
  text: {fontSize: 15, color: Colors.black_262626},
  place: {
    position: 'absolute',
    right: 12,
    borderRadius: 8,
    boxShadow: '0 2px 12px #00000026',
  },
});
