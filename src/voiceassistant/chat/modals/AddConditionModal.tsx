/*
 * Shows a sheet of conditions in sections, from which the user builds an addition to a question.
 * Which conditions are selected, and which one is open, is kept in `BottomSuggestionReducer`; the
 * component itself keeps only the measured height of the area. A tap on a `Chip` goes up through
 * `Section` to `tap`, which measures where its options fit and then dispatches the place. The
 * options are drawn over the scrolling sections as a sibling, not inside them. Confirming joins
 * the selected texts, raises them as an event for the input field and then tells the store.
 */
import {useRef, useState} from 'react';
import {Image, Pressable, ScrollView, StyleSheet, View} from 'react-native';
import {useDispatch, useSelector} from 'react-redux';
import {raiseEvent} from '../../../core/events';
import {Images} from '../../../core/Images';
import {findPlace} from '../../../tessara/findPlace';
import {Text} from '../../../tessara/Text';
import {onePx, pxToDim} from '../../language/VALayoutUtils';
import {
  type Condition,
  type ConditionSection,
  doClickItemCondition,
  doClickSectionCondition,
  doConfirmAddCondition,
  doDismissAddCondition,
} from '../../state/addCondition';
import {HIDE_MODAL, PASTE_TO_TEXT_INPUT} from '../../state/chatEvents';
import type {VADispatch, VAState} from '../../state/reducers';
import {ModalContainer} from './ModalContainer';
import {TalvoModalTitle} from './TalvoModalTitle';

const HEIGHT = pxToDim(1060);
/**
 * Both the least height of an option and the measure by which `tap` estimates the room they need,
 * so the two have to change together.
 */
const OPTION = pxToDim(88);
const GAP = pxToDim(2);

/** Conditions that narrow a question. The confirmed ones are put into the input field. */
export const AddConditionModal = () => {
  const dispatch = useDispatch<VADispatch>();
  const {data, config} = useSelector(({BottomSuggestionReducer}: VAState) => BottomSuggestionReducer.addConditionData);
  // Only the first offer is used. Without one, the sheet has no sections.
  const [offer] = data;
  const sections = offer?.sug ?? [];
  const area = useRef<View>(null);
  const [areaHeight, setAreaHeight] = useState(0);
  // The condition whose options are open, found by the section and row in `config`. The conditions
  // of a section are in the first element of its `data`. It is undefined if the indexes point at
  // nothing.
  const opened = sections[config.section]?.data[0]?.[config.row];

  // With `A` as `attach_question` and `B` and `C` selected, the field gets `A;B;C`; without an
  // `attach_question`, `B;C`. If nothing is selected, neither the event nor the dispatch happens.
  const confirm = () => {
    // The empty array takes a condition out of the result, as `flatMap` flattens it away. So does
    // a selected condition without a `msg`.
    const chosen = sections
      .flatMap(({data: [conditions = []]}) => conditions)
      .flatMap(({isSelected, msg}) => (isSelected && msg ? msg : []));
    if (chosen.length > 0) {
      const text = [offer?.attach_question, ...chosen].filter(Boolean).join(';');
      raiseEvent(PASTE_TO_TEXT_INPUT, {type: 'addCondition', text});
      dispatch(doConfirmAddCondition());
    }
  };

  /** Shows the options of a condition below it, or above it if there isn't enough room. They never leave the sheet. */
  const tap = (section: number, row: number, chip: View | null, {query}: Condition) => {
    // Capped at the area's height, since a longer list scrolls within the space it gets.
    const needed = Math.min(areaHeight, OPTION * query.length);
    // Both places are measured at the time of the tap, because scrolling moves the chip. Their
    // difference is the chip's place within the area, which is what the options' `top` refers to.
    findPlace(chip, ({y: top, height}) => {
      findPlace(area.current, ({y: areaTop}) => {
        const below = top - areaTop + height + GAP;
        // In an area 500 high, with 200 needed and a gap of 2, a chip 40 high at 100 has its
        // options at 142. At 350 they would start at 392 and end at 592, so they go above, to 350
        // - 200 - 2 = 148. `Math.max` keeps them from starting above the area.
        const topSpace = below + needed > areaHeight ? Math.max(0, top - areaTop - needed - GAP) : below;
        dispatch(doClickSectionCondition({section, row, topSpace}));
      });
    });
  };

  // Called when a drag starts, as the options lie outside the scroll view and wouldn't move with
  // their chip, and when a touch between the chips ends. The inner view claims the touch for that;
  // a chip is deeper in the tree and gets its own touches first.
  const dismiss = () => dispatch(doDismissAddCondition());

  return (
    <ModalContainer childrenHeight={HEIGHT}>
      <TalvoModalTitle
        middleText="请选择筛选条件"
        leftButton={<Text style={styles.cancel}>取消</Text>}
        leftButtonEnabled
        onLeftBtnClickedCallback={() => raiseEvent(HIDE_MODAL, true)}
        rightButton={<Text style={styles.text}>确认</Text>}
        onCloseCallback={confirm}
      />
      <View ref={area} style={styles.area} onLayout={({nativeEvent: {layout}}) => setAreaHeight(layout.height)}>
        <ScrollView onScrollBeginDrag={dismiss}>
          <View onStartShouldSetResponder={() => true} onResponderRelease={dismiss}>
            {sections.map((section) => (
              <Section key={section.sectionIndex} section={section} onTap={tap} />
            ))}
          </View>
        </ScrollView>
        {config.isShow && opened?.query.length ? (
          <ScrollView style={[styles.options, {top: config.topSpace, maxHeight: areaHeight - config.topSpace}]}>
            {opened.query.map(({msg, isSelected}, i) => (
              <Pressable
                key={i}
                style={[styles.option, i > 0 && styles.line]}
                accessibilityRole="radio"
                aria-checked={isSelected}
                onPress={() => dispatch(doClickItemCondition({index: i}))}
              >
                <Text style={[styles.text, isSelected && styles.chosen]}>{msg}</Text>
                {isSelected ? <Image source={Images.va_tick} style={styles.tick} /> : null}
              </Pressable>
            ))}
          </ScrollView>
        ) : null}
      </View>
    </ModalContainer>
  );
};

