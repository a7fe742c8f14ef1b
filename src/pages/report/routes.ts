import {editors, screens} from '../../core/screens';

export const reportRoutes = {
  ...screens({
    AddClientPage: () => import('./AddClientPage'),
    ChiCangDiagnosisPage: () => import('./home/ChiCangDiagnosisPage'),
    ChiCangEditMainPage: {load: () => import('./editors/ChiCangEditMainPage'), openOnceFor: ({reportId}) => [reportId]},
    ChiCangHistoryPage: () => import('./home/ChiCangHistoryPage'),
    ChiCangReportDetailPage: {
      load: () => import('./ChiCangReportDetailPage'),
      fromOutside: ['reportId', 'isZCJY', 'type'],
      followsParams: true,
    },
    CompileReportPage: {
      load: () => import('./editors/CompileReportPage'),
      fromOutside: ['reportId'],
      openOnceFor: ({reportId}) => [reportId],
    },
    CustomerNotesPage: {
      load: () => import('./proposalParts/CustomerNotesPage'),
      fromOutside: ['report_id'],
      openOnceFor: ({report_id}) => [report_id],
    },
    EditClientPage: {load: () => import('./EditClientPage'), openOnceFor: ({clientId}) => [clientId]},
    ModuleSettingPage: {
      load: () => import('./proposalParts/ModuleSettingPage'),
      openOnceFor: ({reportId}) => [reportId],
    },
    PersonalCardPage: {
      load: () => import('./proposalParts/PersonalCardPage'),
      openOnceFor: ({reportId}) => [reportId],
    },
    ProposalClientInfoPage: {
      load: () => import('./proposalParts/ProposalClientInfoPage'),
      fromOutside: ['reportId', 'moduleType', 'type'],
      openOnceFor: ({reportId}) => [reportId],
    },
    ZPHJianYiEditPage: {load: () => import('./editors/ZPHJianYiEditPage'), openOnceFor: ({reportId}) => [reportId]},
    ZPHXJNotesPage: {
      load: () => import('./proposalParts/ZPHXJNotesPage'),
      fromOutside: ['report_id'],
      openOnceFor: ({report_id}) => [report_id],
    },
  }),
  ...editors({
    ChiCangClientPage: () => import('./clientImport/ChiCangClientPage'),
    ChiCangClientSearchPage: () => import('./clientImport/ChiCangClientSearchPage'),
    ChiCangListManagePage: () => import('./ChiCangListManagePage'),
    ChooseFundPage: () => import('./fundChoice/ChooseFundPage'),
    CompileReportNamePage: () => import('./editors/CompileReportNamePage'),
    EditIntroPage: () => import('./proposalParts/EditIntroPage'),
    EditNamePage: () => import('./proposalParts/EditNamePage'),
    EditNotePage: () => import('./proposalParts/EditNotePage'),
    EditUserTagPage: () => import('./clientForm/EditUserTagPage'),
    EditValuePage: () => import('./clientForm/EditValuePage'),
    EditYqsylPage: () => import('./clientForm/EditYqsylPage'),
    FundInfoEditPage: () => import('./inputForm/FundInfoEditPage'),
    FundInfoListPage: () => import('./fundChoice/FundInfoListPage'),
    FundZuheDetailPage: () => import('./fundChoice/FundZuheDetailPage'),
    FundZuheListPage: () => import('./fundChoice/FundZuheListPage'),
    InputChicangInforPage: () => import('./inputForm/InputChicangInforPage'),
    SelectProductPage: () => import('./fundChoice/SelectProductPage'),
    SubModuleSettingPage: () => import('./proposalParts/SubModuleSettingPage'),
    ZPHChooseFundSearchPage: () => import('./fundChoice/ZPHChooseFundSearchPage'),
    ZPHFundInfoEditPage: () => import('./inputForm/ZPHFundInfoEditPage'),
    ZPHXJFundInfoEditPage: () => import('./inputForm/ZPHXJFundInfoEditPage'),
  }),
};
