import {editors, screens} from '../../core/screens';

export const planningRoutes = {
  ...screens({
    OptimazationAdvicePage: {load: () => import('./OptimazationAdvicePage'), fromOutside: []},
    WealthCurvePage: {load: () => import('./WealthCurvePage'), fromOutside: []},
  }),
  ...editors({
    AssetsInfoSetPage: () => import('./settings/AssetsInfoSetPage'),
    AssetsListPage: () => import('./AssetsListPage'),
    AssetsUserNamePage: () => import('./AssetsUserNamePage/AssetsUserNamePage'),
    AssetsUserSharePage: () => import('./AssetsUserSharePage'),
    ExpenditureInfoSetPage: () => import('./settings/ExpenditureInfoSetPage'),
    IncomeInfoSetPage: () => import('./settings/IncomeInfoSetPage'),
    InvestmentInfoSetPage: () => import('./settings/InvestmentInfoSetPage'),
    PerfectAssetsPage: () => import('./PerfectAssetsPage'),
    PresetNormPage: () => import('./PresetNormPage'),
    PresetNormSetPage: () => import('./settings/PresetNormSetPage'),
  }),
};
