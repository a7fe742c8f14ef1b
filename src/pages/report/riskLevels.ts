import {getRiskLevelList} from '../../core/api/clients';

/** What the risk levels of clients are called, that of level 1 first. They are the same for everybody. */
let riskLevels: string[] = [];

/** Asks the server only until it has told them once. A failure comes with no levels and the server's message. */
export const loadRiskLevels = (done: (levels: string[], fault?: string) => void) => {
  if (riskLevels.length > 0) {
    done(riskLevels);
    return;
  }
  getRiskLevelList((isSucc, levels) => {
    if (!isSucc) {
      done([], levels);
      return;
    }
    riskLevels = levels.map(({risk_level, risk_type}) => `${risk_level}（${risk_type}）`);
    done(riskLevels);
  });
};
