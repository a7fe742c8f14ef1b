import type {InputHint} from './BottomSuggestionReducer';

/** What stands in the input field. Nobody but its user changes it while it is typed: a keyboard may still be composing. */
export type QuestionText = {
  inputText: string;
  /** The text as it was when conditions were added last: what is typed behind it is one more. */
  lastInputText: string;
  /** Whether somebody typed. A text that was only put there is a whole question. */
  isTyped: boolean;
};

export const noQuestion: QuestionText = {inputText: '', lastInputText: '', isTyped: false};

/** Conditions in one text, each once. */
const join = (...texts: string[]) =>
  [...new Set(texts.flatMap((text) => text.split(';')).filter((piece) => piece.trim()))].join(';');

export const addConditions = (held: QuestionText, text: string): QuestionText => {
  const whole = join(held.inputText, text);
  return {...held, inputText: whole, lastInputText: whole};
};

export const typeText = (held: QuestionText, text: string): QuestionText =>
  text ? {...held, inputText: text, isTyped: true} : noQuestion;

/** Adds a suggestion behind those that stand there, unless it is the last of them. */
export const addSuggestion = (held: QuestionText, text: string): QuestionText => {
  const last = held.inputText.split('；').at(-1);
  if (!text || last === text) {
    return held;
  }
  return {...held, inputText: `${held.inputText}${last ? '；' : ''}${text}`};
};

/** What is asked with it. In a hint's extra mode the typed text narrows the question that the hint names. */
export const questionOf = (held: QuestionText, {isExtra, askcontent}: Partial<InputHint>) => {
  const {inputText, lastInputText, isTyped} = held;
  if (!isExtra || !isTyped || !inputText.trim()) {
    return inputText;
  }
  const end = inputText.startsWith(lastInputText) ? lastInputText.length : 0;
  return join(String(askcontent ?? ''), inputText.slice(0, end), inputText.slice(end));
};
