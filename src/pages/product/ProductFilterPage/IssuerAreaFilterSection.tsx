/*
 * Lets the areas of issuers be turned on and off, each by its own chip. The areas themselves are a
 * fixed list, and the map of choices belongs to the owner: a tap passes a changed map to
 * `onChange`.
 */
import {StyleSheet} from 'react-native';
import {TickChip} from '../../../commonView/labels/TickChip';
import {Colors} from '../../../core/Colors';
import {FROM_TOP_TO_BOTTOM, LinearGradientView} from '../../../tessara/LinearGradientView';
import {adjustScale} from '../../../tessara/ScreenMetrics';
import {type Choices, turnOver} from '../choices';
import {FilterSection} from './FilterSection';
import {issuerAreas} from './getFilterPageConfig';

type Props = {areas: Choices; onChange: (areas: Choices) => void};

export const IssuerAreaFilterSection = ({areas, onChange}: Props) => (
  <FilterSection title="发行地区" chipsStyle={styles.chips}>
    {issuerAreas.map(({areaId, areaName}) => {
      // An area without an entry in the map counts as not chosen.
      const isChosen = areas.get(areaId) ?? false;
      return (
        <LinearGradientView
          key={areaId}
          startColor={isChosen ? Colors.white : Colors.gray_F4F4F4}
          endColor={isChosen ? Colors.white : Colors.gray_FCFCFC}
          gradientDirection={FROM_TOP_TO_BOTTOM}
          style={styles.area}
        >
          <TickChip
            text={areaName}
            isChosen={isChosen}
            style={styles.area}
            onPress={() => onChange(turnOver(areas, areaId))}
          />
        </LinearGradientView>
      );
    })}
  </FilterSection>
);

/**
 * The gradient and the chip on it share `area`, so they cover the same box. At a scale of 1, five
 * chips and four gaps take 5 × 60 + 4 × 11.25 = 345.
 */
const styles = StyleSheet.create({
  chips: {columnGap: 11.25 * adjustScale, rowGap: 10},
  area: {width: 60 * adjustScale, height: 30, borderRadius: 4},
});
