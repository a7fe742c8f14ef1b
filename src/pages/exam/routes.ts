import {screens, steps} from '../../core/screens';

export const examRoutes = {
  ...screens({
    BankEaxmStartPage: () => import('./BankEaxmStartPage'),
    BankExamCompletePage: () => import('./BankExamCompletePage'),
    ExamDatePage: () => import('./ExamDatePage/ExamDatePage'),
    ExamMainPage: () => import('./ExamMainPage/ExamMainPage'),
    ExamPaperListPage: () => import('./ExamPaperListPage'),
    ExamResultPage: () => import('./ExamResultPage/ExamResultPage'),
    ExamStartPage: () => import('./ExamStartPage'),
    ExamSubjectPage: () => import('./ExamSubjectPage/ExamSubjectPage'),
    WrongQuestionsPage: () => import('./WrongQuestionsPage'),
  }),
  ...steps({
    BankExamInfoPage: () => import('./BankExamInfoPage'),
    ExamInfoPage: () => import('./ExamInfoPage/ExamInfoPage'),
    ExamSuccPage: () => import('./ExamSuccPage'),
    QuestionListPage: () => import('./QuestionListPage'),
  }),
};
