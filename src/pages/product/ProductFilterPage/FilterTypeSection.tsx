/*
 * Shows one group of filter options as chips and folds a long group to its first nine. The owner
 * holds the choices, a map from an option's id to whether it is chosen. A press sends the group
 * and the current map through `pressOption`, and the result goes up through `onChange`. Only the
 * folding is kept here, and the arrow turns with it.
 */
import {useEffect, useState} from 'react';
import {Animated, Easing, Pressable, StyleSheet} from 'react-native';
import {TickChip} from '../../../commonView/labels/TickChip';
import {postEvent} from '../../../core/api/statistics';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {type FilterType, SubFilterType} from '../../../core/products/FilterType';
import {adjustScale} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import type {Choices} from '../choices';
import {FilterSection} from './FilterSection';
import {pressOption, SELECT_ALL_TYPE_ID, SELECT_ALL_TYPE_VALUE} from './filterChoices';

const COLLAPSED_COUNT = 9;

type Props = {
  group: FilterType<SubFilterType>;
  choices: Choices;
  pageId: string;
  onChange: (choices: Choices) => void;
};

export const FilterTypeSection = ({group, choices, pageId, onChange}: Props) => {
  // The option for all is not part of the group's own list, but is put in front of it here. It
  // therefore has index 0 in the statistics and moves the others up by one.
  const options = group.hasSelectAllType
    ? [new SubFilterType(SELECT_ALL_TYPE_ID, SELECT_ALL_TYPE_VALUE), ...group.subFilterTypes]
    : group.subFilterTypes;
  // The added option counts too: nine subtypes and the option for all make ten, so the group can
  // be folded. Exactly nine options get no expander.
  const isLong = options.length > COLLAPSED_COUNT;
  // A long group opens expanded if one of its later options is chosen.
  const [isExpanded, setExpanded] = useState(() =>
    options.slice(COLLAPSED_COUNT).some(({subFilterTypeId}) => choices.get(subFilterTypeId)),
  );

  // Folding cuts the list at its end only, so an option has the same index whether the group is
  // folded or not.
  const press = (id: string, index: number) => {
    postEvent(group.eventId, pageId, {index});
    onChange(pressOption(group, choices, id));
  };

  return (
    <FilterSection
      title={group.filterTypeValue}
      control={isLong ? <Expander isExpanded={isExpanded} onPress={() => setExpanded(!isExpanded)} /> : null}
    >
      {options
        .slice(0, isExpanded ? undefined : COLLAPSED_COUNT)
        .map(({subFilterTypeId, subFilterTypeValue}, index) => (
          <TickChip
            key={subFilterTypeId}
            text={subFilterTypeValue}
            isChosen={choices.get(subFilterTypeId) ?? false}
            onPress={() => press(subFilterTypeId, index)}
          />
        ))}
    </FilterSection>
  );
};

const Expander = ({isExpanded, onPress}: {isExpanded: boolean; onPress: () => void}) => {
  // Made once and kept between renders. It starts at 1 if the group opens expanded, so the arrow
  // points the right way at once and doesn't turn on first showing.
  const [turn] = useState(() => new Animated.Value(Number(isExpanded)));

  // Moves the value to 1 on expanding and to 0 on folding. A second tap within the 100 ms turns
  // the arrow back from the angle it has reached.
  useEffect(() => {
    Animated.timing(turn, {
      toValue: Number(isExpanded),
      duration: 100,
      easing: Easing.inOut(Easing.ease),
      useNativeDriver: true,
    }).start();
  }, [turn, isExpanded]);

  // Halfway, at 0.5, the arrow stands at 90 degrees.
  const rotate = turn.interpolate({inputRange: [0, 1], outputRange: ['0deg', '180deg']});
  return (
    <Pressable style={styles.expander} onPress={onPress} accessibilityRole="button" aria-expanded={isExpanded}>
      <Text style={styles.all}>全部</Text>
      <Animated.Image source={Images.arrow_down} style={{transform: [{rotate}]}} />
    </Pressable>
  );
};

const styles = StyleSheet.create({
  expander: {height: 48, paddingHorizontal: 15 * adjustScale, flexDirection: 'row', alignItems: 'center'},
  all: {marginRight: 4, fontSize: 13, color: Colors.black_666666},
});
