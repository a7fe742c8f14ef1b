import type {InputHint} from '../state/BottomSuggestionReducer';

/** What stands in the input field, and what it grew from while conditions are being added to a question. */
export type QuestionText = {
  inputText: string;
  /** The text after the last condition was added. */
  lastInputText: string;
  /** Whether that one came from outside. */
  isAddCondition: boolean;
};

export const noQuestion: QuestionText = {inputText: '', lastInputText: '', isAddCondition: false};

const piecesOf = (text: string) => text.split(';').filter(Boolean);

/** Adds conditions to the question, each once. */
export const addConditions = ({inputText}: QuestionText, text: string, isAddCondition = false): QuestionText => {
  const whole = [...new Set([...piecesOf(inputText), ...piecesOf(text)])].join(';');
  return {inputText: whole, lastInputText: whole, isAddCondition};
};

/** What the field holds after somebody has typed. In a hint's extra mode they narrow the question that it names. */
export const typeText = (held: QuestionText, text: string, {isExtra, askcontent = ''}: Partial<InputHint>) => {
  const {inputText, lastInputText, isAddCondition} = held;
  if (!isExtra) {
    return {...noQuestion, inputText: text};
  }
  if (!lastInputText) {
    return addConditions(held, `${askcontent};${text.replace(inputText, '')}`);
  }
  if (isAddCondition && text.length > lastInputText.length) {
    return addConditions(held, text.replace(lastInputText, ''));
  }
  return {...held, inputText: text, lastInputText: text};
};

/** Adds a suggestion behind those that stand there, unless it is the last of them. */
export const addSuggestion = (held: QuestionText, text: string): QuestionText => {
  const last = held.inputText.split('；').at(-1);
  if (last === text) {
    return held;
  }
  return {...held, inputText: `${held.inputText}${last ? '；' : ''}${text}`};
};
