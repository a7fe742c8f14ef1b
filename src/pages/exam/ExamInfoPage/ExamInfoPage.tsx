import type {PageProps} from '../../../core/PageView';
import {MODEL_XUNLIAN, type PracticeParams} from '../examModes';
import {PracticePage} from './PracticePage';
import {TrainingPage} from './TrainingPage';

/**
 * Practice. A training goes on for as long as the user likes. Everything else has a fixed number of questions and is handed in.
 */
export const ExamInfoPage = (props: PageProps<PracticeParams>) => {
  const Page = props.route?.params?.modelType === MODEL_XUNLIAN ? TrainingPage : PracticePage;
  return <Page {...props} />;
};
