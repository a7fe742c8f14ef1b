import {screens} from '../../core/screens';

export const reportRoutes = screens({
  AddClientPage: () => import('./AddClientPage'),
  ChiCangDiagnosisPage: () => import('./home/ChiCangDiagnosisPage'),
  ChiCangListManagePage: () => import('./ChiCangListManagePage'),
  ChiCangReportDetailPage: () => import('./ChiCangReportDetailPage'),
  ChooseFundPage: () => import('./fundChoice/ChooseFundPage'),
  EditClientPage: () => import('./EditClientPage'),
  EditUserTagPage: () => import('./clientForm/EditUserTagPage'),
  EditValuePage: () => import('./clientForm/EditValuePage'),
  EditYqsylPage: () => import('./clientForm/EditYqsylPage'),
  FundInfoListPage: () => import('./fundChoice/FundInfoListPage'),
  FundZuheDetailPage: () => import('./fundChoice/FundZuheDetailPage'),
  FundZuheListPage: () => import('./fundChoice/FundZuheListPage'),
  SelectProductPage: () => import('./fundChoice/SelectProductPage'),
  ZPHChooseFundSearchPage: () => import('./fundChoice/ZPHChooseFundSearchPage'),
});
