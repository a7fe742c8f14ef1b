import {StyleSheet, View} from 'react-native';
import {TalkView} from '../../cards/TalkView';
import type {SubBubble} from '../../conversation/readAnswer';
import {TYPE_SUB_BUBBLE_PLAIN_TXT} from '../../language/VABubbleTypes';
import {pxToDim} from '../../language/VALayoutUtils';
import {IQUORRA, KEFU, NEWS, SOUNIU, ZHENGU} from '../../language/VASources';
import type {BubbleMessage} from '../../state/BubbleMessageReducer';
import {AnswerFeedbackBar} from './AnswerFeedbackBar';

/** Engines whose answers the user may judge. */
const JUDGED = [ZHENGU, IQUORRA, KEFU, SOUNIU, NEWS];

/** An answer's texts, one below the other. */
export const AnswerBubble = ({bubble}: {bubble: BubbleMessage}) => {
  const {content, source = '', extraContent} = bubble;
  const parts: SubBubble[] = Array.isArray(content) ? content : [];
  const texts = parts.filter((part) => part?.type === TYPE_SUB_BUBBLE_PLAIN_TXT);
  return parts.length > 0 ? (
    <View style={styles.column}>
      {texts.map((part, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a part is its place.
        <TalkView key={i} text={part.content?.content} />
      ))}
      {texts.length === 0 ? <TalkView text="该答案内容暂不支持" /> : null}
      {extraContent?.showFeedBackView && JUDGED.includes(source) ? <AnswerFeedbackBar bubble={bubble} /> : null}
    </View>
  ) : null;
};

const styles = StyleSheet.create({column: {gap: pxToDim(12)}});