/**
 * `onTap` gets the chip's view as well, because `tap` has to measure it.
 */
type SectionProps = {
  section: ConditionSection;
  onTap: (section: number, row: number, chip: View | null, condition: Condition) => void;
};

/**
 * Passes on `sectionIndex` and the row's index. `AddConditionModal` looks up the open condition
 * with such a pair in `sug`, so `sectionIndex` has to match the section's place there.
 */
const Section = ({section: {key, data, sectionIndex}, onTap}: SectionProps) => (
  <View>
    <Text style={styles.heading}>{key}</Text>
    <View style={styles.chips}>
      {data[0]?.map((condition, i) => (
        <Chip key={i} condition={condition} onTap={(chip) => onTap(sectionIndex, i, chip, condition)} />
      ))}
    </View>
  </View>
);

/**
 * A condition with options is a button that opens them and shows the chosen `msg` below its label.
 * One without options acts as a checkbox. The red look follows `isClicked`, while `isSelected`
 * decides about the second text and the accessibility state.
 */
const Chip = ({condition, onTap}: {condition: Condition; onTap: (chip: View | null) => void}) => {
  const {label, msg, isClicked, isSelected, query} = condition;
  const chip = useRef<View>(null);
  return (
    <Pressable
      ref={chip}
      style={[styles.chip, isClicked && styles.red]}
      accessibilityRole={query.length > 0 ? 'button' : 'checkbox'}
      {...(query.length > 0 ? {'aria-expanded': isClicked, 'aria-selected': isSelected} : {'aria-checked': isSelected})}
      onPress={() => onTap(chip.current)}
    >
      <Text style={[styles.text, isClicked && styles.chosen]} numberOfLines={1}>
        {label}
      </Text>
      {query.length > 0 && isSelected ? (
        <Text style={[styles.choice, isClicked && styles.chosen]} numberOfLines={1}>
          {msg}
        </Text>
      ) : null}
    </Pressable>
  );
};

const styles = StyleSheet.create({
  area: {flex: 1, minHeight: 0},
  cancel: {fontSize: pxToDim(28), color: '#999999'},
  text: {fontSize: pxToDim(28), color: '#323232'},
  chosen: {color: '#e93030'},
  heading: {margin: pxToDim(32), marginBottom: pxToDim(24), fontSize: pxToDim(26), color: '#666666'},
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: pxToDim(16), paddingHorizontal: pxToDim(32)},
  chip: {
    width: '31%',
    height: pxToDim(72),
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: pxToDim(16),
    borderRadius: pxToDim(4),
    backgroundColor: '#f5f5f5',
  },
  red: {backgroundColor: 'rgba(233, 48, 48, 0.1)'},
  choice: {fontSize: pxToDim(18), color: '#323232'},
  options: {
    position: 'absolute',
    left: 14,
    right: 14,
    borderRadius: pxToDim(10),
    backgroundColor: '#ffffff',
    boxShadow: '0 0 8px rgba(0, 0, 0, 0.16)',
  },
  option: {minHeight: OPTION, alignItems: 'center', justifyContent: 'center', paddingHorizontal: pxToDim(64)},
  line: {borderTopWidth: onePx, borderTopColor: '#eeeeee'},
  tick: {position: 'absolute', right: pxToDim(32)},
});
