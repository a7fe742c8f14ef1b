import {screens} from '../../core/screens';

export const screenerRoutes = screens({
  CreateFiltratePage: () => import('./FundFiltratePage/FundFiltratePage'),
  FiltrateItemSearchPage: () => import('./FiltrateItemSearchPage'),
  FundCompanyListPage: () => import('./discovery/FundCompanyListPage'),
  FundFilterPlanListManagerPage: () => import('./FundFilterPlanListManagerPage'),
  FundFilterPlanListPage: () => import('./FundFilterPlanListPage'),
  FundFiltrateDetailPage: () => import('./FundFiltrateDetailPage/FundFiltrateDetailPage'),
  FundFiltratePage: () => import('./FundFiltratePage/FundFiltratePage'),
  NewDevelopmentFundFilterPage: () => import('./discovery/NewDevelopmentFundFilterPage'),
  NewDevelopmentFundPage: () => import('./discovery/NewDevelopmentFundPage'),
  NewDevelopmentFundSearchPage: () => import('./discovery/NewDevelopmentFundSearchPage'),
  ThemeFundDetailPage: () => import('./discovery/ThemeFundDetailPage'),
  ThemeFundListPage: () => import('./discovery/ThemeFundListPage'),
  ThemeFundSearchPage: () => import('./discovery/ThemeFundSearchPage'),
  ModifyFiltrateNamePage: () => import('./ModifyFiltrateNamePage'),
  ModifyFiltratePage: () => import('./FundFiltratePage/FundFiltratePage'),
  FundFilterSearchPage: () => import('./FundFilterSearchPage/FundFilterSearchPage'),
});
