import type {PaperRow, PracticeAnswer} from '../../core/api/exams';
import type {Id} from '../../core/ids';

// What the answering page is opened for. The first three name the bank from which the paper comes.
export const MODEL_ZHENTI = 'model_zhenti';
export const MODEL_MONITI = 'model_moniti';
export const MODEL_ZHANGJIETI = 'model_zhangjieti';
/** The subject's mock exam. */
export const MODEL_KAOSHI = 'model_kaoshi';
/** The questions of a finished paper that were answered wrongly. */
export const MODEL_CUOTIJI = 'model_cuotiji';
/** The server picks each question by how the last one was answered. */
export const MODEL_XUNLIAN = 'model_xunlian';

export type ExamMode =
  | typeof MODEL_ZHENTI
  | typeof MODEL_MONITI
  | typeof MODEL_ZHANGJIETI
  | typeof MODEL_KAOSHI
  | typeof MODEL_CUOTIJI
  | typeof MODEL_XUNLIAN;

/** What the papers of each question bank are opened for. */
export const MODES = {ZT: MODEL_ZHENTI, MN: MODEL_MONITI, ZJ: MODEL_ZHANGJIETI} as const;

// How far a paper is.
export const TYPE_START = 'type_start';
export const TYPE_GOING = 'type_going';
/** Its questions can only be looked at. */
export const TYPE_END = 'type_end';

export type ExamState = typeof TYPE_START | typeof TYPE_GOING | typeof TYPE_END;

/** How far a paper is by the list of its question bank. */
export const examStateOf = ({state}: Pick<PaperRow, 'state'>): ExamState =>
  state === 'finished' ? TYPE_END : state === 'processing' ? TYPE_GOING : TYPE_START;

/** What the screens about a practice paper hand on to each other. */
export type PracticeParams = {
  modelType: ExamMode;
  type: ExamState;
  /** The bank from which the paper comes, or what the servers call a mock exam. It goes back to them with the answers. */
  eType: string;
  param: ExamInfoParam;
  /** Called when the paper is left. */
  callback: () => void;
};

/** The paper itself, as far as it is known. Places count from 1. */
export type ExamInfoParam = {
  /** The subject's id for trainings with `MODEL_XUNLIAN`, and its common id with all other modes. */
  subject_id?: Id;
  exam_paper_id?: Id;
  title?: string;
  /** The paper's questions with what was answered. The page works on a copy. */
  questionsList?: PracticeAnswer[];
  question_id?: Id;
  index?: number;
  allIndex?: number;
  /** The time used so far. */
  minutes?: number;
  seconds?: number;
  /** What was just handed in: its result is shown until the servers have answered. */
  data?: PracticeAnswer[];
};
