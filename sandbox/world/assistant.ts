type KeptQuestion = {
  question: string;
  question_id: string;
  time: number;
  type: string;
  source: string;
  secondary_source: string;
};

type Kept = {
  questions: KeptQuestion[];
  alarms: {stockcode?: string; stockname?: string; arr0?: string}[];
  /** The user's ratings of answers. */
  verdicts: object[];
};

/** What the assistant's servers keep for each user, also for those who aren't signed in. */
export const createAssistant = (first: {userId: string; questions: string[]}) => {
  const kept = new Map<string, Kept>();
  const of = (userId: string) => {
    const own = kept.get(userId) ?? {questions: [], alarms: [], verdicts: []};
    kept.set(userId, own);
    return own;
  };
  of(first.userId).questions = first.questions.map((question, i) => ({
    question,
    question_id: `q-${i + 1}`,
    time: Date.now() - (i + 1) * 86_400_000,
    type: 'subscribe',
    source: '',
    secondary_source: '',
  }));
  return {of};
};
