import {type Callback, post} from './request';

const PATH = '/bank/exam/fin_manage/';

export type FormalExam = {
  exam_id: string;
  title: string;
  status: '未考试' | '进行中' | '已考试' | '未开始' | '已结束';
  /** In milliseconds. */
  begin_time: number;
  end_time: number;
};

/** The exams that the institution sets for the user. */
export const getExamList = (callback?: Callback<FormalExam[]>) => post(`${PATH}get_exam_list`, {}, callback);

/** An exam; the last four fields only for a paper that was begun. */
export type FormalExamInfo = {
  title: string;
  /** "Y" when the user has begun a paper. */
  is_create: string;
  score: number;
  total_question: number;
  /** In seconds. */
  exam_time: number;
  paper_id?: string;
  /** The question where the user stopped, from 1. */
  current?: number;
  finished_question?: number;
  /** In seconds. */
  passed_time?: number;
};

export const getExamInfo = (exam_id: string, callback?: Callback<FormalExamInfo>) =>
  post(`${PATH}get_exam_info`, {exam_id}, callback);

export type FormalQuestion = {
  question_id: number;
  question: string;
  option: string[];
  /** "M" when several answers are right. */
  type: string;
  score: number;
  /** The chosen options' texts. */
  answer?: string[];
};

export type FormalExamPaper = {
  questions: FormalQuestion[];
  /** In seconds. */
  remain_time: number;
};

export const createExamPaper = (exam_id: string, callback?: Callback<FormalExamPaper & {paper_id: string}>) =>
  post(`${PATH}create_exam_paper`, {exam_id}, callback);

export const getStartedPaper = (paper_id: string, callback?: Callback<FormalExamPaper>) =>
  post(`${PATH}get_started_paper`, {paper_id}, callback);

/** `current` is the question's place in the paper, from 1. */
export const submitAnswer = (
  paper_id: string,
  question_id: number,
  answer: string[],
  current: number,
  callback?: Callback,
) => post(`${PATH}submit_answer`, {paper_id, question_id, answer, current}, callback);

/** Hands the paper in with its last answer; `residue` is the time left in seconds. */
export const submitPaper = (
  paper_id: string,
  question_id: number,
  answer: string[],
  residue: number,
  callback?: Callback,
) => post(`${PATH}submit_paper`, {paper_id, question_id, answer, residue}, callback);

export type FormalExamScore = {
  title: string;
  /** In seconds. */
  spend_time: number;
  total_score: number;
  my_score: number;
};

export const getExamScore = (exam_id: string, callback?: Callback<FormalExamScore>) =>
  post(`${PATH}get_exam_score`, {exam_id}, callback);
