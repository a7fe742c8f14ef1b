import {editors, screens} from '../../core/screens';

export const productRoutes = {
  ...screens({
    BaoxianPage: () => import('./BaoxianPage'),
    FundsDiagnosisPage: {load: () => import('./FundsDiagnosisPage'), followsParams: true},
    GlodAccountCalcPage: () => import('./GlodAccountCalcPage/GlodAccountCalcPage'),
    JijinZhenduanPage: () => import('./JijinZhenduanPage/JijinZhenduanPage'),
    JijinZhenduanSearchPage: () => import('./JijinZhenduanSearchPage'),
    JijinZuhePage: () => import('./JijinZuhePage'),
    MarketAnalysisPage: () => import('./MarketAnalysisPage'),
    PrivateFundsPage: () => import('./PrivateFundsPage/PrivateFundsPage'),
    ProductComparePage: () => import('./ProductComparePage/ProductComparePage'),
    PublicFundsPage: () => import('./PublicFundsPage/PublicFundsPage'),
    SearchProductPage: () => import('./SearchProductPage/SearchProductPage'),
    XintuoPage: () => import('./XintuoPage'),
    YinhangLicaiPage: () => import('./YinhangLicaiPage'),
  }),
  ...editors({
    ProductFilterPage: () => import('./ProductFilterPage/ProductFilterPage'),
    ProductSelectPage: () => import('./ProductSelectPage/ProductSelectPage'),
    RiskPromptPage: () => import('./RiskPromptPage'),
    SelectIssuerBankPage: () => import('./SelectIssuerBankPage/SelectIssuerBankPage'),
  }),
};
