import {screens, steps} from '../../core/screens';

export const planningRoutes = {
  ...screens({
    AssetsListPage: () => import('./AssetsListPage'),
    AssetsUserSharePage: () => import('./AssetsUserSharePage'),
    WealthCurvePage: () => import('./WealthCurvePage'),
  }),
  ...steps({
    AssetsInfoSetPage: () => import('./settings/AssetsInfoSetPage'),
    AssetsUserNamePage: () => import('./AssetsUserNamePage/AssetsUserNamePage'),
    ExpenditureInfoSetPage: () => import('./settings/ExpenditureInfoSetPage'),
    IncomeInfoSetPage: () => import('./settings/IncomeInfoSetPage'),
    InvestmentInfoSetPage: () => import('./settings/InvestmentInfoSetPage'),
    OptimazationAdvicePage: () => import('./OptimazationAdvicePage'),
    PerfectAssetsPage: () => import('./PerfectAssetsPage'),
    PresetNormPage: () => import('./PresetNormPage'),
    PresetNormSetPage: () => import('./settings/PresetNormSetPage'),
  }),
};
