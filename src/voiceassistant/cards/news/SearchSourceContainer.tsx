/*
 * Draws the first result and decides whether a button stands below it. The button dispatches a
 * jump to SearchSourcePage with the question and the whole list, the first result included.
 */
import {useDispatch} from 'react-redux';
import {jumpToPage} from '../../state/PageJumpReducer';
import type {VADispatch} from '../../state/reducers';
import {isHalfScreen} from '../../state/VAModeUtils';
import {useAnswer} from '../answerContext';
import type {News} from './news';
import {SearchMoreButton} from './SearchMoreButton';
import {SearchSourceItem} from './SearchSourceItem';

/** The first result of a search. A button opens the others, until the user asks the next question. */
export const SearchSourceContainer = ({first, results}: {first: News; results: News[]}) => {
  const {question, isHistory, extraContent} = useAnswer().bubble;
  const dispatch = useDispatch<VADispatch>();
  // A single result is already in view, so it needs no button.
  const hasMore = results.length > 1 && !extraContent?.deleteMoreView && !isHistory && !isHalfScreen();
  const openAll = () => {
    // Title and summary are renamed for the page, while date, source and url keep their names.
    const listData = results.map(({title, summary, ...news}) => ({newsTitle: title, newsContent: summary, ...news}));
    dispatch(jumpToPage('SearchSourcePage', [], '', {listData, question}));
  };
  return <SearchSourceItem news={first}>{hasMore ? <SearchMoreButton onPress={openAll} /> : null}</SearchSourceItem>;
};
