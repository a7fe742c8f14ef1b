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
  FundInfoEditPage: () => import('./inputForm/FundInfoEditPage'),
  FundInfoListPage: () => import('./fundChoice/FundInfoListPage'),
  FundZuheDetailPage: () => import('./fundChoice/FundZuheDetailPage'),
  FundZuheListPage: () => import('./fundChoice/FundZuheListPage'),
  InputChicangInforPage: () => import('./inputForm/InputChicangInforPage'),
  SelectProductPage: () => import('./fundChoice/SelectProductPage'),
  ZPHChooseFundSearchPage: () => import('./fundChoice/ZPHChooseFundSearchPage'),
  ZPHFundInfoEditPage: () => import('./inputForm/ZPHFundInfoEditPage'),
  ZPHXJFundInfoEditPage: () => import('./inputForm/ZPHXJFundInfoEditPage'),
});
