import {GlobalData} from '../GlobalData';
import {type Callback, post} from './request';

const PATH = '/bank/exam/';

/** "ZT" real papers of past exams, "MN" mock papers, "ZJ" papers by chapter. */
export type QuestionBank = 'ZT' | 'MN' | 'ZJ';

export type ExamSubject = {
  /** A code such as "FUND_BASIC". */
  subject_name: string;
  /** The subject in training, where the server picks the questions. */
  train_sub_id: number;
  /** The subject in everything else. */
  common_sub_id: number;
};

export const querySubjectInfo = (callback?: Callback<ExamSubject[]>) =>
  post(`${PATH}query_subject_info`, null, callback);

/** How much of the subject the user has mastered in training, in percent. */
export const queryLearningProgress = (subject_id: number, callback?: Callback<number>) =>
  post(`${PATH}learning_progress`, {subject_id, user_id: GlobalData.userInfo.userId}, callback);

export type PaperRow = {
  id: number;
  name: string;
  state: 'pending' | 'processing' | 'finished';
};

export const getPaperList = (subject_id: number, type: QuestionBank, callback?: Callback<PaperRow[]>) =>
  post(`${PATH}get_exam_paper_list`, {subject_id, type, user_id: GlobalData.userInfo.userId}, callback);

/** What the user did with one question of a paper. */
export type PracticeAnswer = {
  question_id: number;
  /** The question's place in the paper, from 1. */
  order: number;
  /** The chosen letters, joined by ",". */
  user_answer: string | null;
  /** Null while nobody has judged it. */
  right: boolean | null;
  explain_read?: boolean;
};

export type PracticePaper = {
  name: string;
  question_num: number;
  /** Where to go on, from 1. */
  current_question_id: number;
  question_done_num: number;
  question_ids: PracticeAnswer[];
  used_seconds: number;
};

export const getExamPaperQuestionList = (exam_paper_id: number, callback?: Callback<PracticePaper>) =>
  post(`${PATH}get_exam_paper_info`, {exam_paper_id}, callback);

export type SimulationPaper = PracticePaper & {
  exam_paper_id: number;
  /** "type_start", "type_going" or "type_end". */
  state: string;
  type: string;
};

/** The subject's mock exam. */
export const querySimulationExam = (subject_id: number, user_id: string, callback?: Callback<SimulationPaper>) =>
  post(`${PATH}query_simulation_exam`, {subject_id, user_id}, callback);

/** Forgets the answers of a paper. */
export const restartExam = (exam_paper_id: number, callback?: Callback) =>
  post(`${PATH}restart_exam`, {exam_paper_id}, callback);

/**
 * Saves the answers of a paper, or hands it in. `time` is in seconds; `current_id` is where to go on, 0 when handed in;
 * `type` the bank from which the paper comes.
 */
export const submitExamUserAnswer = (
  subject_id: number,
  replications: PracticeAnswer[],
  exam_paper_id: number,
  time: number,
  question_total: number,
  submit: boolean,
  current_id: number,
  type: string,
  callback?: Callback,
) =>
  post(
    `${PATH}submit_exam_user_answer`,
    {subject_id, replications, exam_paper_id, time, question_total, submit, current_id, type},
    callback,
  );

/** How far the user has gone over the wrong answers of a paper. */
export type ReviewState = '未温习' | '温习中' | '已温习';

export type ExamedPaperInfo = {
  /** `right` once the question was answered right in the review. */
  wrong_details: PracticeAnswer[];
  wrong_state: ReviewState;
  redo_right_num: number;
  wrong_num: number;
  question_total: number;
  /** The `order` of the question at which a review stopped. */
  current_id: number;
};

export const getExamedPaperInfo = (exam_paper_id: number, user_id: string, callback?: Callback<ExamedPaperInfo>) =>
  post(`${PATH}get_examed_paper_info`, {exam_paper_id, user_id}, callback);

export type WrongPaperRow = {
  id: number;
  name: string;
  total_num: number;
  wrong_num: number;
  /** How many of the wrong ones were answered right since. */
  finish_num: number;
};

export type WrongPapers = {
  not_review_list: WrongPaperRow[];
  review_list: WrongPaperRow[];
  review_finish_list: WrongPaperRow[];
};

export const getWrongExamedPaperList = (
  subject_id: number,
  user_id: string,
  type: QuestionBank,
  callback?: Callback<WrongPapers>,
) => post(`${PATH}get_wrong_examed_paper_list`, {subject_id, user_id, type}, callback);

export const getPrimaryWrongDetail = (exam_paper_id: number, user_id: string, callback?: Callback) =>
  post(`${PATH}get_primary_wrong_detail`, {exam_paper_id, user_id}, callback);

/** Begins the review of a paper's wrong answers again. */
export const restartWrongExam = (exam_paper_id: number, user_id: string, callback?: Callback) =>
  post(`${PATH}restart_wrong_exam`, {exam_paper_id, user_id}, callback);

export const submitWrongQuestionExam = (
  exam_paper_id: number,
  user_id: string,
  wrong_details: PracticeAnswer[],
  wrong_state: ReviewState,
  current_id: number,
  callback?: Callback,
) =>
  post(`${PATH}submit_wrong_question_exam`, {exam_paper_id, user_id, wrong_details, wrong_state, current_id}, callback);

export type ExamQuestion = {
  query: string;
  answer: {option: string; content: string}[];
  /** The right letters, joined by ",". */
  correct_answer: string;
  explain: string;
};

export type TrainQuestion = ExamQuestion & {
  question_id: number;
  /** What the question is about; the server picks the next one by it. */
  cluster_label: number;
  type: string;
  /** 0 when one answer is right. */
  question_type: number;
};

/** The code of a refused `getTrainQuestion`: the subject has no questions. */
export const NO_TRAIN_QUESTIONS = 'QRK12122200001';

/** The next question of a training, which depends on how the last one went; `question_id` null asks for the first. */
export const getTrainQuestion = (
  subject_id: number,
  user_id: string,
  question_id: number | null,
  cluster_label: number | null,
  right: boolean | null,
  type: string | null,
  callback?: Callback<TrainQuestion>,
) =>
  post(
    `${PATH}get_train_question`,
    question_id === null ? {subject_id, user_id} : {subject_id, user_id, question_id, cluster_label, right, type},
    callback,
  );

/** `question_type` is "radio" when one answer is right. */
export const getQuestionDetail = (question_id: number, callback?: Callback<ExamQuestion & {question_type: string}>) =>
  post(`${PATH}get_question_detail`, {question_id}, callback);

/** Cookies of the site that publishes the grades, by name. */
export type GradeCookies = Record<string, string>;

/** The picture whose text the grade query asks for. */
export const queryKaoshiImgCode = (cookies: GradeCookies, callback?: Callback<{icon: string; cookie: GradeCookies}>) =>
  post(`${PATH}query_check_code`, {cookies}, callback);

export type GradeRow = {
  sub_name: string;
  exam_time: string;
  grade: number;
};

export type GradeQueryResult = {
  name: string;
  fund_grade: GradeRow[];
  /** Of the securities exams. */
  sac_grade: GradeRow[];
};

/** The code of a refused `queryKaoshiResult`: `check_code` is not what the picture shows. */
export const WRONG_CHECK_CODE = 'QRK12122200002';

/** The official grades of a person, by their identity card. */
export const queryKaoshiResult = (
  card_no: string,
  check_code: string,
  cookie: GradeCookies,
  callback?: Callback<GradeQueryResult>,
) => post(`${PATH}query_grade_info`, {card_no, check_code, cookie}, callback);
