/*
 * Shows the floating button with its count, and holds the dialog with the comparison panel. The
 * count and the chosen items are state of the button, while the basket itself is stored elsewhere
 * and announces changes by an event. The panel gets the items as props and hands a changed choice
 * back, so opening the dialog or changing the basket can reset the choice from here.
 */
import {createRef, useEffect, useState} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {postEvent} from '../../../core/api/statistics';
import {Colors} from '../../../core/Colors';
import {MSG_PRODUCTCONTRAST} from '../../../core/EventNames';
import {hearEvent} from '../../../core/events';
import {Images} from '../../../core/Images';
import {useOpeners} from '../../../core/navigation';
import {fetchContrastDataCount} from '../../../core/products/ProductContrastData';
import {ID_DUIBI, PAGE_VENTARO_CHANPIN_LICAI} from '../../../core/StatIds';
import {BaseDialog} from '../../../tessara/BaseDialog';
import {Text} from '../../../tessara/Text';
import {allItems} from '../comparisonItems';
import {ContrastPanel} from './ContrastPanel';

/**
 * Width of the button and diameter of the round picture. The button itself is 4 higher, 56, to
 * make room for the badge.
 */
export const FLOAT_BUTTON_SIZE = 52;

/** Only the panel's buttons and the back key close it. If a tap beside the panel did, the chosen items would be lost. */
class ContrastDialog extends BaseDialog {
  /**
   * The base class still draws its backdrop, but the wrapper's `pointerEvents: 'none'` keeps
   * touches from it and from what is inside it.
   */
  override renderOutSide() {
    return <View style={styles.outside}>{super.renderOutSide()}</View>;
  }
}

/**
 * The button of the comparison basket. It shows how many products are in the basket, and opens it. When it's opened and when the
 * basket changes, all items are chosen.
 */
export const ContrastFloatButton = () => {
  const {navigate} = useOpeners();
  // The function is passed, not called, so the basket is read for the first render only. After
  // that the event keeps the count up to date.
  const [count, setCount] = useState(fetchContrastDataCount);
  const [items, setItems] = useState(allItems);
  // The initialiser runs once, so the dialog keeps the same ref object through later renders.
  const [dialog] = useState(() => createRef<ContrastDialog>());
  useEffect(() => {
    // The handler uses nothing from a particular render, so subscribing once is enough. The panel
    // has its own listener for the list of products.
    const listener = hearEvent(MSG_PRODUCTCONTRAST, () => {
      setCount(fetchContrastDataCount());
      setItems(allItems);
    });
    return () => listener.remove();
  }, []);
  const open = () => {
    postEvent(ID_DUIBI, PAGE_VENTARO_CHANPIN_LICAI);
    // Drops a choice left from the last time, for example when the panel was closed with 取消 after
    // some items were taken out.
    setItems(allItems);
    dialog.current?.show();
  };
  return (
    <>
      <TouchableOpacity
        style={styles.button}
        accessibilityRole="button"
        accessibilityLabel={`产品对比 ${count}`}
        onPress={open}
      >
        <Image source={Images.contrastBack} style={styles.picture} />
        {count > 0 ? (
          <View style={styles.badge}>
            <Text style={styles.count}>{count}</Text>
          </View>
        ) : null}
      </TouchableOpacity>
      <ContrastDialog ref={dialog} useModal>
        <ContrastPanel items={items} onChoose={setItems} navigate={navigate} onClose={() => dialog.current?.hide()} />
      </ContrastDialog>
    </>
  );
};

/**
 * The badge starts at the top of the button and the picture 4 below it, so the badge sticks out
 * above the picture.
 */
const styles = StyleSheet.create({
  outside: {...StyleSheet.absoluteFill, pointerEvents: 'none'},
  button: {width: FLOAT_BUTTON_SIZE, height: FLOAT_BUTTON_SIZE + 4, paddingTop: 4},
  picture: {width: FLOAT_BUTTON_SIZE, height: FLOAT_BUTTON_SIZE, borderRadius: FLOAT_BUTTON_SIZE / 2},
  badge: {
    position: 'absolute',
    right: 0,
    top: 0,
    width: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 9,
    borderWidth: 1,
    borderColor: Colors.white,
    backgroundColor: Colors.red_FF4931,
  },
  count: {fontSize: 12, lineHeight: 15, color: Colors.white},
});
