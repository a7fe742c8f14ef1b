import type {InputHint} from './BottomSuggestionReducer';

/** The text in the input field. Only typing changes it while the user types: the keyboard may still be composing a character. */
export type QuestionText = {
  inputText: string;
  /** The text as it was when conditions were last added. What the user types behind it is another condition. */
  lastInputText: string;
  /** Whether the user has typed. A text that only the app has put there is a whole question. */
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

/** The question to send. With a hint that has `isExtra`, the typed text narrows the question that the hint names. */
export const questionOf = (held: QuestionText, {isExtra, askcontent}: Partial<InputHint>) => {
  const {inputText, lastInputText, isTyped} = held;
  if (!isExtra || !isTyped || !inputText.trim()) {
    return inputText;
  }
  const end = inputText.startsWith(lastInputText) ? lastInputText.length : 0;
  return join(String(askcontent ?? ''), inputText.slice(0, end), inputText.slice(end));
};
