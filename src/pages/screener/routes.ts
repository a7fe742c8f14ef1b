import {screens, steps} from '../../core/screens';

export const screenerRoutes = {
  ...screens({
    FundFilterPlanListManagerPage: () => import('./FundFilterPlanListManagerPage'),
    FundFilterPlanListPage: () => import('./FundFilterPlanListPage'),
    NewDevelopmentFundPage: () => import('./discovery/NewDevelopmentFundPage'),
    NewDevelopmentFundSearchPage: () => import('./discovery/NewDevelopmentFundSearchPage'),
    ThemeFundListPage: () => import('./discovery/ThemeFundListPage'),
    ThemeFundSearchPage: () => import('./discovery/ThemeFundSearchPage'),
    FundFilterSearchPage: () => import('./FundFilterSearchPage/FundFilterSearchPage'),
  }),
  ...steps(
    {
      CreateFiltratePage: () => import('./FundFiltratePage/FundFiltratePage'),
      FiltrateItemSearchPage: () => import('./FiltrateItemSearchPage'),
      FundCompanyListPage: () => import('./discovery/FundCompanyListPage'),
      FundFiltrateDetailPage: () => import('./FundFiltrateDetailPage/FundFiltrateDetailPage'),
      FundFiltratePage: () => import('./FundFiltratePage/FundFiltratePage'),
      ModifyFiltrateNamePage: () => import('./ModifyFiltrateNamePage'),
      ModifyFiltratePage: () => import('./FundFiltratePage/FundFiltratePage'),
      NewDevelopmentFundFilterPage: () => import('./discovery/NewDevelopmentFundFilterPage'),
      ThemeFundDetailPage: () => import('./discovery/ThemeFundDetailPage'),
    },
    {FundFiltratePage: ['planId'], ThemeFundDetailPage: ['theme_code']},
  ),
};
