/*
 * Shows the groups of suggestions from the store as a list in which at most one group is open. A
 * tap on a heading opens its group and shuts the one that was open, or shuts its own. A tap on a
 * chip sends its `click_sug` as a new client message and then raises the event that hides the
 * window. The groups belong to `BottomSuggestionReducer`, while the open position is local state
 * and is lost when the component unmounts.
 */
import {useState} from 'react';
import {Image, Pressable, ScrollView, StyleSheet, View} from 'react-native';
import {useDispatch, useSelector} from 'react-redux';
import {raiseEvent} from '../../../core/events';
import {Images} from '../../../core/Images';
import {Text} from '../../../tessara/Text';
import type {SuggestionEntry, SuggestionItem} from '../../conversation/readAnswer';
import {newClientMessage} from '../../conversation/VAQueryService';
import {onePx, pxToDim} from '../../language/VALayoutUtils';
import {HIDE_MODAL} from '../../state/chatEvents';
import type {VADispatch, VAState} from '../../state/reducers';
import {ModalContainer} from './ModalContainer';
import {TalvoModalTitle} from './TalvoModalTitle';

/**
 * `sug` may be missing: such a group counts as one without chips and still takes its row.
 */
type Group = SuggestionEntry & {sug?: SuggestionItem[]};

/**
 * Both the least height of a group and its share of the sheet's height, so the two change
 * together.
 */
const ROW = pxToDim(88);

/** Conditions by group, of which one is open. */
export const ConditionFilterModal = () => {
  const dispatch = useDispatch<VADispatch>();
  // Only `content` may be missing here. `conditionFilterData` itself has to be an object, as
  // taking a field out of null or undefined throws.
  const {content} = useSelector(
    ({BottomSuggestionReducer}: VAState) => BottomSuggestionReducer.conditionFilterData as {content?: Group[]},
  );
  const groups = Array.isArray(content) ? content : [];
  // A position in `groups`, with -1 for none open. The first group starts open.
  const [open, setOpen] = useState(0);
  const ask = (question: string) => {
    // A suggestion without text to send does nothing, and the window stays open.
    if (question) {
      dispatch(newClientMessage(question));
      raiseEvent(HIDE_MODAL);
    }
  };
  // With three groups this asks for 3 × 88 + 188 = 452, in the units given to `pxToDim`.
  // `ModalContainer` cuts that to 0.8 of the window's height, and the outer `ScrollView` takes up
  // what doesn't fit.
  return (
    <ModalContainer childrenHeight={ROW * groups.length + pxToDim(188)}>
      <TalvoModalTitle middleText="请选择筛选条件" />
      <ScrollView>
        {groups.map(({index = '', sug = []}, i) => (
          <View key={i} style={[styles.group, index.trim() !== '' && styles.titled]}>
            {index.trim() ? (
              <Pressable
                style={styles.title}
                accessibilityRole="button"
                aria-expanded={i === open}
                onPress={() => setOpen(i === open ? -1 : i)}
              >
                <Text style={styles.text} numberOfLines={1}>
                  {index.trim()}
                </Text>
                {i === open ? null : <Image source={Images.arrow_down} />}
              </Pressable>
            ) : null}
            {i === open ? (
              <ScrollView
                horizontal
                showsHorizontalScrollIndicator={false}
                contentContainerStyle={[styles.chips, index.trim() !== '' && styles.underTitle]}
              >
                {sug.map(({click_sug, display_sug}, at) => (
                  <Pressable key={at} style={styles.chip} accessibilityRole="button" onPress={() => ask(click_sug)}>
                    <Text style={styles.option}>{display_sug}</Text>
                  </Pressable>
                ))}
              </ScrollView>
            ) : null}
          </View>
        ))}
      </ScrollView>
    </ModalContainer>
  );
};

/**
 * `group` has a least height, not a fixed one, so that it can grow when the chips appear under the
 * heading.
 */
const styles = StyleSheet.create({
  group: {minHeight: ROW, justifyContent: 'center'},
  titled: {borderBottomWidth: onePx, borderBottomColor: '#eeeeee'},
  title: {height: ROW, flexDirection: 'row', alignItems: 'center', paddingHorizontal: pxToDim(32)},
  text: {flexShrink: 1, flexGrow: 1, fontSize: pxToDim(28), color: '#323232'},
  option: {fontSize: pxToDim(28), color: '#323232'},
  chips: {gap: pxToDim(16), paddingHorizontal: pxToDim(32)},
  underTitle: {paddingBottom: pxToDim(32)},
  chip: {
    height: pxToDim(64),
    justifyContent: 'center',
    paddingHorizontal: pxToDim(24),
    borderRadius: pxToDim(8),
    backgroundColor: '#f5f5f5',
  },
});
