import type {ReactNode} from 'react';
import {QuestionView} from '../QuestionView';
import type {Practice} from './Practice';

type Props = {
  practice: Practice;
  /** Called when the answer has changed. */
  onChange: () => void;
  /** Stands below the options. */
  children: ReactNode;
};

/** The question in sight, with the options that are chosen so far. */
export const PracticeView = ({practice, onChange, children}: Props) => {
  const {record, question} = practice;
  if (!record || !question) {
    return null;
  }
  return (
    <QuestionView
      // The key makes a new view for each question, so that it isn't scrolled down like the one before.
      key={record.question_id}
      text={question.query}
      isMultiple={question.isMultiple}
      options={question.answer.map(({option, content}) => ({
        letter: option,
        content,
        isChosen: Boolean(record.user_answer?.split(',').includes(option)),
      }))}
      isLocked={record.explain_read}
      onChoose={(place) => {
        practice.choose(question.answer[place]?.option ?? '');
        onChange();
      }}
    >
      {children}
    </QuestionView>
  );
};
