import {screens} from '../../core/screens';
import {MODEL_CUOTIJI, MODEL_XUNLIAN, TYPE_END} from './examModes';

export const examRoutes = screens({
  BankEaxmStartPage: () => import('./BankEaxmStartPage'),
  BankExamCompletePage: () => import('./BankExamCompletePage'),
  BankExamInfoPage: {
    load: () => import('./BankExamInfoPage'),
    fromOutside: [],
    openOnceFor: ({param}) => [param?.paper_id],
  },
  ExamDatePage: () => import('./ExamDatePage/ExamDatePage'),
  ExamInfoPage: {
    load: () => import('./ExamInfoPage/ExamInfoPage'),
    fromOutside: [],
    // A finished paper can only be read, and a training has no paper: neither needs protection. The wrong questions of a paper are
    // saved apart from the paper itself, so both may be open.
    openOnceFor: ({modelType, type, param}) =>
      type === TYPE_END || modelType === MODEL_XUNLIAN
        ? []
        : [param?.exam_paper_id, modelType === MODEL_CUOTIJI ? 'wrong' : 'all'],
  },
  ExamMainPage: () => import('./ExamMainPage/ExamMainPage'),
  ExamPaperListPage: () => import('./ExamPaperListPage'),
  ExamResultPage: () => import('./ExamResultPage/ExamResultPage'),
  ExamStartPage: {
    load: () => import('./ExamStartPage'),
    fromOutside: ['modelType', 'param.exam_paper_id', 'param.subject_id'],
  },
  ExamSubjectPage: () => import('./ExamSubjectPage/ExamSubjectPage'),
  ExamSuccPage: {load: () => import('./ExamSuccPage'), fromOutside: []},
  QuestionListPage: {load: () => import('./QuestionListPage'), fromOutside: []},
  WrongQuestionsPage: () => import('./WrongQuestionsPage'),
});
