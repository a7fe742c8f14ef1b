import {useSelector} from 'react-redux';
import {NOTE_SHOW_ALL_BOTTOM_BAR, NOTE_SHOW_INPUTBAR_ONLY, NOTE_SHOW_INPUTBARTOP_ONLY} from '../language/VAActionTypes';
import type {VAState} from '../state/reducers';
import {InputBar} from './InputBar';
import {InputBarTop} from './InputBarTop';
import {TopicInput} from './TopicInput';

/** The bottom of the chat, as the last answer wants it. It is empty until the chat has begun. */
export const InputBarContainer = () => {
  const showType = useSelector(({BottomComponentReducer}: VAState) => BottomComponentReducer.showType);
  switch (showType) {
    case NOTE_SHOW_INPUTBAR_ONLY:
      return <TopicInput />;
    case NOTE_SHOW_INPUTBARTOP_ONLY:
      return <InputBarTop isAlone />;
    case NOTE_SHOW_ALL_BOTTOM_BAR:
      return <InputBar above={<InputBarTop />} />;
    default:
      return null;
  }
};
