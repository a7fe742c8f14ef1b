/*
 * Answers the practice side of the exams: subjects, training questions, papers to work through and
 * the later review of mistakes. A request's subject id is turned into an index and its paper id
 * into a paper, and the user's own state is then read or changed. That state is the set of
 * mastered questions and the map of paper progress by paper id. A paper without an entry in the
 * map counts as not begun, and reading it yields a blank progress. Handing in stores the result of
 * handedIn, whose review the handlers for wrong questions then work on.
 */
import type {
  ExamedPaperInfo,
  ExamQuestion,
  ExamSubject,
  GradeCookies,
  GradeQueryResult,
  PaperRow,
  PracticeAnswer,
  PracticePaper,
  SimulationPaper,
  TrainQuestion,
  WrongPaperRow,
  WrongPapers,
} from '../../src/core/api/exams';
import {addressOf} from '../addresses';
import {type Answers, inText, NOT_FOUND, Refusal} from '../operations';
import {
  commonId,
  handedIn,
  PAPERS,
  type Paper,
  type PaperProgress,
  questionsFor,
  SUBJECTS,
  trainId,
} from '../world/exams';
import type {Manager} from '../world/managers';
import {letterOf, type Question, questionOf} from '../world/questions';
import {createRandom} from '../world/random';

/**
 * The id may be a number or its text, as both go through Number. An undefined id becomes NaN,
 * which equals nothing, so it ends in the same refusal as an unknown one.
 */
const paperOf = (id: unknown): Paper => {
  const paper = PAPERS.find((one) => one.id === Number(id));
  if (!paper) {
    throw NOT_FOUND('试卷');
  }
  return paper;
};

/**
 * Builds a new object at each call and stores it nowhere, so changes made to it are lost unless
 * the caller puts it in the map. The order of the answers counts from 1.
 */
const untouched = ({questions}: Paper): PaperProgress => ({
  answers: questions.map(({id}, i) => ({question_id: id, order: i + 1, user_answer: null, right: null})),
  seconds: 0,
  current: 0,
  isHandedIn: false,
  review: {details: [], state: '未温习', current: 0},
});

/**
 * Looking at a paper must not create an entry: stateOf takes the mere presence of one as a sign
 * that the paper was begun.
 */
const progressOf = ({papers}: Manager, paper: Paper) => papers.get(paper.id) ?? untouched(paper);

/**
 * An answer counts as done when it is neither null nor an empty text, so the number can fall again
 * if the user clears one.
 */
const practicePaper = (user: Manager, paper: Paper): PracticePaper => {
  const {answers, seconds, current} = progressOf(user, paper);
  return {
    name: paper.name,
    question_num: paper.questions.length,
    current_question_id: current,
    question_done_num: answers.filter(({user_answer}) => user_answer).length,
    question_ids: answers,
    used_seconds: inText(seconds),
  };
};

const examQuestion = ({text, options, right, explain}: Question): ExamQuestion => ({
  query: text,
  answer: options.map((content, i) => ({option: letterOf(i), content})),
  correct_answer: right,
  explain,
});

/**
 * Several right answers stand in one text with commas between them: "A" gives true, "A,C" gives
 * false.
 */
const hasOneAnswer = ({right}: Question) => !right.includes(',');

const stateOf = (user: Manager, paper: Paper) => {
  const progress = user.papers.get(paper.id);
  return progress?.isHandedIn ? 'finished' : progress ? 'processing' : 'pending';
};

/**
 * A subject has two ids, one for training and one for papers, both computed from its index. The
 * caller passes the function that fits the id it received; an id that fits no subject gives -1.
 */
const subjectIndex = (id: unknown, idOf: (subject: number) => number) =>
  SUBJECTS.findIndex((_, subject) => idOf(subject) === Number(id));

/**
 * Counts right answers; those reset to null count as little as wrong ones.
 */
const finished = (details: readonly PracticeAnswer[]) => details.filter(({right}) => right).length;

/**
 * The review keeps a question after it is answered correctly, so wrong_num stays the same while
 * finish_num grows: 5 details with 2 of them right give 5 and 2.
 */
