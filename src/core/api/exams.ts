import {GlobalData} from '../GlobalData';
import type {Id} from '../ids';
import {post} from './request';
import type {Callback} from './requestTypes';
import {
  anything,
  flag,
  id,
  list,
  mapOf,
  maybe,
  number,
  numberOrZero,
  type Of,
  oneOf,
  orNull,
  record,
  recordOrNothing,
  text,
} from './shapes';

/** "ZT" real papers of past exams, "MN" mock papers, "ZJ" papers by chapter. */
export type QuestionBank = 'ZT' | 'MN' | 'ZJ';

const examSubject = record({
  /** A code such as "FUND_BASIC". */
  subject_name: text,
  /** The subject in training, where the server picks the questions. */
  train_sub_id: id,
  /** The subject in everything else. */
  common_sub_id: id,
});
export type ExamSubject = Of<typeof examSubject>;

export const querySubjectInfo = (callback?: Callback<ExamSubject[]>) =>
  post('/bank/exam/query_subject_info', null, list(examSubject), callback);

/** How much of the subject the user has mastered in training, in percent. */
export const queryLearningProgress = (subject_id: Id, callback?: Callback<number>) =>
  post('/bank/exam/learning_progress', {subject_id, user_id: GlobalData.userInfo.userId}, numberOrZero, callback);

const paperRow = record({
  id,
  name: text,
  state: oneOf<'pending' | 'processing' | 'finished'>(),
});
export type PaperRow = Of<typeof paperRow>;

export const getPaperList = (subject_id: Id, type: QuestionBank, callback?: Callback<PaperRow[]>) =>
  post(
    '/bank/exam/get_exam_paper_list',
    {subject_id, type, user_id: GlobalData.userInfo.userId},
    list(paperRow),
    callback,
  );

/** What the user did with one question of a paper. */
const practiceAnswer = record({
  question_id: id,
  /** The question's place in the paper, from 1. */
  order: number,
  /** The chosen letters, joined by ",". */
  user_answer: orNull(text),
  /** Null while nobody has judged it. */
  right: orNull(flag),
  explain_read: maybe(flag),
});
export type PracticeAnswer = Of<typeof practiceAnswer>;
export const practiceAnswers = list(practiceAnswer);

const practicePaper = record({
  name: text,
  question_num: number,
  /** Where to go on, from 1. */
  current_question_id: number,
  question_done_num: number,
  question_ids: practiceAnswers,
  used_seconds: number,
});
export type PracticePaper = Of<typeof practicePaper>;

export const getExamPaperQuestionList = (exam_paper_id: Id, callback?: Callback<PracticePaper>) =>
  post('/bank/exam/get_exam_paper_info', {exam_paper_id}, practicePaper, callback);

const simulationPaper = record({
  ...practicePaper.fields,
  exam_paper_id: id,
  /** "type_start", "type_going" or "type_end". */
  state: text,
  type: text,
});
export type SimulationPaper = Of<typeof simulationPaper>;

/** The subject's mock exam. */
export const querySimulationExam = (subject_id: Id, user_id: string, callback?: Callback<SimulationPaper>) =>
  post('/bank/exam/query_simulation_exam', {subject_id, user_id}, simulationPaper, callback);

/** Forgets the answers of a paper. */
export const restartExam = (exam_paper_id: Id, callback?: Callback) =>
  post('/bank/exam/restart_exam', {exam_paper_id}, anything, callback);

/**
 * Saves the answers of a paper, or hands it in. `time` is in seconds; `current_id` is where to go on, 0 when handed in;
 * `type` the bank from which the paper comes.
 */
export const submitExamUserAnswer = (
  subject_id: Id,
  replications: PracticeAnswer[],
  exam_paper_id: Id,
  time: number,
  question_total: number,
  submit: boolean,
  current_id: number,
  type: string,
  callback?: Callback,
) =>
  post(
    '/bank/exam/submit_exam_user_answer',
    {subject_id, replications, exam_paper_id, time, question_total, submit, current_id, type},
    anything,
    callback,
  );

/** How far the user has gone over the wrong answers of a paper. */
export type ReviewState = '未温习' | '温习中' | '已温习';

const examedPaperInfo = record({
  /** `right` once the question was answered right in the review. */
  wrong_details: practiceAnswers,
  wrong_state: oneOf<ReviewState>(),
  redo_right_num: number,
  wrong_num: number,
  question_total: number,
  /** The `order` of the question at which a review stopped. */
  current_id: number,
});
export type ExamedPaperInfo = Of<typeof examedPaperInfo>;

