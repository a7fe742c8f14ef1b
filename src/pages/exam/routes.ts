import {screens} from '../../core/screens';

export const examRoutes = screens({
  ExamInfoPage: () => import('./ExamInfoPage/ExamInfoPage'),
  ExamStartPage: () => import('./ExamStartPage'),
  ExamSuccPage: () => import('./ExamSuccPage'),
  QuestionListPage: () => import('./QuestionListPage'),
  WrongQuestionsPage: () => import('./WrongQuestionsPage'),
  BankEaxmStartPage: () => import('./BankEaxmStartPage'),
  BankExamInfoPage: () => import('./BankExamInfoPage'),
  BankExamCompletePage: () => import('./BankExamCompletePage'),
});
