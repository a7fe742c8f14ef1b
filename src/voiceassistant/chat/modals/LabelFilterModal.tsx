/*
 * Spreads the suggestions in the store over tabs, one for each group, and sends the one that is
 * tapped. The `data` prop only chooses the tab to start with. Along with the text, a message can
 * carry tracking data: the type of the tapped suggestion and a list built from all the groups
 * shown. After the message is dispatched, the event that hides the window is raised.
 */
import {Pressable, ScrollView, StyleSheet, useWindowDimensions} from 'react-native';
import {useDispatch, useSelector} from 'react-redux';
import {TabbedPager} from '../../../commonView/bars/TabbedPager';
import {raiseEvent} from '../../../core/events';
import {adjustScale} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import type {SuggestionItem} from '../../conversation/readAnswer';
import type {LabelGroup} from '../../conversation/SuggestionDataProcessor';
import {newClientMessage} from '../../conversation/VAQueryService';
import {getTrackList} from '../../language/records';
import {mostWidthOf} from '../../language/texts';
import {pxToDim} from '../../language/VALayoutUtils';
import {HIDE_MODAL} from '../../state/chatEvents';
import type {VADispatch, VAState} from '../../state/reducers';
import {ModalContainer} from './ModalContainer';
import {TalvoModalTitle} from './TalvoModalTitle';

/** This label opens a web page, so its group isn't shown here. */
const BACK_TEST = '回测一下';
const ACTIVE = '#e93030';
/**
 * Titles are measured at this size, so the tab width below suits only a bar that draws them at the
 * same size.
 */
const TITLE = 16 * adjustScale;

/** What the last answer can be followed by, group by group. It opens at the group whose label was tapped. */
export const LabelFilterModal = ({data: label}: {data?: string}) => {
  const {width, height} = useWindowDimensions();
  const dispatch = useDispatch<VADispatch>();
  // The filter runs outside the selector on purpose. Inside, it would return a new array each
  // time, and the component would render again after every change in the store. Groups without a
  // name are dropped too, as their tab would have no title.
  const groups = useSelector(
    ({BottomSuggestionReducer}: VAState) => BottomSuggestionReducer.labelFilterData as LabelGroup[],
  ).filter(({index}) => index && index !== BACK_TEST);
  const titles = groups.map(({index}) => index);
  // All tabs get the width of the widest title plus some room. Without groups the result is
  // -Infinity, but then the pager that uses it isn't drawn.
  const tab = Math.max(...titles.map((title) => mostWidthOf(title, TITLE))) + pxToDim(32);
  // Goes through the suggestions of all the groups shown, not just the open tab, and hands the
  // list from one call to the next.
  const trackList = groups
    .flatMap(({sug}) => sug)
    .reduce<string | null | undefined>((list, {content_type}) => getTrackList(content_type, list), '');

  // A suggestion without a `content_type` is sent without tracking data.
  const ask = ({click_sug, content_type}: SuggestionItem) => {
    dispatch(newClientMessage(click_sug, {track: content_type ? {trackId: content_type, trackList} : undefined}));
    raiseEvent(HIDE_MODAL);
  };
  // For the titles A and B, the label " B " is trimmed and opens page 1. A missing or unknown
  // label gives -1, which `Math.max` turns into page 0, and of two equal titles the last wins. As
  // for the tabs, five of 100 on a window of 400 need 500 and get a fixed width; three fit, and
  // the bar decides.
  return (
    <ModalContainer childrenHeight={height / 2}>
      <TalvoModalTitle middleText="请选择标签" />
      {groups.length > 0 ? (
        <TabbedPager
          titles={titles}
          initialPage={Math.max(0, titles.lastIndexOf(label?.trim() ?? ''))}
          style={styles.pages}
          bar={{
            selLineColor: ACTIVE,
            selectTextColor: ACTIVE,
            // If the names don't fit side by side, the bar can be scrolled.
            itemWidth: tab * titles.length > width ? tab : undefined,
          }}
        >
          {groups.map(({sug}, i) => (
            <ScrollView key={i} style={styles.page} contentContainerStyle={styles.chips}>
              {sug.map((item, at) => (
                <Pressable key={at} style={styles.chip} accessibilityRole="button" onPress={() => ask(item)}>
                  <Text style={styles.text}>{item.display_sug}</Text>
                </Pressable>
              ))}
            </ScrollView>
          ))}
        </TabbedPager>
      ) : null}
    </ModalContainer>
  );
};

/**
 * `chips` wraps, so a group takes as many lines as it needs and its page scrolls.
 */
const styles = StyleSheet.create({
  pages: {flex: 1},
  page: {backgroundColor: '#ffffff'},
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: pxToDim(16), padding: pxToDim(32)},
  chip: {
    paddingHorizontal: pxToDim(24),
    paddingVertical: pxToDim(18),
    borderRadius: pxToDim(8),
    backgroundColor: '#f5f5f5',
  },
  text: {fontSize: pxToDim(24), color: '#323232'},
});
