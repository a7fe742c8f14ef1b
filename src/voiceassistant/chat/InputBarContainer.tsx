import {useSelector} from 'react-redux';
import {NOTE_SHOW_ALL_BOTTOM_BAR, NOTE_SHOW_INPUTBAR_ONLY} from '../language/VAActionTypes';
import type {VAState} from '../state/reducers';
import {InputBar} from './InputBar';
import {TopicInput} from './TopicInput';

/** The chat's end, as its last answer wants it: nothing before the first one. */
export const InputBarContainer = () => {
  const showType = useSelector(({BottomComponentReducer}: VAState) => BottomComponentReducer.showType);
  if (showType === NOTE_SHOW_INPUTBAR_ONLY) {
    return <TopicInput />;
  }
  return showType === NOTE_SHOW_ALL_BOTTOM_BAR ? <InputBar /> : null;
};