export const getExamedPaperInfo = (exam_paper_id: Id, user_id: string, callback?: Callback<ExamedPaperInfo>) =>
  post('/bank/exam/get_examed_paper_info', {exam_paper_id, user_id}, examedPaperInfo, callback);

const wrongPaperRow = record({
  id,
  name: text,
  total_num: number,
  wrong_num: number,
  /** How many of the wrong ones were answered right since. */
  finish_num: number,
});
export type WrongPaperRow = Of<typeof wrongPaperRow>;

const wrongPapers = recordOrNothing({
  not_review_list: list(wrongPaperRow),
  review_list: list(wrongPaperRow),
  review_finish_list: list(wrongPaperRow),
});
export type WrongPapers = Of<typeof wrongPapers>;

export const getWrongExamedPaperList = (
  subject_id: Id,
  user_id: string,
  type: QuestionBank,
  callback?: Callback<WrongPapers>,
) => post('/bank/exam/get_wrong_examed_paper_list', {subject_id, user_id, type}, wrongPapers, callback);

export const getPrimaryWrongDetail = (exam_paper_id: Id, user_id: string, callback?: Callback) =>
  post('/bank/exam/get_primary_wrong_detail', {exam_paper_id, user_id}, anything, callback);

/** Begins the review of a paper's wrong answers again. */
export const restartWrongExam = (exam_paper_id: Id, user_id: string, callback?: Callback) =>
  post('/bank/exam/restart_wrong_exam', {exam_paper_id, user_id}, anything, callback);

export const submitWrongQuestionExam = (
  exam_paper_id: Id,
  user_id: string,
  wrong_details: PracticeAnswer[],
  wrong_state: ReviewState,
  current_id: number,
  callback?: Callback,
) =>
  post(
    '/bank/exam/submit_wrong_question_exam',
    {exam_paper_id, user_id, wrong_details, wrong_state, current_id},
    anything,
    callback,
  );

const examQuestion = record({
  query: text,
  answer: list(record({option: text, content: text})),
  /** The right letters, joined by ",". */
  correct_answer: text,
  explain: text,
});
export type ExamQuestion = Of<typeof examQuestion>;

const trainQuestion = record({
  ...examQuestion.fields,
  question_id: id,
  /** What the question is about; the server picks the next one by it. */
  cluster_label: id,
  type: id,
  /** 0 when one answer is right. */
  question_type: number,
});
export type TrainQuestion = Of<typeof trainQuestion>;

/** The code of a refused `getTrainQuestion`: the subject has no questions. */
export const NO_TRAIN_QUESTIONS = 'QRK12122200001';

/** The next question of a training, which depends on how the last one went; `question_id` null asks for the first. */
export const getTrainQuestion = (
  subject_id: Id,
  user_id: string,
  question_id: Id | null,
  cluster_label: Id | null,
  right: boolean | null,
  type: Id | null,
  callback?: Callback<TrainQuestion>,
) =>
  post(
    '/bank/exam/get_train_question',
    question_id === null ? {subject_id, user_id} : {subject_id, user_id, question_id, cluster_label, right, type},
    trainQuestion,
    callback,
  );

/** `question_type` is "radio" when one answer is right. */
export const getQuestionDetail = (question_id: Id, callback?: Callback<ExamQuestion & {question_type: string}>) =>
  post(
    '/bank/exam/get_question_detail',
    {question_id},
    record({...examQuestion.fields, question_type: text}),
    callback,
  );

/** Cookies of the site that publishes the grades, by name. */
const gradeCookies = mapOf(text);
export type GradeCookies = Of<typeof gradeCookies>;

/** The picture whose text the grade query asks for. */
export const queryKaoshiImgCode = (cookies: GradeCookies, callback?: Callback<{icon: string; cookie: GradeCookies}>) =>
  post('/bank/exam/query_check_code', {cookies}, record({icon: text, cookie: gradeCookies}), callback);

const gradeRow = record({
  sub_name: text,
  exam_time: text,
  grade: number,
});
export type GradeRow = Of<typeof gradeRow>;

const gradeQueryResult = recordOrNothing({
  name: text,
  fund_grade: list(gradeRow),
  /** Of the securities exams. */
  sac_grade: list(gradeRow),
});
export type GradeQueryResult = Of<typeof gradeQueryResult>;

/** The code of a refused `queryKaoshiResult`: `check_code` is not what the picture shows. */
export const WRONG_CHECK_CODE = 'QRK12122200002';

/** The official grades of a person, by their identity card. */
export const queryKaoshiResult = (
  card_no: string,
  check_code: string,
  cookie: GradeCookies,
  callback?: Callback<GradeQueryResult>,
) => post('/bank/exam/query_grade_info', {card_no, check_code, cookie}, gradeQueryResult, callback);
