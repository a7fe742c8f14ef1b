import {screens, steps} from '../../core/screens';

export const calculatorRoutes = {
  ...screens({
    InvestmentQuotaPage: () => import('./InvestmentQuotaPage/InvestmentQuotaPage'),
    JisuanqiMainPage: () => import('./JisuanqiMainPage/JisuanqiMainPage'),
    MobanRecordPage: () => import('./templates/MobanRecordPage'),
    MyMobanPage: () => import('./templates/MyMobanPage'),
    SelectFundPage: () => import('./SelectFundPage'),
  }),
  ...steps({
    CalcResultPage: () => import('./CalcResultPage'),
    DTCyclePage: () => import('./InvestmentCyclePage/DTCyclePage'),
    EditMoBanNamePage: () => import('./templates/EditMoBanNamePage'),
    InvestmentCyclePage: () => import('./InvestmentCyclePage/InvestmentCyclePage'),
    MoBanDetailsPage: () => import('./templates/MoBanDetailsPage'),
  }),
};
