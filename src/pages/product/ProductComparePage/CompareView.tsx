/*
 * Keeps the list of products picked for a comparison and draws the card that shows it, leaving the
 * kind, the event prefix and the buttons to subclasses. The selection lives in the state. The add
 * row hands it to ProductSelectPage together with a callback, and that callback replaces the whole
 * list. Deleting a row goes through the same setter, so the number in the heading, the rows and
 * the subclass's buttons all follow from one value. Favourites are fetched after mounting if
 * `fromFav` is set, and are only passed on to the picker.
 */
import type {ReactNode} from 'react';
import {Image, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {ID_ADD, ID_DELETE, PAGE_VENTARO_DUIBI} from '../../../core/StatIds';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {
  type ComparableKind,
  comparableKinds,
  loadFavourites,
  MOST,
  type SelectableProduct,
} from '../comparableProducts';

export type CompareState = {
  /**
   * The rows are keyed by `code`, so no two entries may share one.
   */
  selection: SelectableProduct[];
  /** The manager's favourites of this kind. They are loaded only if the screen was opened from the favourites. */
  favourites: SelectableProduct[];
};

/** Where the manager chooses products of one kind. A web page then compares them. */
export abstract class CompareView<State extends object = object> extends BasePage<
  CompareState & State,
  object,
  {fromFav: boolean}
> {
  override isPage = false;

  /**
   * It is also shown on the screen, as in 已选基金 and 选择基金, and is the key into `comparableKinds`.
   */
  abstract type: ComparableKind;
  /** The names of all events in the statistics begin with this. */
  abstract eventId: string;

  override getPageName() {
    return PAGE_VENTARO_DUIBI;
  }

  count(eventId: string) {
    this.postEvent(`${this.eventId}.${eventId}`);
  }

  override componentDidMount() {
    super.componentDidMount();
    if (this.props.fromFav) {
      this.showLoading();
      this.loadFavourites();
    }
  }

  /**
   * The type is read inside the arrow function, when loading starts. This field is set up before
   * the subclass assigns its own `type`, so reading it directly here would give undefined.
   */
  private loadFavourites = this.need(
    () => loadFavourites(this.type),
    (favourites) => {
      // Both outcomes take the loading sign away. After a failure the favourites stay as they
      // were, and products can still be chosen.
      this.hideLoading();
      this.setState({favourites} as CompareState & State);
    },
    () => this.hideLoading(),
  );

  /**
   * Takes the complete new list, not an addition to the old one. setState merges, so the
   * favourites and the subclass's own fields stay. The cast is there because TypeScript can't
   * match a partial object with the open type `State`.
   */
  private select = (selection: SelectableProduct[]) => this.setState({selection} as CompareState & State);

  private add = () => {
    const {selection, favourites} = this.state;
    const isFull = selection.length >= MOST;
    // A tap that can't add anything is counted for bank products, but not for funds.
    if (!isFull || this.type === '银行理财') {
      this.count(ID_ADD);
    }
    // A full list doesn't open the picker, so a row has to be deleted before another product can
    // be chosen.
    if (isFull) {
      Toast.show(comparableKinds[this.type].tooMany);
      return;
    }
    // The picker starts from the present selection and gives back the whole list: handed 1, 2 and
    // 3, with 1 unticked and 4 ticked, it calls `confirmSelect` with 2, 3 and 4.
    this.gotoPage('ProductSelectPage', {
      type: this.type,
      didSelectData: selection,
      favData: favourites,
      confirmSelect: this.select,
    });
  };

  /**
   * The row is matched by identity, which works because the product comes from the very array that
   * is filtered. The filter makes a new array, so one that was handed to the picker earlier is not
   * altered.
   */
  private remove(product: SelectableProduct) {
    this.count(ID_DELETE);
    this.select(this.state.selection.filter((one) => one !== product));
  }

  /**
   * False for 0 or 1 products, as a comparison needs a second one.
   */
  canCompare() {
    return this.state.selection.length >= 2;
  }

  /** Drawn to the right of the heading. */
  renderHeadingAction(): ReactNode {
    return null;
  }

  abstract renderButtons(): ReactNode;

  override renderPage() {
    const {selection} = this.state;
    // A fund shows its code behind the name and gets one line for the name. Other kinds show no
    // code, and the name may take two lines.
    const isFund = this.type === '基金';
    return (
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        <View style={styles.card}>
          <View style={styles.head}>
            <Text style={styles.heading}>已选{this.type}</Text>
            <Text style={styles.number}>
              ({selection.length}/{MOST})
            </Text>
            {this.renderHeadingAction()}
          </View>
          {selection.map((product) => (
            <View key={product.code} style={styles.row}>
              <Text style={[styles.text, styles.name]} numberOfLines={isFund ? 1 : 2}>
                {product.name}
              </Text>
              {isFund ? <Text style={styles.text}>({product.code})</Text> : null}
              <View style={styles.rest} />
              <TouchableOpacity
                style={styles.remove}
                accessibilityRole="button"
                accessibilityLabel={`删除${product.name}`}
                onPress={() => this.remove(product)}
              >
                <Image source={Images.clear} />
              </TouchableOpacity>
            </View>
          ))}
          <TouchableOpacity style={styles.add} accessibilityRole="button" onPress={this.add}>
            <Image source={Images.icon_add_product} />
            <Text style={styles.addText}>选择{this.type}</Text>
          </TouchableOpacity>
        </View>
        <View style={styles.buttons}>{this.renderButtons()}</View>
      </ScrollView>
    );
  }
}

type ButtonProps = {text: string; isPlain?: boolean; isEnabled: boolean; onPress: () => void};

/**
 * A plain button stays white when disabled and only its text turns paler, while a filled one keeps
 * its text and pales its background. That is why `faded` is tried only if the button isn't plain,
 * and `fadedText` only if it is.
 */
export const CompareButton = ({text, isPlain, isEnabled, onPress}: ButtonProps) => (
  <TouchableOpacity
    style={[styles.button, isPlain ? styles.plain : !isEnabled && styles.faded]}
    disabled={!isEnabled}
    accessibilityRole="button"
    onPress={onPress}
  >
    <Text style={[styles.buttonText, isPlain && styles.plainText, isPlain && !isEnabled && styles.fadedText]}>
      {text}
    </Text>
  </TouchableOpacity>
);

/**
 * In a row, `name` may shrink and `rest` grows. A long name is cut before it pushes the delete
 * button out, and a short one leaves the free space to `rest`, which keeps the buttons at the
 * right edge.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  content: {padding: 15, gap: 20},
  card: {borderRadius: 5, backgroundColor: Colors.white, boxShadow: '0 1px 8px rgba(38, 38, 38, 0.08)'},
  head: {height: 48, paddingHorizontal: 15, flexDirection: 'row', alignItems: 'center', gap: 4},
  heading: {fontSize: 15, color: Colors.black_24211F},
  number: {fontSize: 13, color: Colors.gray_999999},
  row: {
    minHeight: 48,
    marginLeft: 15,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_E9E9E9,
  },
  text: {fontSize: 15, color: Colors.black_24211F},
  name: {flexShrink: 1, paddingVertical: 6},
  rest: {flexGrow: 1},
  remove: {alignSelf: 'stretch', paddingHorizontal: 15, justifyContent: 'center'},
  add: {
    height: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_E9E9E9,
  },
  addText: {fontSize: 15, color: Colors.blue_1379FF},
  buttons: {flexDirection: 'row', gap: 15},
  button: {
    flex: 1,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: Colors.blue_1379FF,
  },
  faded: {backgroundColor: Colors.blue_99CEF5},
  plain: {backgroundColor: Colors.white},
  buttonText: {fontSize: 16, color: Colors.white},
  plainText: {color: Colors.gray_7E7E7E},
  fadedText: {color: Colors.gray_D5D5D5},
});
