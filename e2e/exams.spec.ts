import {PAPERS, type Paper} from '../sandbox/world/exams';
import type {Question} from '../sandbox/world/questions';
import {expect, signIn, test, useFinger} from './app';

test('a paper is interrupted, continued and handed in, and its wrong answers are repeated until all are right', async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  const app = await openApp();
  const {see, tap, back} = useFinger(page);

  const name = '2025年上半年基金基础知识真题';
  const {questions} = PAPERS.find((one) => one.name === name) as Paper;
  /** Answers the question that is shown, and goes on. */
  const answer = async (isRight: boolean, next = '下一题') => {
    // A question's text begins with nine spaces, which leave room for the picture that shows its kind.
    const shown = await app
      .getByText(/\u00a0{9}/)
      .last()
      .textContent();
    const {right, options} = questions.find(({text}) => shown?.endsWith(text)) as Question;
    for (const letter of isRight ? right.split(',') : [right === 'A' ? 'B' : 'A']) {
      await tap(options[letter.charCodeAt(0) - 65] ?? '');
    }
    await tap(next);
  };
  const handIn = async () => {
    await tap('提交试卷');
    await tap('确定');
  };

  for (const text of ['从业考试', '基础知识', '真题', name, '开始答题']) {
    await tap(text);
  }
  for (const isRight of [true, false, true, true]) {
    await answer(isRight);
  }
  await back();
  await tap('确定');

  // The user comes back, and goes on with the fifth question.
  await tap('进行中');
  await tap(name);
  await expect(see('已完成：4/10题')).toBeVisible();
  await tap('开始答题');
  await expect(see('5/10')).toBeVisible();
  for (const isRight of [true, true, false, true, true]) {
    await answer(isRight);
  }
  // The last question is left without an answer.
  await handIn();
  await expect(see('7/10')).toBeVisible();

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

  await back();
  await back();
  await tap('错题集');
  await tap('已温习');
  await expect(see('全部掌握')).toBeVisible();
});

test('a formal exam counts the answers chosen last, also after a lost connection and when its time is up', async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  await page.clock.install();
  const {see, tap, back} = useFinger(page);
  const enter = async () => {
    await openApp();
    await tap('从业考试');
    // The exams are shown one at a time, in turn.
    await see('四季度理财经理上岗考试').waitFor({timeout: 30_000});
    await tap('四季度理财经理上岗考试');
  };

  await enter();
  await tap('开始答题');
  await tap('70%');
  await tap('下一题');
  await tap('上一题');
  await tap('60%');
  await context.setOffline(true);
  await tap('下一题');
  await expect(see('60%')).toBeVisible();
  await tap('80%');
  await context.setOffline(false);
  await tap('下一题');
  await tap('三至六个月支出');
  await back();
  await tap('确定');

  // The user comes back to the same question. The exam's time has gone on.
  await enter();
  await tap('开始答题');
  await expect(see('2/20')).toBeVisible();
  await tap('下一题');
  await tap('12000元');
  await page.clock.fastForward('30:00');
  await expect(see('00:00')).toBeVisible();
  await tap('提交试卷');
  await expect(see('15/100')).toBeVisible();

  await enter();
  await expect(see('15/100')).toBeVisible();
});
