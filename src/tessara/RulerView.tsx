import {Component, memo} from 'react';
import {Animated, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {Glide} from './Glide';
import {createScale} from './rulerScale';
import {Text} from './Text';

type Props = {
  /** The limits of the segments, ascending. */
  boundary: number[];
  /** The step of each segment. */
  steps: number[];
  defaultValue?: number;
  onValueChange?: (value: number) => void;
  hide?: boolean;
  style?: StyleProp<ViewStyle>;
};

const GAP = 8;
/** Marks between two numbers. They are drawn together. */
const TEN = 10;
/** Tens drawn on each side of the value. */
const SIDE = 5;

/** A ruler that is dragged sideways to choose a number. */
export class RulerView extends Component<Props, {ten: number}> {
  private scale = createScale(this.props.boundary, this.props.steps);
  private mark = this.scale.markOf(this.props.defaultValue ?? 0);

  override state = {ten: Math.floor(this.mark / TEN)};

  private glide = new Glide(
    {
      isHorizontal: true,
      range: () => [-this.scale.last * GAP, 0],
      rest: (at, speed) => -this.nearest(at + speed * 300) * GAP,
      onMove: (at) => this.moveTo(this.nearest(at)),
    },
    -this.mark * GAP,
  );

  override componentDidUpdate({defaultValue}: Props) {
    if (defaultValue !== this.props.defaultValue) {
      const mark = this.scale.markOf(this.props.defaultValue ?? 0);
      if (mark !== this.mark) {
        this.mark = mark;
        this.glide.jumpTo(-mark * GAP);
      }
    }
  }

  private nearest(at: number) {
    return Math.max(0, Math.min(this.scale.last, Math.round(-at / GAP)));
  }

  private moveTo(mark: number) {
    if (mark !== this.mark) {
      this.mark = mark;
      this.props.onValueChange?.(this.scale.valueOf(mark));
    }
    const ten = Math.floor(mark / TEN);
    if (ten !== this.state.ten) {
      this.setState({ten});
    }
  }

  override render() {
    const {hide, style} = this.props;
    const first = Math.max(0, this.state.ten - SIDE);
    const last = Math.min(Math.floor(this.scale.last / TEN), this.state.ten + SIDE);
    const tens = Array.from({length: last - first + 1}, (_, i) => first + i);
    return (
      <View
        {...this.glide.handlers}
        {...this.glide.wheelHandlers}
        style={[styles.ruler, style, hide && styles.hidden]}
        accessibilityRole="adjustable"
        accessibilityValue={{text: String(this.scale.valueOf(this.mark))}}
      >
        <Animated.View style={[styles.marks, {transform: [{translateX: this.glide.position}]}]}>
          {tens.map((ten) => (
            <Tens key={ten} ten={ten} marks={Math.min(TEN, this.scale.last - ten * TEN + 1)} scale={this.scale} />
          ))}
        </Animated.View>
        <View style={styles.pointer} />
      </View>
    );
  }
}

const Tens = memo(({ten, marks, scale}: {ten: number; marks: number; scale: ReturnType<typeof createScale>}) => (
  <View style={[styles.tens, {left: ten * TEN * GAP}]}>
    {Array.from({length: marks}, (_, i) => (
      <View key={i} style={[styles.mark, {left: i * GAP}, i % 5 === 0 && styles.five, i === 0 && styles.ten]} />
    ))}
    <Text style={styles.number}>{scale.valueOf(ten * TEN)}</Text>
  </View>
));

const NUMBER_WIDTH = 60;

const styles = StyleSheet.create({
  ruler: {height: 50, overflow: 'hidden', touchAction: 'pan-y', userSelect: 'none'} as object,
  // Hidden, but still drawn: an animated value loses its listeners together with its last view.
  hidden: {display: 'none'},
  // Marks may disappear during a drag, and a phone stops reporting a touch when the view that it began on has gone. So the
  // touch must begin on the ruler itself.
  marks: {position: 'absolute', left: '50%', top: 0, bottom: 0, pointerEvents: 'none'},
  tens: {position: 'absolute', top: 0},
  mark: {position: 'absolute', top: 0, width: 1, height: 8, backgroundColor: '#D6DAE3'},
  five: {height: 12},
  ten: {height: 18, backgroundColor: '#9FA9BA'},
  number: {
    position: 'absolute',
    top: 26,
    left: -NUMBER_WIDTH / 2,
    width: NUMBER_WIDTH,
    textAlign: 'center',
    fontSize: 11,
    color: '#9FA9BA',
  },
  pointer: {
    position: 'absolute',
    left: '50%',
    marginLeft: -0.5,
    top: 0,
    width: 2,
    height: 24,
    borderRadius: 1,
    backgroundColor: '#3377FF',
  },
});
