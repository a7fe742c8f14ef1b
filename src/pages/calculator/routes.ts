import {screens} from '../../core/screens';

export const calculatorRoutes = screens({
  CalcResultPage: () => import('./CalcResultPage'),
  DTCyclePage: () => import('./InvestmentCyclePage/DTCyclePage'),
  EditMoBanNamePage: () => import('./templates/EditMoBanNamePage'),
  InvestmentCyclePage: () => import('./InvestmentCyclePage/InvestmentCyclePage'),
  InvestmentQuotaPage: () => import('./InvestmentQuotaPage/InvestmentQuotaPage'),
  JisuanqiMainPage: () => import('./JisuanqiMainPage/JisuanqiMainPage'),
  MoBanDetailsPage: () => import('./templates/MoBanDetailsPage'),
  MobanRecordPage: () => import('./templates/MobanRecordPage'),
  MyMobanPage: () => import('./templates/MyMobanPage'),
  SelectFundPage: () => import('./SelectFundPage'),
});
