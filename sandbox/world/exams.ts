import type {PracticeAnswer, QuestionBank, ReviewState} from '../../src/core/api/exams';
import type {Id} from '../../src/core/ids';
import {type ExamFamily, letterOf, QUESTIONS, type Question, questionOf} from './questions';
import {createRandom} from './random';

export const SUBJECTS: {name: string; title: string; family: ExamFamily}[] = [
  {name: 'FUND_BASIC', title: '基金基础知识', family: 'fund'},
  {name: 'FUND_LAW', title: '基金法律法规', family: 'fund'},
  {name: 'FUND_PRIVATE_EQUITY', title: '私募股权', family: 'fund'},
  {name: 'SAC_BASIC', title: '金融市场基础知识', family: 'securities'},
  {name: 'SAC_LAW', title: '证券市场法律法规', family: 'securities'},
  {name: 'BANK_LAW', title: '银行法律法规', family: 'bank'},
  {name: 'BANK_RISK', title: '风险管理', family: 'bank'},
  {name: 'BANK_LOAN', title: '个人贷款', family: 'bank'},
  {name: 'BANK_PERSION', title: '个人理财', family: 'bank'},
  {name: 'BANK_CREDIT', title: '公司信贷', family: 'bank'},
  {name: 'BANK_MANAGE', title: '银行管理', family: 'bank'},
  {name: 'FINANCE_AFP', title: 'AFP', family: 'planner'},
];

/** A subject has one id for training and one for everything else. */
export const commonId = (subject: number) => 101 + subject;
export const trainId = (subject: number) => 201 + subject;

/** The questions of a subject: its own, and what everybody who advises clients must know. */
export const questionsFor = (subject: number) =>
  QUESTIONS.filter(({family}) => family === SUBJECTS[subject]?.family || family === 'planner');

/** `KS` is the subject's mock exam. */
export type PaperBank = QuestionBank | 'KS';

export type Paper = {
  id: number;
  subject: number;
  bank: PaperBank;
  name: string;
  questions: Question[];
};

const NAMES: Record<PaperBank, (title: string) => string[]> = {
  ZT: (title) =>
    [2025, 2024, 2023, 2022].flatMap((year) => [`${year}年下半年${title}真题`, `${year}年上半年${title}真题`]),
  MN: (title) => ['一', '二', '三', '四', '五'].map((number) => `${title}模拟试卷（${number}）`),
  ZJ: () =>
    ['概述', '参与主体', '产品与业务', '投资管理', '风险与合规', '客户服务'].map((name, i) => `第${i + 1}章 ${name}`),
  KS: (title) => [`${title}模拟考试`],
};

const PAPER_LENGTH = 10;

export const PAPERS: Paper[] = SUBJECTS.flatMap(({title, name: code}, subject) =>
  (Object.keys(NAMES) as PaperBank[]).flatMap((bank, i) =>
    NAMES[bank](title).map((name, j) => ({
      id: (subject + 1) * 1000 + i * 100 + j + 1,
      subject,
      bank,
      name,
      questions: createRandom(`${code} ${name}`).some(questionsFor(subject), PAPER_LENGTH),
    })),
  ),
);

/** What the user did with a paper. */
export type PaperProgress = {
  answers: PracticeAnswer[];
  seconds: number;
  /** Where to go on, from 1. */
  current: number;
  isHandedIn: boolean;
  /** The wrong answers, which the user can repeat. */
  review: {details: PracticeAnswer[]; state: ReviewState; current: number};
};

const isRight = (question: Question | undefined, letters: string | null) =>
  Boolean(letters) && letters === question?.right;

/** An exam that the institution sets. `from` and `to` say when it is open, in days from today. */
export type Exam = {
  id: string;
  title: string;
  from: number;
  to: number;
  seconds: number;
  questions: Question[];
};

export const EXAMS: Exam[] = [
  {title: '四季度理财经理上岗考试', from: -2, to: 5},
  {title: '个人养老金业务知识测试', from: -1, to: 2},
  {title: '代销产品合规考试', from: 3, to: 6},
  {title: '三季度基金知识考试', from: -95, to: -90},
  {title: '反洗钱年度考试', from: -30, to: -20},
].map(({title, from, to}, i) => ({
  id: `E${601 + i}`,
  title,
  from,
  to,
  seconds: 1800,
  questions: createRandom(title).some(QUESTIONS, 20),
}));

/** The user's paper of such an exam. */
export type ExamPaper = {
  exam: Exam;
  started: number;
  /** The chosen options' texts by the question's id. */
  answers: Map<Id, string[]>;
  current: number;
  /** In seconds, once it was handed in. */
  spent?: number;
};

export const POINTS = 5;

export const scoreOf = ({exam, answers}: ExamPaper) =>
  exam.questions.filter(({id, options, right}) => {
    const letters = (answers.get(id) ?? []).map((text) => letterOf(options.indexOf(text))).sort();
    return letters.join(',') === right;
  }).length * POINTS;

/** Hands a paper in: what is wrong or open goes to the review. */
export const handedIn = (answers: readonly PracticeAnswer[], seconds: number): PaperProgress => {
  const judged = answers.map((answer) => ({
    ...answer,
    right: isRight(questionOf(answer.question_id), answer.user_answer),
  }));
  const wrong = judged.filter(({right}) => !right).map((answer) => ({...answer, user_answer: null, right: null}));
  return {
    answers: judged,
    seconds,
    current: 0,
    isHandedIn: true,
    review: {details: wrong, state: '未温习', current: 0},
  };
};

/** Somebody who has practised for a while: good, but not perfect. */
export const createExamProgress = () => {
  const random = createRandom('exam progress');
  const answers = ({questions}: Paper, count: number): PracticeAnswer[] =>
    questions.map(({id, right}, i) => ({
      question_id: id,
      order: i + 1,
      user_answer: i < count ? (random.chance(0.7) ? right : 'A') : null,
      right: null,
    }));
  const begun = PAPERS.filter(({bank}, i) => bank !== 'KS' && i % 3 === 0).slice(0, 24);
  const papers = begun.map((paper, i): [number, PaperProgress] => [
    paper.id,
    i % 4
      ? handedIn(answers(paper, PAPER_LENGTH), random.whole(240, 900))
      : {...handedIn([], 180), answers: answers(paper, 4), current: 5, isHandedIn: false},
  ]);
  const examPapers = EXAMS.filter(({to}) => to < -50).map((exam): [Id, ExamPaper] => [
    `P${exam.id}`,
    {
      exam,
      started: Date.now() + exam.from * 86400000,
      current: exam.questions.length,
      spent: 1260,
      answers: new Map(
        exam.questions.map(({id, options, right}) => {
          const letters = random.chance(0.85) ? right.split(',') : ['A'];
          return [id, options.filter((_, i) => letters.includes(letterOf(i)))];
        }),
      ),
    },
  ]);
  return {
    papers: new Map(papers),
    examPapers: new Map(examPapers),
    mastered: new Set(random.some(QUESTIONS, 18).map(({id}) => id)),
  };
};
