import {createContext, useContext} from 'react';
import {LayoutAnimation} from 'react-native';
import {useDispatch} from 'react-redux';
import {isSameId} from '../../core/ids';
import {recordOf} from '../../core/texts/json';
import {TYPE_BUBBLE_MESSAGE_FLOWER} from '../language/VABubbleTypes';
import {
  type BubbleMessage,
  doUpdateBubbleListLayoutScrollLock,
  doUpdateFlowerMessageExtraContent,
} from '../state/BubbleMessageReducer';
import type {Do, VADispatch} from '../state/reducers';

/** What all cards of one answer know. */
type AnswerInfo = {
  bubble: BubbleMessage;
  /** Where the whole answer stands on the web. */
  moreUrl: string;
  /** The company or fund that the answer is about, by its code in the quotes. */
  stockCode: string;
  hqmarketcode: string;
};

export const AnswerContext = createContext<AnswerInfo>({
  bubble: {bubbleId: '', bubbleType: TYPE_BUBBLE_MESSAGE_FLOWER},
  moreUrl: '',
  stockCode: '',
  hqmarketcode: '',
});

export const useAnswer = () => useContext(AnswerContext);

/**
 * What every card gets: its record, and its place in the answer. Under this place it keeps what the user did to it, such as
 * unfolding a row.
 */
export type CardProps = {card: AnswerCard; place: string; isLast?: boolean};

/** A card as the query service sends it. What its `data` holds depends on the kind. */
export type AnswerCard = {
  show_type?: string;
  title?: string;
  config?: any;
  data?: any;
  analyze_data?: any;
};

/** Changes what a card keeps. The record is read again here, as another row may have changed it since the card was drawn. */
const keepInBubble =
  ({bubbleId, bubbleType}: BubbleMessage, key: string, member: string | undefined, change: object): Do =>
  (dispatch, getState) => {
    const bubble = getState().BubbleMessageReducer.messageList.find((one) => isSameId(one.bubbleId, bubbleId));
    const kept = recordOf(bubble?.extraContent?.[key]);
    const next = member ? {[member]: {...recordOf(kept[member]), ...change}} : change;
    dispatch(doUpdateFlowerMessageExtraContent(bubbleId, bubbleType, key, next));
  };

/**
 * Like `useState`, for what a card keeps in its bubble under `key`. It's still there when the list mounts the bubble again, and
 * when the chat is restored on another day. With `member`, a card keeps several records under its key, one for each row.
 */
export const useKept = <Kept extends object>(key: string, member?: string) => {
  const {bubble} = useAnswer();
  const dispatch = useDispatch<VADispatch>();
  const all = recordOf(bubble.extraContent?.[key]);
  const kept = recordOf(member ? all[member] : all) as Partial<Kept>;
  const keep = (change: Partial<Kept>) => dispatch(keepInBubble(bubble, key, member, change));
  return [kept, keep] as const;
};

/** For a change that makes a card higher or lower: animates it, and keeps the chat from scrolling to its end. */
export const useReshape = () => {
  const dispatch = useDispatch<VADispatch>();
  return (change: () => void) => {
    LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    dispatch(doUpdateBubbleListLayoutScrollLock(false));
    change();
  };
};
