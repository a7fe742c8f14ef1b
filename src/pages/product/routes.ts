import {screens} from '../../core/screens';

export const productRoutes = screens({
  FundsDiagnosisPage: () => import('./FundsDiagnosisPage'),
  JijinZhenduanPage: () => import('./JijinZhenduanPage/JijinZhenduanPage'),
  JijinZhenduanSearchPage: () => import('./JijinZhenduanSearchPage'),
  PrivateFundsPage: () => import('./PrivateFundsPage/PrivateFundsPage'),
  ProductComparePage: () => import('./ProductComparePage/ProductComparePage'),
  ProductFilterPage: () => import('./ProductFilterPage/ProductFilterPage'),
  ProductSelectPage: () => import('./ProductSelectPage/ProductSelectPage'),
  SearchProductPage: () => import('./SearchProductPage/SearchProductPage'),
  SelectIssuerBankPage: () => import('./SelectIssuerBankPage/SelectIssuerBankPage'),
});