const wrongRow = (user: Manager, paper: Paper): WrongPaperRow => {
  const {details} = progressOf(user, paper).review;
  return {
    id: paper.id,
    name: paper.name,
    total_num: paper.questions.length,
    wrong_num: details.length,
    finish_num: finished(details),
  };
};

export const exams: Answers = {
  '/bank/exam/query_subject_info': (): ExamSubject[] =>
    SUBJECTS.map(({name}, i) => ({subject_name: name, train_sub_id: trainId(i), common_sub_id: commonId(i)})),

  '/bank/exam/learning_progress': ({user, params}): number => {
    // The share of mastered questions as a whole percentage: 7 of 30 are 23.33, sent as 23.
    const questions = questionsFor(subjectIndex(params.subject_id, trainId));
    const known = questions.filter(({id}) => user.mastered.has(id)).length;
    return Math.round((known / questions.length) * 100);
  },
  '/bank/exam/get_train_question': ({user, params}): TrainQuestion => {
    const questions = questionsFor(subjectIndex(params.subject_id, trainId));
    // The request reports how the last question went. A right answer is recorded before the next
    // question is chosen; a wrong one leaves an earlier mastery in place.
    if (params.right) {
      user.mastered.add(params.question_id);
    }
    // Leaves out the question just answered, so that it doesn't come twice in a row, even when it
    // is the last one not mastered.
    const others = questions.filter(({id}) => id !== params.question_id);
    const unknown = others.filter(({id}) => !user.mastered.has(id));
    // Questions not yet mastered come first. Once there are none, the mastered ones are asked
    // again, so training doesn't end. The seed changes with the last question and with the number
    // mastered.
    const [next] = createRandom(`${params.question_id} ${user.mastered.size}`).some(
      unknown.length ? unknown : others,
      1,
    );
    // Reached when the subject has no question besides the one just answered.
    if (!next) {
      throw new Refusal('QRK12122200001', '该科目暂无训练题');
    }
    return {
      ...examQuestion(next),
      question_id: next.id,
      cluster_label: `c-${next.options.length}`,
      type: next.family,
      question_type: hasOneAnswer(next) ? 0 : 1,
    };
  },
  '/bank/exam/get_question_detail': ({params}): ExamQuestion & {question_type: string} => {
    const question = questionOf(params.question_id);
    if (!question) {
      throw NOT_FOUND('题目');
    }
    // The same distinction as in get_train_question, but sent as a word here and as 0 or 1 there.
    return {...examQuestion(question), question_type: hasOneAnswer(question) ? 'radio' : 'checkbox'};
  },

  '/bank/exam/get_exam_paper_list': ({user, params}): PaperRow[] => {
    const subject = subjectIndex(params.subject_id, commonId);
    return PAPERS.filter((paper) => paper.subject === subject && paper.bank === params.type).map((paper) => ({
      id: paper.id,
      name: paper.name,
      state: stateOf(user, paper),
    }));
  },
  '/bank/exam/get_exam_paper_info': ({user, params}): PracticePaper =>
    practicePaper(user, paperOf(params.exam_paper_id)),
  '/bank/exam/query_simulation_exam': ({user, params}): SimulationPaper => {
    const subject = subjectIndex(params.subject_id, commonId);
    // The request names a subject, not a paper, so its first paper of the bank "KS" is taken. If
    // there is none, the undefined id makes paperOf refuse.
    const paper = paperOf(PAPERS.find((one) => one.subject === subject && one.bank === 'KS')?.id);
    return {
      ...practicePaper(user, paper),
      exam_paper_id: paper.id,
      state: {pending: 'type_start', processing: 'type_going', finished: 'type_end'}[stateOf(user, paper)],
      type: paper.bank,
    };
  },
  '/bank/exam/restart_exam': ({user, params}) => {
    // Removing the entry, instead of clearing its answers, makes the paper "pending" again and
    // drops its review too.
    user.papers.delete(Number(params.exam_paper_id));
  },
  '/bank/exam/submit_exam_user_answer': ({user, params}) => {
    const {exam_paper_id, replications, time, submit, current_id} = params;
    const paper = paperOf(exam_paper_id);
    // The answers sent replace the stored ones as a whole. Saving without submit starts from a
    // blank progress, so isHandedIn is false and the review empty, whatever was stored before.
    user.papers.set(
      paper.id,
      submit
        ? handedIn(replications, time)
        : {...untouched(paper), answers: replications, seconds: time, current: current_id},
    );
  },

  '/bank/exam/get_examed_paper_info': ({user, params}): ExamedPaperInfo => {
    const paper = paperOf(params.exam_paper_id);
    const {details, state, current} = progressOf(user, paper).review;
    return {
      wrong_details: details,
      wrong_state: state,
      redo_right_num: finished(details),
      wrong_num: details.length,
      question_total: paper.questions.length,
      current_id: current,
    };
  },
  '/bank/exam/get_primary_wrong_detail': ({user, params}): PracticeAnswer[] =>
    progressOf(user, paperOf(params.exam_paper_id)).answers.filter(({right}) => !right),
  '/bank/exam/get_wrong_examed_paper_list': ({user, params}): WrongPapers => {
    const subject = subjectIndex(params.subject_id, commonId);
    // Papers without an entry have no state here and match no list. A paper still in progress does
    // have the state 未温习, but its review is empty, so the last filter drops it, as it drops papers
    // without mistakes.
    const rows = (state: string) =>
      PAPERS.filter((paper) => paper.subject === subject && paper.bank === params.type)
        .filter((paper) => user.papers.get(paper.id)?.review.state === state)
        .map((paper) => wrongRow(user, paper))
        .filter(({wrong_num}) => wrong_num);
    return {not_review_list: rows('未温习'), review_list: rows('温习中'), review_finish_list: rows('已温习')};
  },
  '/bank/exam/restart_wrong_exam': ({user, params}) => {
    const {review} = progressOf(user, paperOf(params.exam_paper_id));
    // Keeps the questions under review and clears what was answered. The review is changed in
    // place, so the stored progress sees it and the answers first handed in stay as they were.
    review.details = review.details.map((detail) => ({...detail, user_answer: null, right: null}));
    Object.assign(review, {state: '未温习', current: 0});
  },
  '/bank/exam/submit_wrong_question_exam': ({user, params}) => {
    const {review} = progressOf(user, paperOf(params.exam_paper_id));
    const given = params.wrong_details as PracticeAnswer[];
    // Merges by question id: a question missing from the request keeps its earlier answer, and an
    // answer to a question outside the review is ignored.
    review.details = review.details.map((detail) => ({
      ...detail,
      ...given.find(({question_id}) => question_id === detail.question_id),
    }));
    // The state comes from the request and decides in which of the three lists of
    // get_wrong_examed_paper_list the paper appears next.
    Object.assign(review, {state: params.wrong_state, current: params.current_id});
  },

  '/bank/exam/query_check_code': (): {icon: string; cookie: GradeCookies} => {
    // The remainder runs from 0 to 8999, so the code has four digits: a remainder of 37 gives
    // 1037. It goes out in the cookie as well, and query_grade_info compares the two, so nothing
    // is kept between the requests.
    const code = String(1000 + (Date.now() % 9000));
    return {icon: addressOf(`/pages/codes/${code}.svg`), cookie: {gradecode: code}};
  },
  '/bank/exam/query_grade_info': ({user, params: {card_no, check_code, cookie}}): GradeQueryResult => {
    if (check_code !== cookie.gradecode) {
      throw new Refusal('QRK12122200002', '验证码错误');
    }
    // One generator, seeded with the card number, serves both lists. Each draw moves it on, so
    // changing the order of the lists or fields changes the grades a card gets. Months stay within
    // one digit, which the fixed 0 before them needs.
    const random = createRandom(card_no);
    const grades = (names: string[]) =>
      names.map((sub_name, i) => ({
        sub_name,
        exam_time: `202${3 + i}-0${random.whole(3, 9)}-16`,
        grade: random.whole(52, 96),
      }));
    return {
      name: user.profile.real_name,
      fund_grade: grades(['基金法律法规、职业道德与业务规范', '证券投资基金基础知识']),
      sac_grade: grades(['金融市场基础知识', '证券市场基本法律法规']),
    };
  },
};
