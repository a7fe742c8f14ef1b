import {screens} from '../../core/screens';

export const productRoutes = screens({
  BaoxianPage: () => import('./BaoxianPage'),
  FundsDiagnosisPage: () => import('./FundsDiagnosisPage'),
  GlodAccountCalcPage: () => import('./GlodAccountCalcPage/GlodAccountCalcPage'),
  JijinZhenduanPage: () => import('./JijinZhenduanPage/JijinZhenduanPage'),
  JijinZhenduanSearchPage: () => import('./JijinZhenduanSearchPage'),
  JijinZuhePage: () => import('./JijinZuhePage'),
  MarketAnalysisPage: () => import('./MarketAnalysisPage'),
  PrivateFundsPage: () => import('./PrivateFundsPage/PrivateFundsPage'),
  ProductComparePage: () => import('./ProductComparePage/ProductComparePage'),
  ProductFilterPage: () => import('./ProductFilterPage/ProductFilterPage'),
  ProductSelectPage: () => import('./ProductSelectPage/ProductSelectPage'),
  PublicFundsPage: () => import('./PublicFundsPage/PublicFundsPage'),
  RiskPromptPage: () => import('./RiskPromptPage'),
  SearchProductPage: () => import('./SearchProductPage/SearchProductPage'),
  SelectIssuerBankPage: () => import('./SelectIssuerBankPage/SelectIssuerBankPage'),
  XintuoPage: () => import('./XintuoPage'),
  YinhangLicaiPage: () => import('./YinhangLicaiPage'),
});
