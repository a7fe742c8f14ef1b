import {Component} from 'react';
import {
  Animated,
  Easing,
  Image,
  Pressable,
  type PressableProps,
  StyleSheet,
  TouchableOpacity,
  useWindowDimensions,
} from 'react-native';
import type {BankProduct} from '../../../core/api/products';
import {postEvent} from '../../../core/api/statistics';
import {Colors} from '../../../core/Colors';
import {MSG_CONTRASTITEMHIDE, MSG_PRODUCTCONTRAST} from '../../../core/EventNames';
import {hearEvent, raiseEvent} from '../../../core/events';
import {Images} from '../../../core/Images';
import {
  addContrastData,
  filterSignCode,
  ifExistenceData,
  removeContrastData,
} from '../../../core/products/ProductContrastData';
import {ID_DELETE, ID_SELECT, PAGE_VENTARO_CHANPIN_LICAI} from '../../../core/StatIds';
import {Text} from '../../../tessara/Text';

type Props = {product: BankProduct; onClosed: () => void};

/** Slides over a bank product's row, and puts the product into the comparison basket or takes it out. One is open at a time. */
export class ContrastOverlay extends Component<Props, {isClosing: boolean}> {
  override state = {isClosing: false};

  /** How much of the row the overlay covers, from 0 to 1. */
  private share = new Animated.Value(0);
  private removers: (() => void)[] = [];

  override componentDidMount() {
    raiseEvent(MSG_CONTRASTITEMHIDE);
    const listeners = [
      hearEvent(MSG_CONTRASTITEMHIDE, () => this.close()),
      hearEvent(MSG_PRODUCTCONTRAST, ({code}) => {
        if (filterSignCode(code) === filterSignCode(this.props.product.code)) {
          this.forceUpdate();
        }
      }),
    ];
    this.removers = listeners.map((listener) => () => listener.remove());
    this.slideTo(1);
  }

  override componentWillUnmount() {
    for (const remove of this.removers) {
      remove();
    }
    this.share.stopAnimation();
  }

  private slideTo(toValue: number, done?: () => void) {
    Animated.timing(this.share, {toValue, duration: 111, easing: Easing.linear, useNativeDriver: false}).start(
      ({finished}) => finished && done?.(),
    );
  }

  private close() {
    if (!this.state.isClosing) {
      this.setState({isClosing: true});
      this.slideTo(0, this.props.onClosed);
    }
  }

  private choose(isInBasket: boolean) {
    const {product} = this.props;
    if (isInBasket) {
      postEvent(ID_DELETE, PAGE_VENTARO_CHANPIN_LICAI);
      removeContrastData(product, true);
    } else {
      postEvent(ID_SELECT, PAGE_VENTARO_CHANPIN_LICAI);
      addContrastData(product, true);
    }
    this.close();
  }

  override render() {
    const isInBasket = ifExistenceData(this.props.product);
    const width = this.share.interpolate({inputRange: [0, 1], outputRange: ['0%', '100%']});
    return (
      <Animated.View style={[styles.overlay, {width}]} pointerEvents={this.state.isClosing ? 'none' : 'auto'}>
        <Ground accessibilityLabel="关闭" onPress={() => this.close()}>
          <TouchableOpacity style={styles.button} accessibilityRole="button" onPress={() => this.choose(isInBasket)}>
            <Image source={isInBasket ? Images.cancelContrast : Images.addContrast} style={styles.picture} />
            <Text style={styles.text}>{isInBasket ? '取消对比' : '添加产品对比'}</Text>
          </TouchableOpacity>
        </Ground>
      </Animated.View>
    );
  }
}

/** As wide as the row from the start, so that the button on it doesn't move while the overlay slides in. */
const Ground = (props: PressableProps) => {
  const {width} = useWindowDimensions();
  return <Pressable {...props} style={[styles.ground, {width}]} />;
};

const styles = StyleSheet.create({
  overlay: {position: 'absolute', left: 0, top: 0, bottom: 0, overflow: 'hidden'},
  ground: {
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.black_000000AA,
  },
  button: {width: 100, height: 60, alignItems: 'center', justifyContent: 'center', gap: 6},
  picture: {width: 28, height: 28},
  text: {fontSize: 12, color: Colors.white},
});
