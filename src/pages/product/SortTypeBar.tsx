import {Component} from 'react';
import {type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle} from 'react-native';
import {SORT_TYPE_ASC, SORT_TYPE_DES, SortCell, type SortOrder} from '../../commonView/lists/SortCell';
import {Colors} from '../../core/Colors';
import {Text} from '../../tessara/Text';

/** A cell of a sort bar. `typeId` is the server's name for what it sorts by. */
export class SortType {
  constructor(
    public typeId: string,
    public typeName: string,
    public customStyle?: StyleProp<ViewStyle>,
    /** It sorts in two directions. */
    public canSort = false,
    public textColor: string = Colors.black_323232,
    public eventId = '',
    /** It can be tapped, even if it can't change the direction. */
    public canClick = true,
  ) {}
}

type Props = {
  sortTypes: SortType[];
  /** Every cell sorts in two directions. */
  canSort?: boolean;
  /** The cell that is current at first, and its direction. */
  defaultSortType?: string;
  defaultSortBy?: string;
  isFirstLeft?: boolean;
  defaultStyle?: StyleProp<ViewStyle>;
  backgroundColor?: StyleProp<ViewStyle>;
  onSortTypeChanged: (typeId: string, sortBy: string, eventId: string) => void;
};

type State = {typeId?: string; sortBy: string};

/** The headings of a product list, by which it is sorted. */
export class SortTypeBar extends Component<Props, State> {
  override state: State = {typeId: this.props.defaultSortType, sortBy: this.props.defaultSortBy ?? ''};

  private choose({typeId, eventId}: SortType, sortBy: string) {
    this.setState({typeId, sortBy});
    this.props.onSortTypeChanged(typeId, sortBy, eventId);
  }

  override render() {
    const {sortTypes, canSort, defaultStyle, backgroundColor} = this.props;
    return (
      <View style={[styles.bar, defaultStyle, backgroundColor]}>
        {sortTypes.map((cell, index) =>
          canSort || cell.canSort ? this.renderCanSortItem(cell, index) : this.renderCanNotSortItem(cell, index),
        )}
      </View>
    );
  }

  private cellStyle({customStyle}: SortType, index: number) {
    return [styles.cell, index === 0 && this.props.isFirstLeft && styles.left, customStyle];
  }

  private renderCanSortItem(cell: SortType, index: number) {
    const {typeId, sortBy} = this.state;
    const isCurrent = cell.typeId === typeId;
    const turned = sortBy === SORT_TYPE_ASC ? SORT_TYPE_DES : SORT_TYPE_ASC;
    return (
      <SortCell
        key={cell.typeId}
        title={cell.typeName}
        order={isCurrent && sortBy ? (sortBy as SortOrder) : null}
        style={this.cellStyle(cell, index)}
        textStyle={{color: cell.textColor}}
        onPress={() => this.choose(cell, isCurrent ? turned : SORT_TYPE_DES)}
      />
    );
  }

  private renderCanNotSortItem(cell: SortType, index: number) {
    const {typeId, sortBy} = this.state;
    const isCurrent = cell.typeId === typeId;
    return (
      <TouchableOpacity
        key={cell.typeId}
        style={this.cellStyle(cell, index)}
        disabled={!cell.canClick}
        aria-selected={cell.canClick ? isCurrent : undefined}
        onPress={() => this.choose(cell, sortBy)}
      >
        <Text style={[styles.title, isCurrent && styles.current]} numberOfLines={1}>
          {cell.typeName}
        </Text>
        {cell.canClick ? <View style={[styles.line, isCurrent && styles.currentLine]} /> : null}
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  bar: {width: '100%', height: 45, flexDirection: 'row', backgroundColor: Colors.gray_F5F4F9},
  cell: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  left: {justifyContent: 'flex-start'},
  title: {fontSize: 12, color: Colors.black_323232},
  current: {color: Colors.blue_388BCF},
  line: {position: 'absolute', left: 0, right: 0, bottom: 0, height: 2, backgroundColor: Colors.white},
  currentLine: {backgroundColor: Colors.blue_388BCF},
});
