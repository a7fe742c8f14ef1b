import {getRiskLevelList} from '../../core/api/clients';
import {success} from '../../core/api/NetWorkUtils';
import type {Answer} from '../../core/api/request';

/** What the risk levels of clients are called, that of level 1 first. They are the same for everybody. */
let riskLevels: string[] = [];

/** Asks the server only until the levels have loaded once. */
export const loadRiskLevels = async (): Answer<string[]> => {
  if (riskLevels.length === 0) {
    const answer = await getRiskLevelList();
    if (!answer.isSucc) {
      return answer;
    }
    riskLevels = answer.data.map(({risk_level, risk_type}) => `${risk_level}（${risk_type}）`);
  }
  return success(riskLevels);
};
