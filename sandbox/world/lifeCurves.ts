/*
 * Prepares saved life curves for up to seven of a manager's clients, mixing what their records and
 * portfolios say with random figures for house, salary and spending. The result is newest first,
 * as ids and times both fall with the position.
 */
import type {LifeCurveModel} from '../../src/core/api/lifeCurve';
import {ageOf, type Client} from './clients';
import {portfolioFigures} from './portfolios';
import {createRandom} from './random';

/** A client's situation that the manager has saved. */
export type SavedLifeCurve = {
  id: number;
  time: number;
  model: LifeCurveModel;
};

/**
 * Clients of unknown age count as 99 and are left out. The limit of 52 keeps everyone short of the
 * retirement ages set below, 55 and 60.
 */
export const createLifeCurves = (clients: readonly Client[]): SavedLifeCurve[] => {
  const random = createRandom('life curves');
  return clients
    .filter(({record}) => (ageOf(record) ?? 99) < 52)
    .slice(0, 7)
    .map(({record, portfolio}, i) => {
      // Drawn ahead of the model because living expenses are a share of it: a salary of 40 gives
      // 12 to 24.
      const salary = random.whole(18, 60);
      return {
        id: 507 - i,
        time: Date.now() - i * 43 * 3600 * 1000,
        model: {
          client: {
            client_name: record.client_name,
            client_sex: record.sex === 'F' ? 'F' : 'M',
            client_age: ageOf(record) ?? 35,
            retire_age: record.sex === 'F' ? 55 : 60,
            existing_house_value: random.whole(80, 600),
            investible_assets: Number((portfolioFigures(portfolio).position_assets / 10000).toFixed(2)),
            salary,
            invest_return_rate: random.whole(8, 14) / 2,
            daily_living_expense: Math.round(salary * random.between(0.3, 0.6)),
          },
          assets: null,
          income: null,
          expenditure: null,
          house_purchasing: null,
          economic_index: null,
          save: 'Y',
          template_id: null,
        },
      };
    });
};
