import {editors, screens} from '../../core/screens';

export const calculatorRoutes = {
  ...screens({
    CalcResultPage: {load: () => import('./CalcResultPage'), fromOutside: []},
    DTCyclePage: {
      load: () => import('./InvestmentCyclePage/DTCyclePage'),
      fromOutside: [],
      openOnceFor: ({selectData}) => [selectData?.pid],
    },
    InvestmentQuotaPage: () => import('./InvestmentQuotaPage/InvestmentQuotaPage'),
    JisuanqiMainPage: {load: () => import('./JisuanqiMainPage/JisuanqiMainPage'), fromOutside: []},
    MoBanDetailsPage: {
      load: () => import('./templates/MoBanDetailsPage'),
      fromOutside: [],
      openOnceFor: ({data}) => [data?.templateId],
    },
    MobanRecordPage: {load: () => import('./templates/MobanRecordPage'), fromOutside: []},
    MyMobanPage: () => import('./templates/MyMobanPage'),
  }),
  ...editors({
    EditMoBanNamePage: () => import('./templates/EditMoBanNamePage'),
    InvestmentCyclePage: () => import('./InvestmentCyclePage/InvestmentCyclePage'),
    SelectFundPage: () => import('./SelectFundPage'),
  }),
};
