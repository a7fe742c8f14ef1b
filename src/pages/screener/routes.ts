import {screens, steps} from '../../core/screens';

export const screenerRoutes = {
  ...screens({
    CreateFiltratePage: () => import('./FundFiltratePage/FundFiltratePage'),
    FundFilterPlanListManagerPage: () => import('./FundFilterPlanListManagerPage'),
    FundFilterPlanListPage: () => import('./FundFilterPlanListPage'),
    FundFiltratePage: () => import('./FundFiltratePage/FundFiltratePage'),
    NewDevelopmentFundPage: () => import('./discovery/NewDevelopmentFundPage'),
    NewDevelopmentFundSearchPage: () => import('./discovery/NewDevelopmentFundSearchPage'),
    ThemeFundDetailPage: () => import('./discovery/ThemeFundDetailPage'),
    ThemeFundListPage: () => import('./discovery/ThemeFundListPage'),
    ThemeFundSearchPage: () => import('./discovery/ThemeFundSearchPage'),
    FundFilterSearchPage: () => import('./FundFilterSearchPage/FundFilterSearchPage'),
  }),
  ...steps({
    FiltrateItemSearchPage: () => import('./FiltrateItemSearchPage'),
    FundCompanyListPage: () => import('./discovery/FundCompanyListPage'),
    FundFiltrateDetailPage: () => import('./FundFiltrateDetailPage/FundFiltrateDetailPage'),
    NewDevelopmentFundFilterPage: () => import('./discovery/NewDevelopmentFundFilterPage'),
    ModifyFiltrateNamePage: () => import('./ModifyFiltrateNamePage'),
    ModifyFiltratePage: () => import('./FundFiltratePage/FundFiltratePage'),
  }),
};
