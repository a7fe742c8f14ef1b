import type {Id} from '../ids';
import {post} from './request';
import type {Callback} from './requestTypes';
import {anything, id, list, maybe, moment, number, type Of, oneOf, record, text} from './shapes';

const formalExam = record({
  exam_id: id,
  title: text,
  status: oneOf<'未考试' | '进行中' | '已考试' | '未开始' | '已结束'>(),
  /** In milliseconds. */
  begin_time: moment,
  end_time: moment,
});
export type FormalExam = Of<typeof formalExam>;

/** The exams that the institution sets for the user. */
export const getExamList = (callback?: Callback<FormalExam[]>) =>
  post('/bank/exam/fin_manage/get_exam_list', {}, list(formalExam), callback);

/** An exam; the last four fields only for a paper that was begun. */
const formalExamInfo = record({
  title: text,
  /** "Y" while the user has a paper that was begun and not handed in. */
  is_create: text,
  score: number,
  total_question: number,
  /** In seconds. */
  exam_time: number,
  paper_id: maybe(id),
  /** The question where the user stopped, from 1. */
  current: maybe(number),
  finished_question: maybe(number),
  /** In seconds. */
  passed_time: maybe(number),
});
export type FormalExamInfo = Of<typeof formalExamInfo>;

export const hasOpenPaper = ({is_create}: FormalExamInfo) => is_create === 'Y';

export const getExamInfo = (exam_id: Id, callback?: Callback<FormalExamInfo>) =>
  post('/bank/exam/fin_manage/get_exam_info', {exam_id}, formalExamInfo, callback);

export const formalQuestion = record({
  question_id: id,
  question: text,
  option: list(text),
  /** "M" when several answers are right. */
  type: text,
  score: number,
  /** The chosen options' texts. */
  answer: maybe(list(text)),
});
export type FormalQuestion = Of<typeof formalQuestion>;

const formalExamPaper = record({
  questions: list(formalQuestion),
  /** In seconds. */
  remain_time: number,
});
export type FormalExamPaper = Of<typeof formalExamPaper>;

export const createExamPaper = (exam_id: Id, callback?: Callback<FormalExamPaper & {paper_id: Id}>) =>
  post(
    '/bank/exam/fin_manage/create_exam_paper',
    {exam_id},
    record({...formalExamPaper.fields, paper_id: id}),
    callback,
  );

export const getStartedPaper = (paper_id: Id, callback?: Callback<FormalExamPaper>) =>
  post('/bank/exam/fin_manage/get_started_paper', {paper_id}, formalExamPaper, callback);

/** `current` is the question's place in the paper, from 1. */
export const submitAnswer = (paper_id: Id, question_id: Id, answer: string[], current: number, callback?: Callback) =>
  post('/bank/exam/fin_manage/submit_answer', {paper_id, question_id, answer, current}, anything, callback);

/** Hands the paper in with its last answer; `residue` is the time left in seconds. */
export const submitPaper = (paper_id: Id, question_id: Id, answer: string[], residue: number, callback?: Callback) =>
  post('/bank/exam/fin_manage/submit_paper', {paper_id, question_id, answer, residue}, anything, callback);

const formalExamScore = record({
  title: text,
  /** In seconds. */
  spend_time: number,
  total_score: number,
  my_score: number,
});
export type FormalExamScore = Of<typeof formalExamScore>;

export const getExamScore = (exam_id: Id, callback?: Callback<FormalExamScore>) =>
  post('/bank/exam/fin_manage/get_exam_score', {exam_id}, formalExamScore, callback);
