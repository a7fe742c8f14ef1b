import {Image, StyleSheet, TouchableOpacity} from 'react-native';
import {useDispatch} from 'react-redux';
import {Images} from '../../core/Images';
import {parseStored} from '../../core/StorageUtils';
import {isRecord} from '../../core/texts/json';
import {Text} from '../../tessara/Text';
import {wordsOf} from '../language/texts';
import {ADD_MODAL_HELP_BUBBLE} from '../language/VAActionTypes';
import {loadDataSourceFromServer} from '../services/StrategyProcessor';
import {doShowModalGuide} from '../state/BottomSuggestionReducer';
import type {VADispatch} from '../state/reducers';
import {HostOrder} from './HostOrder';
import {TalkBubble, talkStyles} from './TalkBubble';
import {parse} from './VAHtmlText';
import {VAHtmlView} from './VAHtmlView';

/** The server's word for an order to a host that trades. This app doesn't. */
const HOST_ORDER = '掌易功能跳转';

type Props = {
  /**
   * Either a sentence, which may have links, or a record, mostly as JSON. The record has HTML, an order, or asks for a link to
   * the guide.
   */
  text?: unknown;
  /** The key under which an order keeps what became of it. Without it, orders aren't carried out. */
  stateKey?: string;
};

/** What the assistant says, in its white bubble. */
export const TalkView = ({text: given, stateKey}: Props) => {
  const text = isRecord(given) ? '' : String(given ?? '');
  const record = isRecord(given) ? given : parseStored(text);
  if (!isRecord(record) || Array.isArray(record)) {
    // The JSON text of a record that was cut off must not be shown as a sentence.
    const isBroken = /^\s*\{.*answer/s.test(text);
    const sentence = isBroken ? <Unreadable /> : parse(text, talkStyles.text);
    return sentence && <TalkBubble>{sentence}</TalkBubble>;
  }
  if (record.question_type === ADD_MODAL_HELP_BUBBLE) {
    return (
      <TalkBubble>
        <HelpLink />
      </TalkBubble>
    );
  }
  if (record.question_type === HOST_ORDER) {
    return stateKey ? <HostOrder order={String(record.display_answer ?? '')} stateKey={stateKey} /> : null;
  }
  const answer = wordsOf(record.answer);
  return answer?.trim() ? (
    <TalkBubble>
      <VAHtmlView html={answer} style={talkStyles.text} hasLinks otherwise={<Unreadable />} />
    </TalkBubble>
  ) : null;
};

const Unreadable = () => <Text style={[talkStyles.text, styles.small]}>该答案暂不支持</Text>;

const HelpLink = () => {
  const dispatch = useDispatch<VADispatch>();
  return (
    <TouchableOpacity
      style={styles.help}
      accessibilityRole="button"
      onPress={() => {
        dispatch(loadDataSourceFromServer());
        dispatch(doShowModalGuide());
      }}
    >
      <Image source={Images.reselect_help_icon} />
      <Text style={talkStyles.link}>看看我能做什么</Text>
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  small: {fontSize: 14},
  help: {flexDirection: 'row', alignItems: 'center', gap: 8},
});
