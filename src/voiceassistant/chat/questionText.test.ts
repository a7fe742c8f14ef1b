/*
 * Runs chains of edits on the text of the input field. Each step gets the record that the last one
 * returned, beginning with `noQuestion`, and only the final text is compared.
 */
import {addConditions, addSuggestion, noQuestion, type QuestionText, typeText} from './questionText';

const extra = {isExtra: true, askcontent: 'A'};
const typed = (text: string) => (held: QuestionText) => typeText(held, text, extra);
/**
 * `true` marks the condition as one from outside. After 'b', typing 'bc' therefore counts as
 * adding 'c', which gives 'b;c'.
 */
const added = (text: string) => (held: QuestionText) => addConditions(held, text, true);
const suggested = (text: string) => (held: QuestionText) => addSuggestion(held, text);

test.each<[string, ((held: QuestionText) => QuestionText)[], string]>([
  ['what is typed narrows the question of the hint', [typed('b')], 'A;b'],
  ['conditions come once each', [typed('b'), added('b;c')], 'A;b;c'],
  ['typing goes on behind a condition', [added('b'), typed('bc')], 'b;c'],
  ['and may take away', [typed('b'), typed('A')], 'A'],
  ['a suggestion stands behind the text', [(held) => typeText(held, 'x', {}), suggested('y')], 'x；y'],
  ['one that stands there already adds nothing', [suggested('y'), suggested('y')], 'y'],
  ['an open end takes it as it is', [(held) => typeText(held, 'x；', {}), suggested('y')], 'x；y'],
])('%s', (_, steps, text) => {
  expect(steps.reduce((held, step) => step(held), noQuestion).inputText).toBe(text);
});
