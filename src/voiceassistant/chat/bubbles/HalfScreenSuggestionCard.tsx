/*
 * Lists the questions that the host has set, and a tap asks one as if the user had sent it. The
 * questions are read once, when the card is mounted. A text meant for the host's page is handed
 * over after the card has slid in. When the assistant goes to full screen, the card stays but no
 * longer reacts.
 */
import {useEffect, useState} from 'react';
import {Image, Pressable, StyleSheet, View} from 'react-native';
import {useDispatch} from 'react-redux';
import {hearEvent} from '../../../core/events';
import {Images} from '../../../core/Images';
import {Text} from '../../../tessara/Text';
import {newClientMessage} from '../../conversation/VAQueryService';
import {onePx, pxToDim} from '../../language/VALayoutUtils';
import {halfScreenNotifyBottomText} from '../../services/VAHalfScreenBridge';
import {halfScreenConfig} from '../../services/VAHalfScreenStatus';
import {HALFTOFULLSCREEN} from '../../services/VAHostBridge';
import {doUpdateBubbleListLayoutScrollLock} from '../../state/BubbleMessageReducer';
import type {VADispatch} from '../../state/reducers';
import {isNeedLoadFlowerBubble} from '../../state/VAModeUtils';

/**
 * A longer list begins with this many rows and a button for the rest.
 */
const MOST_ROWS = 5;
/** How long the card takes to slide in. */
const SLIDE_MS = 500;

type Entry = {title?: string; question?: string};

/**
 * The host's questions, for an assistant that covers half of the host's page. If there are several, the last one isn't shown
 * here: it is a text for the host's page.
 */
const readEntries = () => {
  // Anything but an array counts as no questions, and the card is then empty but for its title.
  const entries: Entry[] = Array.isArray(halfScreenConfig.data) ? halfScreenConfig.data : [];
  // The mode decides which field is shown. A missing one becomes an empty text, so the count stays
  // the same.
  const texts = entries.map(({title, question}) =>
    isNeedLoadFlowerBubble() ? (title?.replace('\n', '') ?? '') : (question ?? ''),
  );
  // Four texts give three questions and the fourth for below. A single text is shown as a
  // question, and nothing goes below.
  return texts.length > 1 ? {questions: texts.slice(0, -1), below: texts.at(-1)} : {questions: texts};
};

export const HalfScreenSuggestionCard = () => {
  const dispatch = useDispatch<VADispatch>();
  // The initializer runs once, so later changes of the host's data don't exchange the questions
  // under the user's finger.
  const [{questions, below}] = useState(readEntries);
  // With five questions or fewer the card is whole from the start, and the button for all doesn't
  // appear.
  const [isWhole, setIsWhole] = useState(questions.length <= MOST_ROWS);
  const [isLive, setIsLive] = useState(true);

  useEffect(() => {
    // Waits until the card is in place. An empty or missing text isn't sent.
    const timer = below ? setTimeout(halfScreenNotifyBottomText, SLIDE_MS, below) : undefined;
    // There is no way back: once dead, this card stays so until it is mounted anew.
    const subscription = hearEvent(HALFTOFULLSCREEN, () => setIsLive(false));
    return () => {
      clearTimeout(timer);
      subscription.remove();
    };
  }, [below]);

  const showAll = () => {
    // Without this, the list would scroll away when the card grows.
    dispatch(doUpdateBubbleListLayoutScrollLock(false));
    setIsWhole(true);
  };
  // The index can serve as key because the questions stay fixed and the rest is only added at the
  // end.
  return (
    <View style={styles.card}>
      {halfScreenConfig.title ? <Text style={styles.title}>{halfScreenConfig.title}</Text> : null}
      {(isWhole ? questions : questions.slice(0, MOST_ROWS)).map((question, i) => (
        <Pressable
          key={i}
          style={styles.row}
          accessibilityRole="button"
          disabled={!isLive}
          onPress={() => dispatch(newClientMessage(question))}
        >
          <Text style={styles.question} numberOfLines={1}>
            {question}
          </Text>
          <Image source={Images.gray_arrow_right} />
        </Pressable>
      ))}
      {isWhole ? null : (
        <Pressable style={styles.row} accessibilityRole="button" disabled={!isLive} onPress={showAll}>
          <Text style={[styles.question, styles.all]}>查看全部问句</Text>
        </Pressable>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  card: {
    paddingHorizontal: pxToDim(32),
    borderRadius: pxToDim(20),
    borderTopLeftRadius: 0,
    backgroundColor: '#ffffff',
  },
  title: {paddingVertical: pxToDim(24), fontSize: pxToDim(28), color: '#999999'},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: pxToDim(24),
    borderTopWidth: onePx,
    borderTopColor: '#eeeeee',
  },
  question: {flex: 1, fontSize: pxToDim(30), color: '#323232'},
  all: {textAlign: 'center', color: '#4691ee'},
});
