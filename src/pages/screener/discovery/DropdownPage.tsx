import {createRef, type ReactNode} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {CHANGE_PRODUCT_TAB_STATUS} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {GlobalData} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import {modifyLocalFirstOpenTag} from '../../../core/session';
import {BaseDialog} from '../../../tessara/BaseDialog';
import type {CommonListView} from '../../../tessara/CommonListView';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

type DropdownState = {
  /** The heading whose panel is open. */
  open?: string;
};

type FirstOpenTag = 'is_first_open_new_dev_fund' | 'is_first_open_theme_fund';

/** A list below headings that open panels. */
export abstract class DropdownPage<Row, State extends object = object, Params extends object = object> extends BasePage<
  DropdownState & State,
  Params
> {
  protected list = createRef<CommonListView<Row>>();
  private panel = createRef<BaseDialog>();

  /** Removes the "new" marks of this tool, as the user has opened it now. */
  protected markAsOpened(tag: FirstOpenTag) {
    if (GlobalData.localData[tag]) {
      modifyLocalFirstOpenTag(tag);
      raiseEvent(CHANGE_PRODUCT_TAB_STATUS);
    }
  }

  protected toggle(heading: string) {
    if (this.state.open === heading) {
      this.closePanel();
    } else {
      this.setState({open: heading} as DropdownState & State);
      this.panel.current?.show();
    }
  }

  protected closePanel() {
    this.panel.current?.hide();
  }

  /** Called when the user has closed the panel by a tap beside it or by the back key. */
  protected panelLeft() {}

  /** Closes the panel and loads the list again. The old rows are removed at once, as they may not fit the new choice. */
  protected reload(change: Partial<State> = {}) {
    this.closePanel();
    this.setState(change as DropdownState & State, () => {
      this.list.current?.startAnew(true);
    });
  }

  /**
   * Draws the list, and the panel over it. The headings must stay free, so that they can still be tapped. `top` is the height
   * that they take up inside the list.
   */
  protected renderBelow(list: ReactNode, panel: ReactNode, top = 0) {
    return (
      <View style={styles.below}>
        {list}
        <View style={[styles.panel, {top}]}>
          <BaseDialog
            ref={this.panel}
            isPopup={false}
            useModal={false}
            onTouchCancel={() => this.panelLeft()}
            onHide={() => this.setState({open: undefined} as DropdownState & State)}
          >
            {panel}
          </BaseDialog>
        </View>
      </View>
    );
  }
}

type HeadingProps = {
  title: string;
  isOpen?: boolean;
  /** Whether something is chosen that the title doesn't show. */
  isMarked?: boolean;
  onPress: () => void;
};

/** A heading that opens a panel. */
export const DropdownHeading = ({title, isOpen = false, isMarked, onPress}: HeadingProps) => (
  <TouchableOpacity style={styles.heading} accessibilityRole="button" aria-expanded={isOpen} onPress={onPress}>
    <Text style={styles.headingText}>{title}</Text>
    <Image source={isOpen ? Images.icon_up : Images.icon_down} />
    {isMarked ? <View style={styles.mark} accessibilityLabel="已筛选" /> : null}
  </TouchableOpacity>
);

type OptionsProps = {titles: string[]; chosen: number; onChoose: (place: number) => void};

/** The options of a panel, of which exactly one is chosen. */
export const PanelOptions = ({titles, chosen, onChoose}: OptionsProps) => (
  <View style={styles.options}>
    {titles.map((title, i) => (
      <TouchableOpacity
        key={i}
        style={styles.option}
        accessibilityRole="radio"
        aria-checked={i === chosen}
        onPress={() => onChoose(i)}
      >
        <Text style={[styles.optionText, i === chosen && styles.blue]}>{title}</Text>
        {i === chosen ? <Image source={Images.benbu} /> : null}
      </TouchableOpacity>
    ))}
  </View>
);

export const HEADINGS_HEIGHT = 40;

export const headingStyles = StyleSheet.create({
  row: {
    height: HEADINGS_HEIGHT,
    flexDirection: 'row',
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_E9E9E9,
  },
  cell: {flex: 1},
});

const styles = StyleSheet.create({
  below: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  panel: {...StyleSheet.absoluteFill, pointerEvents: 'box-none'},
  heading: {flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4},
  headingText: {fontSize: 13, color: Colors.black_262626},
  mark: {width: 6, height: 6, marginBottom: 10, borderRadius: 3, backgroundColor: Colors.blue_3377FF},
  blue: {color: Colors.blue_3377FF},
  options: {backgroundColor: Colors.white},
  option: {
    height: 48,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EFEFEF,
  },
  optionText: {fontSize: 15, color: Colors.black_262626},
});
