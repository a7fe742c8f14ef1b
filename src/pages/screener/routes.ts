import {screens} from '../../core/screens';

export const screenerRoutes = screens({
  CreateFiltratePage: () => import('./FundFiltratePage/FundFiltratePage'),
  FiltrateItemSearchPage: () => import('./FiltrateItemSearchPage'),
  FundFilterPlanListManagerPage: () => import('./FundFilterPlanListManagerPage'),
  FundFilterPlanListPage: () => import('./FundFilterPlanListPage'),
  FundFiltrateDetailPage: () => import('./FundFiltrateDetailPage/FundFiltrateDetailPage'),
  FundFiltratePage: () => import('./FundFiltratePage/FundFiltratePage'),
  ModifyFiltrateNamePage: () => import('./ModifyFiltrateNamePage'),
  ModifyFiltratePage: () => import('./FundFiltratePage/FundFiltratePage'),
  FundFilterSearchPage: () => import('./FundFilterSearchPage/FundFilterSearchPage'),
});
