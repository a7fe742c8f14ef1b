import {screens} from '../../core/screens';

export const examRoutes = screens({
  BankEaxmStartPage: () => import('./BankEaxmStartPage'),
  BankExamCompletePage: () => import('./BankExamCompletePage'),
  BankExamInfoPage: () => import('./BankExamInfoPage'),
  ExamDatePage: () => import('./ExamDatePage/ExamDatePage'),
  ExamInfoPage: () => import('./ExamInfoPage/ExamInfoPage'),
  ExamMainPage: () => import('./ExamMainPage/ExamMainPage'),
  ExamPaperListPage: () => import('./ExamPaperListPage'),
  ExamResultPage: () => import('./ExamResultPage/ExamResultPage'),
  ExamStartPage: () => import('./ExamStartPage'),
  ExamSubjectPage: () => import('./ExamSubjectPage/ExamSubjectPage'),
  ExamSuccPage: () => import('./ExamSuccPage'),
  QuestionListPage: () => import('./QuestionListPage'),
  WrongQuestionsPage: () => import('./WrongQuestionsPage'),
});
