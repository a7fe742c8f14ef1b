import type {DingtouTemplate} from '../../src/core/api/calculator';
import {dayFromToday} from './calendar';
import {ageOf, type Fund} from './funds';
import {createRandom} from './random';

const NAMES = ['养老定投计划', '孩子教育金', '王先生三年定投', '稳健组合周投', '指数基金对比'];

/** What the manager has worked out with the calculator: some under a name, some only once. */
export const createCalculations = (funds: readonly Fund[]): DingtouTemplate[] => {
  const random = createRandom('calculations');
  const choice = funds.filter((fund) => fund.kind.code !== 'HB' && ageOf(fund) > 4);
  return Array.from({length: 9}, (_, i) => {
    const cycle = random.pick(['weekly', 'everyTwoWeeks', 'monthly'] as const);
    const templateName = i % 2 ? undefined : NAMES[i / 2];
    return {
      templateId: String(7001 + i),
      templateName,
      mobanChecked: templateName ? '1' : '0',
      showTogether: '1',
      startDateIsFirstPay: '0',
      gmtModified: Date.now() - i * 52 * 3600 * 1000,
      content: random.some(choice, random.whole(1, 3)).map((fund) => ({
        fundCode: fund.code,
        fundName: fund.name,
        cycle,
        regularDay: cycle === 'monthly' ? random.whole(1, 28) : random.pick(['Mon', 'Wed', 'Fri']),
        regularStartDate: dayFromToday(-1095, 'yyyyMMdd'),
        regularEndDate: dayFromToday(-1, 'yyyyMMdd'),
        redemptionDate: dayFromToday(0, 'yyyyMMdd'),
        regularMoney: `${random.pick([500, 1000, 2000])}.00`,
        method: 'bonus',
        rateType: 'front',
        applyRate: '0.15',
        redeemRate: '0.50',
        defaultRate: '1',
      })),
    };
  });
};
