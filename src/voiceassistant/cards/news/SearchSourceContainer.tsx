import {useDispatch} from 'react-redux';
import {jumpToPage} from '../../state/PageJumpReducer';
import type {VADispatch} from '../../state/reducers';
import {isHalfScreen} from '../../state/VAModeUtils';
import {useAnswer} from '../answerContext';
import {SearchMoreButton} from './SearchMoreButton';
import {SearchSourceItem} from './SearchSourceItem';

type Result = {title?: unknown; summary?: unknown; date?: unknown; source?: unknown; url?: unknown};

/** The first that a search has found. The others can be seen until the next question is asked. */
export const SearchSourceContainer = ({results}: {results: Result[]}) => {
  const {bubble} = useAnswer();
  const dispatch = useDispatch<VADispatch>();
  const listData = results.map(({title, summary, ...result}) => ({...result, newsTitle: title, newsContent: summary}));
  const [first] = listData;
  const hasMore = listData.length > 1 && !bubble.extraContent?.deleteMoreView && !bubble.isHistory && !isHalfScreen();
  const openAll = () => dispatch(jumpToPage('SearchSourcePage', [], '', {listData, question: bubble.question}));
  return first ? (
    <SearchSourceItem found={first}>{hasMore ? <SearchMoreButton onPress={openAll} /> : null}</SearchSourceItem>
  ) : null;
};
