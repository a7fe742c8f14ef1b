/*
 * Runs the formal exams, of which a user can take each one once and against the clock. An exam is
 * open for a span of days relative to today; creating a paper within it stores the start time and
 * an empty map of answers in user.examPapers. Answers are accepted until the paper is handed in or
 * its time and a short grace have run out. No timer closes a paper: its state is worked out from
 * the clock whenever it is asked for.
 */
import type {
  FormalExam,
  FormalExamInfo,
  FormalExamPaper,
  FormalExamScore,
  FormalQuestion,
} from '../../src/core/api/formalExams';
import {parseDate} from '../../src/core/texts/dates';
import {type Answers, inText, NOT_FOUND, Refusal} from '../operations';
import {dayFromToday} from '../world/calendar';
import {EXAMS, type Exam, type ExamPaper, POINTS, scoreOf} from '../world/exams';
import type {Manager} from '../world/managers';

/**
 * Compares without converting, so the id must have the same type as in EXAMS.
 */
const examOf = (id: unknown): Exam => {
  const exam = EXAMS.find((one) => one.id === id);
  if (!exam) {
    throw NOT_FOUND('考试');
  }
  return exam;
};

/** A user has one paper of an exam at most. */
const paperId = ({id}: Exam) => `P${id}`;

const paperOf = ({examPapers}: Manager, id: string): ExamPaper => {
  const paper = examPapers.get(id);
  if (!paper) {
    throw NOT_FOUND('试卷');
  }
  return paper;
};

/** How long the last answers of a paper may take to arrive. */
const GRACE = 60_000;

/** How many seconds a finished paper took; undefined while it can be answered. Without being handed in, it ends with its time. */
const spentOf = ({exam, started, spent}: ExamPaper) =>
  spent ?? (Date.now() > started + exam.seconds * 1000 + GRACE ? exam.seconds : undefined);

/** The paper, if it can still be answered. */
const openPaperOf = (user: Manager, id: string) => {
  const paper = paperOf(user, id);
  // Compared with undefined because 0 is a valid time spent: a truth test would keep such a paper
  // open.
  if (spentOf(paper) !== undefined) {
    throw new Refusal('900', '试卷已提交');
  }
  return paper;
};

const time = (days: number) => parseDate(dayFromToday(days)).getTime();

/**
 * A paper outweighs the dates, so an exam once begun shows its own progress even after its days
 * are over. Without one, the exam can be taken while from <= 0 < to: from 0 and to 1 means today
 * only, while to 0 means it has ended.
 */
const statusOf = (exam: Exam, paper: ExamPaper | undefined): FormalExam['status'] => {
  if (paper) {
    return spentOf(paper) === undefined ? '进行中' : '已考试';
  }
  return exam.from > 0 ? '未开始' : exam.to <= 0 ? '已结束' : '未考试';
};

/**
 * Capped at the exam's length, so the remaining time is 0 during the grace and not negative: 3620
 * seconds into an exam of 3600 give 3600.
 */
const passed = ({exam, started}: ExamPaper) => Math.min(exam.seconds, Math.floor((Date.now() - started) / 1000));

/**
 * Sends whether a question has several right answers, but not which they are. A question without
 * an answer gets an empty list.
 */
const questionsOf = ({exam, answers}: ExamPaper): FormalQuestion[] =>
  exam.questions.map(({id, text, options, right}) => ({
    question_id: id,
    question: text,
    option: options,
    type: right.includes(',') ? 'M' : 'S',
    score: POINTS,
    answer: answers.get(id) ?? [],
  }));

export const formalExams: Answers = {
  '/bank/exam/fin_manage/get_exam_list': ({user}): FormalExam[] =>
    user.certification.state === 'pass'
      ? EXAMS.map((exam) => ({
          exam_id: exam.id,
          title: exam.title,
          status: statusOf(exam, user.examPapers.get(paperId(exam))),
          begin_time: inText(time(exam.from)),
          end_time: inText(time(exam.to) - 1),
        }))
      : [],
  '/bank/exam/fin_manage/get_exam_info': ({user, params}): FormalExamInfo => {
    const exam = examOf(params.exam_id);
    const paper = user.examPapers.get(paperId(exam));
    const isBegun = statusOf(exam, paper) === '进行中';
    // Spreading undefined or false adds nothing, so the fields of the paper are present just while
    // it is in progress. Answers stored as empty lists don't count as finished questions.
    return {
      title: exam.title,
      is_create: isBegun ? 'Y' : 'N',
      score: exam.questions.length * POINTS,
      total_question: exam.questions.length,
      exam_time: exam.seconds,
      ...(paper &&
        isBegun && {
          paper_id: paperId(exam),
          current: paper.current,
          finished_question: [...paper.answers.values()].filter(({length}) => length).length,
          passed_time: passed(paper),
        }),
    };
  },
  '/bank/exam/fin_manage/create_exam_paper': ({user, params}): FormalExamPaper & {paper_id: string} => {
    const exam = examOf(params.exam_id);
    const status = statusOf(exam, user.examPapers.get(paperId(exam)));
    // Also keeps an existing paper from being replaced, as any paper gives a status other than
    // 未考试. The refusal names the status, such as 该考试已结束.
    if (status !== '未考试') {
      throw new Refusal('900', `该考试${status}`);
    }
    // Leaves spent unset, which is what marks the paper as open.
    const paper: ExamPaper = {exam, started: Date.now(), answers: new Map(), current: 1};
    user.examPapers.set(paperId(exam), paper);
    return {paper_id: paperId(exam), questions: questionsOf(paper), remain_time: inText(exam.seconds)};
  },
  '/bank/exam/fin_manage/get_started_paper': ({user, params}): FormalExamPaper => {
    const paper = openPaperOf(user, params.paper_id);
    return {questions: questionsOf(paper), remain_time: paper.exam.seconds - passed(paper)};
  },
  '/bank/exam/fin_manage/submit_answer': ({user, params: {paper_id, question_id, answer, current}}) => {
    // Stored by question id, so a later answer to the same question replaces the earlier one.
    const paper = openPaperOf(user, paper_id);
    paper.answers.set(question_id, answer);
    paper.current = current;
  },
  '/bank/exam/fin_manage/submit_paper': ({user, params: {paper_id, question_id, answer, residue}}) => {
    const paper = openPaperOf(user, paper_id);
    paper.answers.set(question_id, answer);
    // Setting spent closes the paper for good. The request tells the seconds left: 600 left of
    // 3600 give 3000.
    paper.spent = paper.exam.seconds - residue;
  },
  '/bank/exam/fin_manage/get_exam_score': ({user, params}): FormalExamScore => {
    const exam = examOf(params.exam_id);
    // Refuses if the exam was not begun. A paper still open gets a score as well, with 0 as the
    // time spent.
    const paper = paperOf(user, paperId(exam));
    return {
      title: exam.title,
      spend_time: spentOf(paper) ?? 0,
      total_score: exam.questions.length * POINTS,
      my_score: scoreOf(paper),
    };
  },
};
