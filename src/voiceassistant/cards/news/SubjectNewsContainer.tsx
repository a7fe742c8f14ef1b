import {useDispatch} from 'react-redux';
import {recordOf} from '../../../core/texts/json';
import {jumpToPage} from '../../state/PageJumpReducer';
import type {VADispatch} from '../../state/reducers';
import {isHalfScreen} from '../../state/VAModeUtils';
import {useAnswer} from '../answerContext';
import type {News} from './news';
import {SearchMoreButton} from './SearchMoreButton';
import {SearchSourceItem} from './SearchSourceItem';

type Props = {
  first: News;
  /** What the news is about, and how to ask the server for more. */
  description: unknown;
};

/** The first piece of news about a subject. */
export const SubjectNewsContainer = ({first, description}: Props) => {
  const {bubbleId} = useAnswer().bubble;
  const dispatch = useDispatch<VADispatch>();
  const {subject, more} = recordOf(description);
  const openAll = () =>
    dispatch(jumpToPage('SubjectNewsPage', [], '', {question: subject, descriptionData: more.params, bubbleId}));
  return (
    <SearchSourceItem news={first}>
      {more && !isHalfScreen() ? <SearchMoreButton text={more.text} onPress={openAll} /> : null}
    </SearchSourceItem>
  );
};
