import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {useDispatch} from 'react-redux';
import {parseStored} from '../../core/StorageUtils';
import {isRecord} from '../../core/texts/json';
import {Text} from '../../tessara/Text';
import {ADD_MODAL_HELP_BUBBLE} from '../language/VAActionTypes';
import {pxToDim} from '../language/VALayoutUtils';
import {loadDataSourceFromServer} from '../services/StrategyProcessor';
import {doShowModalGuide} from '../state/BottomSuggestionReducer';
import type {VADispatch} from '../state/reducers';
import {VAHtmlView} from './VAHtmlView';

/** An order to a trading host, which this app isn't. */
const HOST_ORDER = '掌易功能跳转';

/** What the assistant says, in its white bubble: a text, or a record with one. */
export const TalkView = ({text = ''}: {text?: unknown}) => {
  const content = contentOf(String(text ?? ''));
  return content ? <View style={styles.bubble}>{content}</View> : null;
};

const contentOf = (text: string) => {
  const record = parseStored(text);
  if (!isRecord(record)) {
    // A record that was cut off is no text.
    const isBroken = /^\s*[{[].*"answer"/s.test(text);
    return text ? <Text style={styles.text}>{isBroken ? '该答案暂不支持' : text}</Text> : null;
  }
  if (record.question_type === ADD_MODAL_HELP_BUBBLE) {
    return <HelpLink />;
  }
  return record.answer && record.question_type !== HOST_ORDER ? (
    <VAHtmlView html={String(record.answer)} style={styles.text} />
  ) : null;
};

const HelpLink = () => {
  const dispatch = useDispatch<VADispatch>();
  return (
    <TouchableOpacity
      accessibilityRole="button"
      onPress={() => {
        dispatch(loadDataSourceFromServer());
        dispatch(doShowModalGuide());
      }}
    >
      <Text style={[styles.text, styles.link]}>看看我能做什么</Text>
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  bubble: {
    alignSelf: 'flex-start',
    maxWidth: pxToDim(560),
    paddingHorizontal: pxToDim(32),
    paddingVertical: pxToDim(21),
    borderRadius: pxToDim(20),
    borderTopLeftRadius: 0,
    backgroundColor: '#ffffff',
  },
  text: {fontSize: pxToDim(32), lineHeight: pxToDim(48), color: '#323232'},
  link: {color: '#4691ee'},
});
