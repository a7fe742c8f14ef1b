/*
 * Shows a panel with a list of entries and reports which one was pressed. `showWithData` stores
 * the callback and opens the panel. From there `choose` hides it, moves the `selected` mark and
 * reports the entry's `type` and index, while `close` hides it and reports nothing. The marks live
 * in the entries of the `data` prop, not in the dialog, so the owner sees them change.
 */
import {Image, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import type {Id} from '../../core/ids';
import {BaseDialog} from '../../tessara/BaseDialog';
import {windowHeight} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

type TypeEntry = {
  /** The text in the list. */
  date: string;
  /** What the callback gets when this entry is chosen. */
  type: string;
  /**
   * The key of the row, so it must be unique within `data`.
   */
  id: Id;
  selected?: boolean;
};

type Props = {data: TypeEntry[]; title?: string};

/**
 * Both arguments are missing when the panel was closed with its button, so the owner must handle
 * `undefined`.
 */
type OnChoice = (type?: string, index?: number) => void;

/** Lets the user choose one entry of several, and sets `selected` in the owner's own `data`. */
export class TypeChoosePopup extends BaseDialog<Props> {
  private onChoice?: OnChoice;

  /** The callback gets the choice, or nothing when the panel is closed without one. */
  showWithData(callBack: OnChoice) {
    this.onChoice = callBack;
    this.show();
  }

  private choose(entry: TypeEntry, index: number) {
    this.hide();
    // Entries are compared as objects, not by `type`, so two entries with the same `type` don't
    // both get marked. This runs before the callback, which can therefore already read the new
    // marks from `data`.
    for (const one of this.props.data) {
      one.selected = one === entry;
    }
    this.onChoice?.(entry.type, index);
  }

  private close = () => {
    this.hide();
    this.onChoice?.();
  };

  override renderChildren() {
    const {data, title} = this.props;
    // The window height is read at each drawing. A long list stops at two thirds of it and
    // scrolls.
    return (
      <View style={[styles.panel, {maxHeight: (windowHeight() * 2) / 3}]}>
        <View style={styles.top}>
          <Text style={styles.title}>{title}</Text>
          <TouchableOpacity
            style={styles.close}
            accessibilityRole="button"
            accessibilityLabel="关闭"
            onPress={this.close}
          >
            <Image source={Images.icon_close} />
          </TouchableOpacity>
        </View>
        <ScrollView>
          {data.map((entry, i) => (
            <TouchableOpacity
              key={entry.id}
              style={styles.entry}
              accessibilityRole="radio"
              aria-checked={Boolean(entry.selected)}
              onPress={() => this.choose(entry, i)}
            >
              <Text style={[styles.text, entry.selected && styles.selected]}>{entry.date}</Text>
              {entry.selected ? <Image source={Images.icon_selected} /> : null}
            </TouchableOpacity>
          ))}
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  panel: {width: '100%', backgroundColor: Colors.white},
  top: {height: 44, alignItems: 'center', justifyContent: 'center'},
  title: {fontSize: 16, color: Colors.black_262626},
  close: {position: 'absolute', left: 0, width: 48, height: 44, alignItems: 'center', justifyContent: 'center'},
  entry: {
    height: 44,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  text: {fontSize: 15, color: Colors.black_262626},
  selected: {color: Colors.blue_3377FF},
});
