import {screens} from '../../core/screens';

export const planningRoutes = screens({
  AssetsInfoSetPage: () => import('./settings/AssetsInfoSetPage'),
  AssetsListPage: () => import('./AssetsListPage'),
  AssetsUserNamePage: () => import('./AssetsUserNamePage/AssetsUserNamePage'),
  AssetsUserSharePage: () => import('./AssetsUserSharePage'),
  ExpenditureInfoSetPage: () => import('./settings/ExpenditureInfoSetPage'),
  IncomeInfoSetPage: () => import('./settings/IncomeInfoSetPage'),
  InvestmentInfoSetPage: () => import('./settings/InvestmentInfoSetPage'),
  OptimazationAdvicePage: () => import('./OptimazationAdvicePage'),
  PerfectAssetsPage: () => import('./PerfectAssetsPage'),
  PresetNormPage: () => import('./PresetNormPage'),
  PresetNormSetPage: () => import('./settings/PresetNormSetPage'),
  WealthCurvePage: () => import('./WealthCurvePage'),
});
