import {screens} from '../../core/screens';

export const productRoutes = screens({
  FundsDiagnosisPage: () => import('./FundsDiagnosisPage'),
  JijinZhenduanPage: () => import('./JijinZhenduanPage/JijinZhenduanPage'),
  JijinZhenduanSearchPage: () => import('./JijinZhenduanSearchPage'),
  PrivateFundsPage: () => import('./PrivateFundsPage/PrivateFundsPage'),
  ProductFilterPage: () => import('./ProductFilterPage/ProductFilterPage'),
  SelectIssuerBankPage: () => import('./SelectIssuerBankPage/SelectIssuerBankPage'),
});
