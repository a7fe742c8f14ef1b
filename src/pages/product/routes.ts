import {screens} from '../../core/screens';

export const productRoutes = screens({
  FundsDiagnosisPage: () => import('./FundsDiagnosisPage'),
  JijinZhenduanPage: () => import('./JijinZhenduanPage/JijinZhenduanPage'),
  JijinZhenduanSearchPage: () => import('./JijinZhenduanSearchPage'),
  PrivateFundsPage: () => import('./PrivateFundsPage/PrivateFundsPage'),
  ProductFilterPage: () => import('./ProductFilterPage/ProductFilterPage'),
  SearchProductPage: () => import('./SearchProductPage/SearchProductPage'),
  SelectIssuerBankPage: () => import('./SelectIssuerBankPage/SelectIssuerBankPage'),
});
