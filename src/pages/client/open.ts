import type {PortfolioFund} from '../../core/api/portfolios';
import type {Id} from '../../core/ids';
import {type Navigate, type Navigation, openers} from '../../core/navigation';

/** One fund that a client holds. `isNew` tells whether it's still in its subscription period. */
export const openFundAssetsPage = (
  navigate: Navigate,
  fund_code: string,
  fund_name: string,
  zuhe_code: string,
  client_id: Id,
  isNew = false,
) => navigate('FundAssetsPage', {fund_code, fund_name, zuhe_code, client_id, isNew});

/** A client's plans to buy one fund periodically. */
export const openDingtouPlanPage = (
  navigation: Navigation | undefined,
  fund_code: string,
  fund_name: string,
  fund_type: string | undefined,
  client_id: Id,
) => openers(navigation).push('DingtouPlanPage', {fund_code, fund_name, fund_type, client_id});

export const openAllDtjhPage = (
  navigate: Navigate,
  client_id: Id,
  zuhe_code: string,
  zuheCodeList: PortfolioFund[],
  initPage = 0,
) => navigate('AllDtjhPage', {client_id, zuhe_code, zuheCodeList, initPage});

/** Buys funds for a client. The callback gets what the page sends. */
export const openJijinShengouPage = (
  navigate: Navigate,
  zuhe_code: string,
  client_id: Id,
  callback?: (data: unknown) => void,
) => navigate('JijinShengouPage', {zuhe_code, client_id, callback});

/** Chooses the fund of a new plan. */
export const openDTSelectFundPage = (
  navigate: Navigate,
  client_id: Id,
  zuheCodeList: PortfolioFund[],
  zuhe_code: string,
) => navigate('DTSelectFundPage', {client_id, zuheCodeList, zuhe_code});
