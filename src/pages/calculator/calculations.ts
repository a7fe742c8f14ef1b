import {openBrowserPage} from '../../commonView/BrowserPage/openBrowserPage';
import type {DingtouFundSetting} from '../../core/api/calculator';
import {MSG_REFRESH_DINGTOU_HISTORY} from '../../core/EventNames';
import {getH5Url} from '../../core/environment';
import {raiseEvent} from '../../core/events';
import {GlobalData} from '../../core/GlobalData';
import type {Id} from '../../core/ids';
import type {Navigate} from '../../core/navigation';
import {setUserShowTogether, setUserStartDateFirstPay} from '../../core/StorageUtils';

/** How many funds a calculation can have. */
export const MOST_FUNDS = 4;

/** "1" for on, as the server writes it. */
export const flagOf = (isOn: boolean) => (isOn ? '1' : '0');

/** How the user wants every calculation to be done. */
export type Settings = {
  /** The result adds up the fees of all funds. */
  showTogether: boolean;
  /** The first payment is on the start date itself. */
  startDateIsFirstPay: boolean;
};

export const keepSettings = ({showTogether, startDateIsFirstPay}: Settings) => {
  setUserShowTogether(flagOf(showTogether));
  setUserStartDateFirstPay(flagOf(startDateIsFirstPay));
};

/** The settings as this phone knows them. Before the server has sent them, they are all off: see `areSettingsKnown`. */
export const knownSettings = (): Settings => ({
  showTogether: GlobalData.dingTouShowTogether === '1',
  startDateIsFirstPay: GlobalData.dingTouStartDateFirstpay === '1',
});

export const areSettingsKnown = () => Boolean(GlobalData.dingTouShowTogether && GlobalData.dingTouStartDateFirstpay);

/** Gives each fund its index, by which a setting that was changed gets back to its place. */
export const withNumbers = (funds: DingtouFundSetting[]) => funds.map((fund, index) => ({...fund, index}));

type Fund = {code: string; name: string};

export const fundsOf = (content: DingtouFundSetting[]): Fund[] =>
  content.map(({fundCode: code, fundName: name}) => ({code, name}));

/** Opens the web page with the result of a calculation. If it's a new one, the history is loaded again when the page closes. */
export const openResult = (
  navigate: Navigate,
  template_id: Id | undefined,
  show_together: string | boolean,
  funds: Fund[] = [],
  isNew = false,
) => {
  const [fund, ...others] = funds;
  const single = fund && others.length === 0 ? {fund_name: fund.name, fund_code: fund.code} : null;
  const address = getH5Url('fixedcalculator/result', {template_id, show_together, ...single});
  const callback = () => raiseEvent(MSG_REFRESH_DINGTOU_HISTORY);
  openBrowserPage(navigate, address, true, isNew ? {callback} : null);
};

/** Opens the result of an example. */
export const openExample = (navigate: Navigate) => openResult(navigate, 'example', false);
