import {useRef, useState} from 'react';
import {Image, Keyboard, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {ScrollingSheet} from '../../../commonView/sheets/ScrollingSheet';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {BaseDialog} from '../../../tessara/BaseDialog';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

type Props = {
  names: string[];
  /** How many results the search has. 0 isn't shown. */
  count?: number;
  maxSize?: number;
  onDelete: (place: number) => void;
};

/** Tells how many entries are chosen. A tap opens a sheet that lists them, where they can be removed. */
export const FiltrateSelectedBar = ({names, count = 0, maxSize, onDelete}: Props) => {
  const [isOpen, setOpen] = useState(false);
  const sheet = useRef<BaseDialog>(null);
  const remove = (place: number) => {
    onDelete(place);
    if (names.length === 1) {
      sheet.current?.hide();
    }
  };
  return (
    <View style={styles.bar}>
      <Text style={styles.text}>
        {count > 0 ? (
          <>
            共<Text style={styles.count}>{count}</Text>条结果
          </>
        ) : null}
      </Text>
      <TouchableOpacity
        style={styles.chosen}
        disabled={names.length === 0}
        accessibilityRole="button"
        onPress={() => {
          Keyboard.dismiss();
          setOpen(true);
          sheet.current?.show();
        }}
      >
        <Text style={styles.text}>
          {names.length === 0 ? '暂未选择' : `已选${names.length}${maxSize ? `/${maxSize}` : ''}`}
        </Text>
        {names.length > 0 ? <Image source={isOpen ? Images.icon_up : Images.icon_down} /> : null}
      </TouchableOpacity>
      <BaseDialog ref={sheet} useModal onHide={() => setOpen(false)}>
        <ScrollingSheet>
          <View style={styles.top}>
            <Text style={styles.title}>查询已选</Text>
            <TouchableOpacity
              style={styles.close}
              accessibilityRole="button"
              accessibilityLabel="关闭"
              onPress={() => sheet.current?.hide()}
            >
              <Image source={Images.icon_close} />
            </TouchableOpacity>
          </View>
          <ScrollView style={styles.list}>
            {names.map((name, i) => (
              <View key={i} style={styles.row}>
                <Text style={styles.name} numberOfLines={1}>
                  {name}
                </Text>
                <TouchableOpacity
                  style={styles.close}
                  accessibilityRole="button"
                  accessibilityLabel={`删除${name}`}
                  onPress={() => remove(i)}
                >
                  <Image source={Images.ic_delete} />
                </TouchableOpacity>
              </View>
            ))}
          </ScrollView>
        </ScrollingSheet>
      </BaseDialog>
    </View>
  );
};

const styles = StyleSheet.create({
  bar: {
    height: 40,
    paddingLeft: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_E9E9E9,
  },
  text: {fontSize: 13, color: Colors.gray_999999},
  count: {color: Colors.red_FF3D33},
  chosen: {height: 40, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 4},
  top: {height: 48, justifyContent: 'center', borderBottomWidth: onePx, borderBottomColor: Colors.gray_E9E9E9},
  title: {textAlign: 'center', fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  close: {position: 'absolute', right: 0, width: 48, height: 48, alignItems: 'center', justifyContent: 'center'},
  list: {flexGrow: 0},
  row: {
    height: 48,
    paddingLeft: 16,
    paddingRight: 48,
    justifyContent: 'center',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EFEFEF,
  },
  name: {fontSize: 15, color: Colors.black_262626},
});
