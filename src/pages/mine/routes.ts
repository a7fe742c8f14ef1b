import {editors, screens} from '../../core/screens';

export const mineRoutes = {
  ...screens({
    AICardNewPage: () => import('./AICardNewPage'),
    AllGongGePage: {load: () => import('./AllGongGePage/AllGongGePage'), fromOutside: []},
    CancellationPage: {load: () => import('./CancellationPage'), fromOutside: []},
    ConfigPage: () => import('./ConfigPage'),
    DaXinRiLiPage: () => import('./DaXinRiLiPage'),
    DepartmentCertificationPage: {
      load: () => import('./JigouAuthPage/DepartmentCertificationPage'),
      fromOutside: ['data.inst_id'],
    },
    DownloadAppPage: {load: () => import('./DownloadAppPage'), fromOutside: []},
    ExamineAndSubmitPage: () => import('./JigouAuthPage/ExamineAndSubmitPage'),
    FeedbackPage: () => import('./FeedbackPage'),
    H5ProtocolTestPage: () => import('./H5ProtocolTestPage/H5ProtocolTestPage'),
    InstEditInfoPage: {load: () => import('./JigouAuthPage/InstEditInfoPage'), fromOutside: []},
    JigouAuthPage: () => import('./JigouAuthPage/JigouAuthPage'),
    MessageAbstractPage: {load: () => import('./MessageAbstractPage'), fromOutside: []},
    MessageCenterPage: () => import('./MessageCenterPage'),
    MineProductPage: () => import('./MineProductPage'),
    ModifyNicknamePage: () => import('./ModifyNicknamePage'),
    PersonalCenterPage: () => import('./PersonalCenterPage'),
    PrivacyPage: {load: () => import('./PrivacyPage'), fromOutside: []},
    PushSettingPage: () => import('./PushSettingPage'),
    StaffCertificationPage: {load: () => import('./JigouAuthPage/StaffCertificationPage'), fromOutside: []},
    SystemSetupPage: () => import('./SystemSetupPage'),
    TestCasePage: () => import('./TestCasePage/TestCasePage'),
    ThemeSetPage: () => import('./ThemeSetPage'),
    VersionInfoPage: () => import('./VersionInfoPage'),
  }),
  ...editors({
    ChangeInfoPage: () => import('../../commonView/fields/ChangeInfoPage'),
    UploadHeadPage: () => import('./UploadHeadPage'),
  }),
};
