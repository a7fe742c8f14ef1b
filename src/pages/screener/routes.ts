import {editors, screens} from '../../core/screens';

export const screenerRoutes = {
  ...screens({
    FundFilterPlanListManagerPage: () => import('./FundFilterPlanListManagerPage'),
    FundFilterSearchPage: () => import('./FundFilterSearchPage/FundFilterSearchPage'),
    FundFiltrateDetailPage: {load: () => import('./FundFiltrateDetailPage/FundFiltrateDetailPage'), fromOutside: []},
    NewDevelopmentFundPage: () => import('./discovery/NewDevelopmentFundPage'),
    NewDevelopmentFundSearchPage: () => import('./discovery/NewDevelopmentFundSearchPage'),
    ThemeFundDetailPage: {load: () => import('./discovery/ThemeFundDetailPage'), fromOutside: ['theme_code']},
    ThemeFundListPage: () => import('./discovery/ThemeFundListPage'),
    ThemeFundSearchPage: () => import('./discovery/ThemeFundSearchPage'),
  }),
  ...editors({
    CreateFiltratePage: () => import('./FundFiltratePage/FundFiltratePage'),
    FiltrateItemSearchPage: () => import('./FiltrateItemSearchPage'),
    FundCompanyListPage: () => import('./discovery/FundCompanyListPage'),
    FundFilterPlanListPage: () => import('./FundFilterPlanListPage'),
    FundFiltratePage: {load: () => import('./FundFiltratePage/FundFiltratePage'), fromOutside: ['planId']},
    ModifyFiltrateNamePage: () => import('./ModifyFiltrateNamePage'),
    ModifyFiltratePage: {
      load: () => import('./FundFiltratePage/FundFiltratePage'),
      openOnceFor: ({planId}) => [planId],
    },
    NewDevelopmentFundFilterPage: () => import('./discovery/NewDevelopmentFundFilterPage'),
  }),
};
