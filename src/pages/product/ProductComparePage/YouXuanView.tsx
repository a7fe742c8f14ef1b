/*
 * Lists the chosen funds as radio buttons, so that one can be marked and confirmed. The mark
 * belongs to the owner: a tap goes up through `onMark`, and the row looks marked only when the
 * fund comes back as `marked`. The button at the bottom hands that fund to `onClickOk`. Cancelling
 * doesn't touch the mark, so it is up to the owner to clear it before the panel is shown again.
 */
import {Image, Pressable, StyleSheet, TouchableOpacity, View} from 'react-native';
import {BottomButtonBar} from '../../../commonView/bars/BottomButtonBar';
import {postEvent} from '../../../core/api/statistics';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {ID_SELECT, PAGE_VENTARO_DUIBI_YOUXUAN} from '../../../core/StatIds';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import type {SelectableProduct} from '../comparableProducts';

type Props = {
  data: SelectableProduct[];
  /**
   * Must be the very object from `data`, because rows are compared by identity. A copy with the
   * same code would leave no row marked.
   */
  marked?: SelectableProduct;
  onMark: (fund: SelectableProduct) => void;
  onClickCancel: () => void;
  /**
   * Called only when a fund is marked, so the owner needn't check for a missing one.
   */
  onClickOk: (fund: SelectableProduct) => void;
};

/** Marks one of the funds as the one that the manager recommends. */
export const YouXuanView = ({data, marked, onMark, onClickCancel, onClickOk}: Props) => {
  // Every tap is counted, even one on the fund that is marked already. A tap can move the mark,
  // say from fund 1 to fund 2, but it can't take it away.
  const mark = (fund: SelectableProduct) => {
    postEvent(ID_SELECT, PAGE_VENTARO_DUIBI_YOUXUAN);
    onMark(fund);
  };
  // The bottom button isn't disabled while nothing is marked; it answers with a toast that asks
  // for a choice. The hint above it changes with the mark as well.
  return (
    <View style={styles.panel}>
      <View style={styles.head}>
        <Text style={styles.title}>设置推荐基金</Text>
        <TouchableOpacity style={styles.cancel} accessibilityRole="button" onPress={onClickCancel}>
          <Text style={styles.cancelText}>取消</Text>
        </TouchableOpacity>
      </View>
      {data.map((fund) => (
        <Pressable
          key={fund.code}
          style={styles.row}
          accessibilityRole="radio"
          aria-checked={fund === marked}
          onPress={() => mark(fund)}
        >
          <Text style={[styles.text, styles.name]} numberOfLines={1}>
            {fund.name}
          </Text>
          <Text style={styles.text}>({fund.code})</Text>
          <View style={styles.rest} />
          <Image source={fund === marked ? Images.icon_kong_blue : Images.zixuan_del_uncheck} style={styles.mark} />
        </Pressable>
      ))}
      <Text style={styles.hint}>{marked ? '最多只能选择一支基金，可点击切换' : '设置推荐基金，优势指标一目了然'}</Text>
      <BottomButtonBar
        bottomBtnTxt="对比"
        bottomBtnBg={Colors.blue_1379FF}
        onClickBottom={() => (marked ? onClickOk(marked) : Toast.show('请选择推荐基金'))}
      />
    </View>
  );
};

/**
 * `rest` keeps at least 16 between the code and the mark when a long name fills the row. Only the
 * name shrinks, so the code stays readable. 取消 is placed absolutely, which leaves the title in the
 * middle of the panel.
 */
const styles = StyleSheet.create({
  panel: {width: '100%', backgroundColor: Colors.white},
  head: {height: 44, alignItems: 'center', justifyContent: 'center'},
  title: {fontSize: 15, color: Colors.black_24211F},
  cancel: {position: 'absolute', left: 0, height: 44, paddingHorizontal: 15, justifyContent: 'center'},
  cancelText: {fontSize: 16, color: Colors.blue_2E6CFF},
  row: {
    height: 48,
    marginLeft: 15,
    paddingRight: 15,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_E9E9E9,
  },
  text: {fontSize: 15, color: Colors.black_24211F},
  name: {flexShrink: 1},
  rest: {flexGrow: 1, minWidth: 16},
  mark: {width: 16, height: 16},
  hint: {
    marginLeft: 15,
    paddingVertical: 14,
    fontSize: 12,
    color: Colors.gray_999999,
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_E9E9E9,
  },
});
