/*
 * Lists the possible meanings of a question, one to a row, from the `data` prop and not from the
 * store. A row shows `display_sug`, but a tap sends `click_sug` as a new client message. The event
 * that hides the window follows the message.
 */
import {Image, Pressable, ScrollView, StyleSheet} from 'react-native';
import {useDispatch} from 'react-redux';
import {raiseEvent} from '../../../core/events';
import {Images} from '../../../core/Images';
import {Text} from '../../../tessara/Text';
import type {SuggestionItem} from '../../conversation/readAnswer';
import {newClientMessage} from '../../conversation/VAQueryService';
import {onePx, pxToDim} from '../../language/VALayoutUtils';
import {HIDE_MODAL} from '../../state/chatEvents';
import type {VADispatch} from '../../state/reducers';
import {ModalContainer} from './ModalContainer';
import {TalvoModalTitle} from './TalvoModalTitle';

const ROW = pxToDim(88);

/** A question can mean several things: the user says which. */
export const DisambiguationModal = ({data}: {data?: {content?: {sug?: SuggestionItem[]}[]}}) => {
  const dispatch = useDispatch<VADispatch>();
  // Only the first group counts. If `content` is missing, empty or no array, `first` is undefined,
  // `choices` is empty and the sheet shows just its title.
  const [first] = Array.isArray(data?.content) ? data.content : [];
  const choices = Array.isArray(first?.sug) ? first.sug : [];
  const ask = (question: string) => {
    // A choice without text to send leaves the window open.
    if (question) {
      dispatch(newClientMessage(question));
      raiseEvent(HIDE_MODAL);
    }
  };
  // The extra row is for the title bar, which is 88 high as well: four choices give 5 × 88 = 440.
  // With no opacity, the shade doesn't darken the chat behind the sheet.
  return (
    <ModalContainer childrenHeight={ROW * (choices.length + 1)} backdropOpacity={0}>
      <TalvoModalTitle middleText="请选择筛选条件" />
      <ScrollView>
        {choices.map(({click_sug, display_sug}, i) => (
          <Pressable key={i} style={styles.row} accessibilityRole="button" onPress={() => ask(click_sug)}>
            <Text style={styles.text} numberOfLines={1}>
              {display_sug}
            </Text>
            <Image source={Images.gray_arrow_right} />
          </Pressable>
        ))}
      </ScrollView>
    </ModalContainer>
  );
};

/**
 * The height of `row` has to stay `ROW`, since the sheet's height is counted in it.
 */
const styles = StyleSheet.create({
  row: {
    height: ROW,
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: pxToDim(32),
    borderBottomWidth: onePx,
    borderBottomColor: '#eeeeee',
  },
  text: {flex: 1, fontSize: pxToDim(28), color: '#323232'},
});
