import {getH5Url} from '../environment';
import type {Navigate, Screens} from '../navigation';
import {filterSignCode} from './ProductContrastData';

// The first argument of each function is the way to open the page, such as a screen's `this.push`: see `Navigate`.

/** What the opened page may call back, with whatever it has to say. */
type Callback = (...answer: any[]) => void;

/** Money-market funds have a page of their own. */
export const jumpFundDetail = (
  navigate: Navigate,
  fundType: string,
  code: string,
  name: string,
  callback?: Callback,
) => {
  const pageId = fundType === '货币' ? 'publicplacement/monetaryfund' : 'publicplacement/nonmonetaryfund';
  const url = getH5Url(pageId, {fund_code: filterSignCode(code), fund_name: name});
  navigate('FundsDiagnosisPage', {url, type: fundType, callback});
};

export const jumpNewDevelopmentFundDetail = (navigate: Navigate, code: string, name: string, callback?: Callback) => {
  const url = getH5Url('fundnew', {fund_code: filterSignCode(code), fund_name: name});
  navigate('FundsDiagnosisPage', {url, callback});
};

export const jumpFundZhenDuan = (navigate: Navigate, fundType: string, code: string) => {
  const url = getH5Url('funddiagnosis', {fund_code: filterSignCode(code), fund_type: fundType, back: true});
  navigate('FundsDiagnosisPage', {url, type: fundType});
};

export const jumpSimuFundDetail = (navigate: Navigate, code: string, name: string, callback?: Callback) => {
  const url = getH5Url('privateplacement', {fund_code: code, fund_name: name});
  navigate('FundsDiagnosisPage', {url, callback});
};

export const jumpBankLicaiDetail = (navigate: Navigate, code: string, callback?: Callback) => {
  navigate('FundsDiagnosisPage', {url: getH5Url('bankdetail', {product_code: filterSignCode(code)}), callback});
};

export const jumpXintuoDetail = (navigate: Navigate, code: string) => {
  navigate('FundsDiagnosisPage', {url: getH5Url('trustdetail', {product_code: code})});
};

export const jumpBaoxianDetail = (navigate: Navigate, code: string, callback?: Callback) => {
  navigate('FundsDiagnosisPage', {url: getH5Url('insurancedetail', {product_code: code}), callback});
};

/** The fund type that the pages of a fund know, by the kind of fund that a search tells. */
export const fundTypeOf = (kind: string | null | undefined) => (kind === '货币市场型基金' ? '货币' : '非货币');

const SUMMARY_PAGES: Partial<Record<string, string>> = {
  bond: 'publicopinion/bondsummary',
  stock: 'publicopinion/stocksummary',
};

/** What is written about a "fund", "bond" or "stock". */
export const jumpH5YuqingDetailPage = (
  navigate: Navigate,
  codes: string,
  name: string,
  type: string | undefined,
  extra?: Screens['YuQingH5Page'] | null,
) => {
  const url = getH5Url(SUMMARY_PAGES[type ?? ''] ?? 'publicopinion/summary', {codes, name});
  navigate('YuQingH5Page', {url, hideHead: true, ...extra});
};
