/*
 * Lays out entries as cells with an icon above a title, and puts a badge on an entry while its
 * flag in `GlobalData.localData` is truthy. The flags lie outside React's state, so changing one
 * draws nothing by itself. The grid therefore listens for `CHANGE_PRODUCT_TAB_STATUS` and reads
 * the flags again on each redraw. It only reads them and never clears one.
 */
import {useEffect, useState} from 'react';
import {Image, type ImageSourcePropType, Pressable, StyleSheet, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {CHANGE_PRODUCT_TAB_STATUS} from '../../core/EventNames';
import {hearEvent} from '../../core/events';
import {GlobalData, type LocalData} from '../../core/GlobalData';
import {Images} from '../../core/Images';
import {Text} from '../../tessara/Text';

export type Entry = {
  /**
   * Also the React key of the cell, so two entries in one grid must not share a title.
   */
  title: string;
  icon: ImageSourcePropType;
  /** The flag in `localData` that marks the entry as new until its screen was opened. */
  isFirstOpenKey?: keyof LocalData;
  onPress: () => void;
};

/** Buttons that open other screens, four in a row. */
export const EntryGrid = ({entries}: {entries: Entry[]}) => {
  // Every call passes a new object, which React never takes for equal to the last one, so the grid
  // is always drawn again.
  const [, redraw] = useState({});
  // The empty dependency list gives one listener per mounted grid. Without the removal it would go
  // on calling `redraw` after the grid is gone.
  useEffect(() => {
    const listener = hearEvent(CHANGE_PRODUCT_TAB_STATUS, () => redraw({}));
    return () => listener.remove();
  }, []);
  return (
    <View style={styles.grid}>
      {entries.map(({title, icon, isFirstOpenKey, onPress}) => (
        <Pressable
          key={title}
          style={({pressed}) => [styles.cell, pressed && styles.pressed]}
          accessibilityRole="button"
          onPress={onPress}
        >
          <View style={styles.icon}>
            <Image source={icon} />
            {isFirstOpenKey && GlobalData.localData[isFirstOpenKey] ? (
              <Image source={Images.icon_new} style={styles.new} />
            ) : null}
          </View>
          <Text style={styles.title}>{title}</Text>
        </Pressable>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  grid: {paddingTop: 12, paddingHorizontal: 10, flexDirection: 'row', flexWrap: 'wrap', backgroundColor: Colors.white},
  cell: {width: '25%', paddingTop: 12, paddingBottom: 8, alignItems: 'center', gap: 10},
  pressed: {opacity: 0.7},
  icon: {width: 29, height: 29, alignItems: 'center', justifyContent: 'center'},
  title: {fontSize: 12, fontWeight: 'bold', color: Colors.black_262626},
  new: {position: 'absolute', top: -11, left: 18},
});
