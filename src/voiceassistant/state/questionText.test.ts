import {addConditions, addSuggestion, noQuestion, type QuestionText, questionOf, typeText} from './questionText';

const typed = (text: string) => (held: QuestionText) => typeText(held, text);
const added = (text: string) => (held: QuestionText) => addConditions(held, text);
const suggested = (text: string) => (held: QuestionText) => addSuggestion(held, text);

test.each<[string, ((held: QuestionText) => QuestionText)[], string, string]>([
  [
    'what is typed stays as it is, and narrows the question of the hint',
    [typed('j'), typed('近一年')],
    '近一年',
    'A;近一年',
  ],
  ['conditions come once each', [typed('b'), added('A;b;c')], 'b;A;c', 'A;b;c'],
  ['a text typed behind a condition is another condition', [added('b'), typed('bc')], 'bc', 'A;b;c'],
  ['unless the condition was changed', [added('b;c'), typed('b;d')], 'b;d', 'A;b;d'],
  ['blanks are no condition', [typed('  ')], '  ', '  '],
  ['a text that the user has not typed is a whole question', [added('b')], 'b', 'b'],
  ['also after a text that was deleted', [typed('x'), typed(''), suggested('y')], 'y', 'y'],
  ['a suggestion stands behind the text', [typed('x'), suggested('y')], 'x；y', 'A;x；y'],
  ['a suggestion that stands there already adds nothing', [suggested('y'), suggested('y')], 'y', 'y'],
  ['nor does an empty one', [suggested('y'), suggested('')], 'y', 'y'],
  ['behind a "；" a suggestion needs no other', [typed('x；'), suggested('y')], 'x；y', 'A;x；y'],
])('%s', (_, steps, text, question) => {
  const held = steps.reduce((before, step) => step(before), noQuestion);
  expect([held.inputText, questionOf(held, {isExtra: true, askcontent: 'A'})]).toEqual([text, question]);
  expect(questionOf(held, {askcontent: 'A'})).toBe(text);
});
