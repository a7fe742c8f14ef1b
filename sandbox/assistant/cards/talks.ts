/*
 * Makes one answer in sentences and two that carry an order for the app, each filed under the
 * exact question.
 */
import {answerOf, type CardAnswer} from './answer';

/**
 * The order is JSON text inside the answer, so its reader must parse `display_answer` separately.
 */
const order = (action: string, functionsName: string[], params: object) => ({
  content: {question_type: '掌易功能跳转', display_answer: JSON.stringify({action, functionsName, params})},
});

/**
 * The code has no exchange suffix here, unlike '600888.SH' in the tables.
 */
const STOCK = {stockname: '远岫医药', stockcode: '600888', marketId: '17'};

/** Answers in plain sentences, and orders that the app carries out. */
export const TALKS: Record<string, CardAnswer> = {
  什么是市盈率: answerOf('talk', [
    {
      content: {
        answer:
          '<p><strong>市盈率</strong>是股价与每股收益之比，说明按现在的盈利多少年收回本金。</p><p>行业之间<span style="color:rgb(233,48,48)">不能直接比较</span>，<a href="https://example.com/pe?from=chat&amp;id=1">看看各行业的水平</a>。</p>',
      },
    },
  ]),
  远岫医药涨到100元提醒我: answerOf('command', [
    order('function', ['AddAlarm'], {...STOCK, alarmType: 'a', value: '100'}),
  ]),
  把远岫医药加入自选: answerOf('command', [order('function', ['AddSelfStock'], STOCK)]),
};
