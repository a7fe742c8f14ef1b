import {onlyNewest} from './onlyNewest';

test.each([
  ['in their order', [0, 1], [true, true], ['0', '1']],
  ['the wrong way round', [1, 0], [true, true], ['1']],
  ['the wrong way round, the newer one a failure', [1, 0], [true, false], ['failed', '0']],
])('answers that come %s', (_case, order, isSucc, heard) => {
  const shown: string[] = [];
  const newest = onlyNewest();
  const answers = isSucc.map(() => newest((isFine: boolean, text: string) => shown.push(isFine ? text : 'failed')));
  for (const question of order) {
    answers[question]?.(isSucc[question], String(question));
  }
  expect(shown).toEqual(heard);
});
