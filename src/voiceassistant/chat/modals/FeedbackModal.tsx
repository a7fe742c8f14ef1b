/*
 * Collects the reason why an answer didn't satisfy and closes the matter for that answer. A listed
 * reason is sent as a feedback request, while the last row opens a web page instead. Both ways
 * then go through `settle`, which hides the window and dispatches `doThank`. Closing the window
 * without a choice leads to `doThank` too, by way of `modelClose`. `bubbleId` ties it all
 * together: it names the message to update and gives the question's id.
 */
import {Image, Pressable, StyleSheet} from 'react-native';
import {useDispatch} from 'react-redux';
import {Images} from '../../../core/Images';
import type {Id} from '../../../core/ids';
import {buildGetUrl} from '../../../core/texts/buildGetUrl';
import {Text} from '../../../tessara/Text';
import {sendFeedbackRequest, type Verdict} from '../../conversation/feedback';
import {getQuestionIdfromBubbleId} from '../../conversation/questionIds';
import {TYPE_BUBBLE_MESSAGE_FLOWER} from '../../language/VABubbleTypes';
import {onePx, pxToDim} from '../../language/VALayoutUtils';
import {FEEDBACK_URL} from '../../language/VAUrls';
import {jumpBrowser} from '../../services/VAHostBridge';
import {doHideModal} from '../../state/BottomSuggestionReducer';
import {doAddTip, doUpdateFlowerMessageExtraContent} from '../../state/BubbleMessageReducer';
import type {Do, VADispatch} from '../../state/reducers';
import {ModalContainer} from './ModalContainer';
import {TalvoModalTitle} from './TalvoModalTitle';

/**
 * The verdicts are not numbered in the order of the rows, so they can't be worked out from the
 * position. Each one also serves as the React key and must be unique.
 */
const REASONS: {text: string; verdict: Verdict}[] = [
  {text: '答非所问', verdict: 'notSatisfied_2'},
  {text: '答案不够准确', verdict: 'notSatisfied_1'},
  {text: '答案不够详细', verdict: 'notSatisfied_3'},
];
/**
 * The title bar of 88 and four rows of 96, three reasons and the one for writing: 88 + 4 × 96 =
 * 472. Another reason needs 96 more.
 */
const HEIGHT = pxToDim(472);

/** Thanks the user, with or without a reason, and doesn't ask about the answer again. */
const doThank =
  (bubbleId: Id): Do =>
  (dispatch) => {
    // It may not be the newest answer any more, so it is named by its id.
    dispatch(doUpdateFlowerMessageExtraContent(bubbleId, TYPE_BUBBLE_MESSAGE_FLOWER, 'showFeedBackView', false));
    dispatch(doAddTip('感谢反馈，投资助理会努力让你满意！'));
  };

/** Asks why an answer was of no use. */
export const FeedbackModal = ({data: {bubbleId, source}}: {data: {bubbleId: Id; source: string}}) => {
  const dispatch = useDispatch<VADispatch>();
  const questionId = getQuestionIdfromBubbleId(bubbleId);
  // Hides the window through the store, and not by the `HIDE_MODAL` event that the title bar
  // raises.
  const settle = () => {
    dispatch(doHideModal());
    dispatch(doThank(bubbleId));
  };
  // Nothing here waits for the request, so the thanks don't depend on its result.
  const explain = (verdict: Verdict) => {
    sendFeedbackRequest(questionId, source, verdict);
    settle();
  };
  // No verdict is sent this way. The page gets the question's id as a parameter, which links what
  // the user writes to the answer.
  const write = () => {
    const params = {source: 'qrk_mobile_yuyinzhushou', type: 'quality_feedback', questionId};
    jumpBrowser(buildGetUrl(FEEDBACK_URL, params));
    settle();
  };
  // Someone who closes the window without a choice is thanked as well, but no request goes out.
  return (
    <ModalContainer childrenHeight={HEIGHT} modelClose={() => dispatch(doThank(bubbleId))}>
      <TalvoModalTitle middleText="你觉得不满意的原因是什么呢" textStyle={styles.title} />
      {REASONS.map(({text, verdict}) => (
        <Pressable key={verdict} style={styles.row} accessibilityRole="button" onPress={() => explain(verdict)}>
          <Text style={styles.text}>{text}</Text>
        </Pressable>
      ))}
      <Pressable style={[styles.row, styles.last]} accessibilityRole="button" onPress={write}>
        <Image source={Images.feedback} style={styles.icon} />
        <Text style={styles.text}>我要提意见</Text>
      </Pressable>
    </ModalContainer>
  );
};

/**
 * `last` has to follow `row` in the style array, because it takes away the line that `row` sets.
 */
const styles = StyleSheet.create({
  title: {fontSize: pxToDim(28), color: '#999999'},
  row: {
    height: pxToDim(96),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: pxToDim(12),
    marginHorizontal: pxToDim(32),
    borderBottomWidth: onePx,
    borderBottomColor: '#eeeeee',
  },
  last: {borderBottomWidth: 0},
  icon: {width: pxToDim(36), height: pxToDim(36)},
  text: {fontSize: pxToDim(32), color: '#323232'},
});
