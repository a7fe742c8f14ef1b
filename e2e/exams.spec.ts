import {PAPERS} from '../sandbox/world/exams';
import {expect, signIn, test} from './app';

test.use({viewport: {width: 375, height: 812}, hasTouch: true});
test.setTimeout(90_000);

test('a paper is left in the middle and handed in, and its wrong answers repeated until all are right', async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  const paper = PAPERS.find(({name}) => name === '2025年上半年基金基础知识真题') as (typeof PAPERS)[number];
  const begin = (type: string) => {
    const param = {exam_paper_id: paper.id, subject_id: 101};
    const params = btoa(JSON.stringify({modelType: 'model_zhenti', type, eType: 'ZT', param}));
    return openApp(`/?push=${JSON.stringify({action: `zeda://ventaro/ExamStartPage?params=${params}`})}`);
  };
  let app = await begin('type_start');
  const see = (text: string) => app.getByText(text, {exact: true}).filter({visible: true}).last();
  /** The screen that is opened or left slides, and would take a tap that is meant for the other. */
  const settle = () => page.waitForTimeout(500);
  const tap = async (text: string) => {
    await see(text).tap();
    await settle();
  };
  /** Answers the question that is shown, and goes on. */
  const answer = async (isRight: boolean, next = '下一题') => {
    const shown = await app
      .getByText(/\u00a0{9}/)
      .last()
      .textContent();
    const {right, options} = paper.questions.find(({text}) =>
      shown?.endsWith(text),
    ) as (typeof paper.questions)[number];
    const letters = isRight ? right.split(',') : [right === 'A' ? 'B' : 'A'];
    for (const letter of letters) {
      await see(options[letter.charCodeAt(0) - 65] ?? '').tap();
    }
    await tap(next);
  };

  await tap('开始答题');
  for (const isRight of [true, false, true, true]) {
    await answer(isRight);
  }
  await app.getByLabel('返回').last().tap();
  await tap('确定');

  // Whoever comes back goes on with the fifth.
  app = await begin('type_going');
  await expect(see('4')).toBeVisible();
  await tap('开始答题');
  await expect(app.getByText('5/10')).toBeVisible();
  for (const isRight of [true, true, false, true, true]) {
    await answer(isRight);
  }
  await tap('提交试卷');
  await tap('确定');
  await expect(app.getByText('7/10')).toBeVisible();

  await tap('错题训练');
  await answer(true);
  await answer(false);
  await answer(true, '完成');
  await tap('确定');
  await expect(app.getByLabel(/答错$/)).toHaveCount(1);
  await tap('错题训练');
  await answer(true, '完成');
  await tap('确定');
  await expect(see('恭喜答对全部错题')).toBeVisible();
});
