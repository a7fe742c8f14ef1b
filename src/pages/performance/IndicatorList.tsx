import {Component, type ReactNode} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import type {MemberEntry, ReportIndicator} from '../../core/api/performance';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {CommonListView} from '../../tessara/CommonListView';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

type Props = {
  indicators: ReportIndicator[];
  /** The day of the values. When it changes, all indicators are folded again. */
  day?: string;
  /** Drawn above the indicators, and scrolls with them. */
  top?: ReactNode;
  hasArrows?: boolean;
  /** What stands at the right of an indicator, such as its value. */
  renderValue: (indicator: ReportIndicator) => ReactNode;
  /** Whether the value is a button of its own. Otherwise a tap on it unfolds the indicator. */
  canPressValue?: boolean;
  /** Draws a `MemberRow`. */
  renderMember: (member: MemberEntry, indicator: ReportIndicator) => ReactNode;
  /** Whether to draw a grey band below an indicator. */
  hasBand: (indicator: ReportIndicator, isLast: boolean) => boolean;
  /** Shown if there are no indicators. */
  empty?: ReactNode;
};

type State = {unfolded: Set<number>; day?: string};

/** A list of indicators. A tap on one unfolds its members' values. */
export class IndicatorList extends Component<Props, State> {
  override state: State = {unfolded: new Set()};

  static getDerivedStateFromProps({day}: Props, state: State) {
    return day === state.day ? null : {day, unfolded: new Set()};
  }

  private toggle(place: number) {
    this.setState(({unfolded}) => {
      const changed = new Set(unfolded);
      if (!changed.delete(place)) {
        changed.add(place);
      }
      return {unfolded: changed};
    });
  }

  override render() {
    const {indicators, top, hasBand, renderMember, empty} = this.props;
    // A team may have thousands of members: those of a folded indicator aren't in the list at all.
    const sections = indicators.map((indicator, place) => ({
      indicator,
      place,
      data: this.state.unfolded.has(place) ? (indicator.data ?? []) : [],
    }));
    return (
      <CommonListView<MemberEntry>
        data={sections}
        useSectionList
        stickySectionHeadersEnabled
        enableLoadMore={false}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        separatorHeight={0}
        ListHeaderComponent={top}
        ListEmptyComponent={empty}
        renderSectionHeader={({section}) => this.renderHeader(section.indicator, section.place)}
        renderItem={({item, section}) => renderMember(item, section.indicator)}
        renderSectionFooter={({section}) =>
          hasBand(section.indicator, section.place === indicators.length - 1) ? <View style={styles.band} /> : null
        }
      />
    );
  }

  private renderHeader(indicator: ReportIndicator, place: number) {
    const {hasArrows = true, renderValue, canPressValue} = this.props;
    const isUnfolded = this.state.unfolded.has(place);
    return (
      <View style={styles.header}>
        <TouchableOpacity
          style={styles.toggle}
          accessibilityRole="button"
          aria-expanded={isUnfolded}
          onPress={() => this.toggle(place)}
        >
          {hasArrows ? <Image source={Images.arrow_down} style={isUnfolded ? undefined : styles.up} /> : null}
          <IndicatorLabel indicator={indicator} />
          {canPressValue ? null : renderValue(indicator)}
        </TouchableOpacity>
        {canPressValue ? renderValue(indicator) : null}
      </View>
    );
  }
}

export const IndicatorLabel = ({indicator: {name, unit_name, required}}: {indicator: ReportIndicator}) => (
  <View style={styles.label}>
    <Text style={[styles.labelText, styles.indicator]} numberOfLines={2}>
      {name}
    </Text>
    <Text style={[styles.labelText, styles.unit]}>
      {unit_name ? `(${unit_name})` : ''}
      {required ? <Text style={styles.must}> *</Text> : null}
    </Text>
  </View>
);

type MemberRowProps = {name: string; tag?: ReactNode; children: ReactNode};

/** The row of a member below an indicator. `children` are drawn at its right end, such as a value or a button. */
export const MemberRow = ({name, tag, children}: MemberRowProps) => (
  <View style={styles.member}>
    <View style={styles.who}>
      <Text style={styles.name} numberOfLines={1}>
        {name}
      </Text>
      {tag}
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  header: {height: 56, paddingHorizontal: 15, flexDirection: 'row', backgroundColor: Colors.white},
  toggle: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8},
  up: {transform: [{rotate: '180deg'}]},
  // If there isn't enough room, the name is shortened, but never its unit or the star.
  label: {flex: 1, flexDirection: 'row', alignItems: 'center'},
  labelText: {fontSize: 16, color: Colors.black_262626},
  indicator: {flexShrink: 1},
  unit: {flexShrink: 0},
  must: {color: Colors.red_FF3D33},
  member: {
    height: 56,
    marginLeft: 30,
    paddingRight: 15,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_E9E9E9,
  },
  who: {flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 8},
  name: {flexShrink: 1, fontSize: 14, color: Colors.black_262626},
  band: {height: 10, backgroundColor: Colors.gray_F5F5F7},
});
