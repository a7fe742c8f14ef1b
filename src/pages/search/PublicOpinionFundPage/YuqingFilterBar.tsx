/*
 * Draws the tabs above the news lists and the panel in which the first tab's option is changed.
 * The selected tab and the confirmed option belong to the parent and come in as props. The bar
 * itself holds just a draft of the option and whether the panel is open. A tap either reports a
 * new tab or opens the panel with a fresh draft, and confirming sends that draft to the parent.
 */
import {Component, createRef} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {WideButton} from '../../../commonView/bars/WideButton';
import {TickChip} from '../../../commonView/labels/TickChip';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import type {SentimentSectionConfig} from '../../../core/products/sentimentConfigs';
import {BaseDialog} from '../../../tessara/BaseDialog';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

/**
 * Used for the bar's own style and for the panel's offset, so that both change together.
 */
const HEIGHT = 43;
const TITLE_BAR = 44;

type Props = {
  config: SentimentSectionConfig['subTitle'];
  selected: number;
  /** Whether only bad news are listed. */
  isWarning: boolean;
  onSelected: (index: number) => void;
  onChangeTerm: (isWarning: boolean) => void;
};

/**
 * `isOpen` only decides which arrow is drawn; the dialog is shown and hidden through its ref.
 * `pending` is the unconfirmed option.
 */
type State = {isOpen: boolean; pending: boolean};

/** Two tabs. If the first one has an option, a second tap on it opens a panel. The option counts once it is confirmed there. */
export class YuqingFilterBar extends Component<Props, State> {
  override state: State = {isOpen: false, pending: this.props.isWarning};

  private panel = createRef<BaseDialog>();

  private selectedItemOnPress(index: number) {
    // The first tap on another tab selects it, and a tap on the selected one opens the panel if it
    // has a `subType`. Otherwise nothing happens.
    if (index !== this.props.selected) {
      this.props.onSelected(index);
    } else if (this.props.config[index]?.subType) {
      // The draft starts again from the confirmed value. If that is true and the user unticks the
      // chip but leaves without confirming, the next opening shows it ticked again.
      this.setState({isOpen: true, pending: this.props.isWarning});
      this.panel.current?.show();
    }
  }

  /**
   * Hiding doesn't touch `isOpen` here; the dialog's `onHide` resets it, and with it the arrow.
   */
  private apply = () => {
    this.panel.current?.hide();
    this.props.onChangeTerm(this.state.pending);
  };

  /**
   * A tab that isn't selected has the plain arrow. The selected one has an upward arrow while the
   * panel is open and the pressed downward one otherwise.
   */
  private arrowOf(index: number) {
    if (index !== this.props.selected) {
      return Images.showexpand_bottom;
    }
    return this.state.isOpen ? Images.showexpand_top : Images.showexpand_bottom_press;
  }

  override render() {
    const {config, selected} = this.props;
    const {pending} = this.state;
    // The panel offers the first entry of the first tab's `subType`. Without one the panel is
    // still mounted, with an empty chip.
    const [option] = config[0]?.subType ?? [];
    return (
      <View style={styles.bar} accessibilityRole="tablist">
        {config.map(({title, subType}, index) => (
          <TouchableOpacity
            key={title}
            style={styles.tab}
            accessibilityRole="tab"
            aria-selected={index === selected}
            onPress={() => this.selectedItemOnPress(index)}
          >
            <Text style={[styles.title, index === selected && styles.selected]}>{title}</Text>
            {subType ? <Image source={this.arrowOf(index)} /> : null}
          </TouchableOpacity>
        ))}
        <BaseDialog
          ref={this.panel}
          useModal
          isPopup={false}
          topHeight={TITLE_BAR + HEIGHT}
          onHide={() => this.setState({isOpen: false})}
        >
          <View style={styles.panel}>
            <TickChip
              text={option ?? ''}
              isChosen={pending}
              style={styles.option}
              onPress={() => this.setState({pending: !pending})}
            />
            <WideButton text="确定" onPress={this.apply} />
          </View>
        </BaseDialog>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  bar: {
    height: HEIGHT,
    flexDirection: 'row',
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
  },
  tab: {flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4},
  title: {fontSize: 15, color: Colors.black_262626},
  selected: {color: Colors.blue_1379FF},
  panel: {padding: 16, gap: 16, backgroundColor: Colors.white},
  option: {width: 130},
});
