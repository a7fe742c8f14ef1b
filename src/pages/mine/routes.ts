import {screens, steps} from '../../core/screens';

export const mineRoutes = {
  ...screens({
    AICardNewPage: () => import('./AICardNewPage'),
    CancellationPage: () => import('./CancellationPage'),
    ConfigPage: () => import('./ConfigPage'),
    DaXinRiLiPage: () => import('./DaXinRiLiPage'),
    DepartmentCertificationPage: () => import('./JigouAuthPage/DepartmentCertificationPage'),
    ExamineAndSubmitPage: () => import('./JigouAuthPage/ExamineAndSubmitPage'),
    FeedbackPage: () => import('./FeedbackPage'),
    H5ProtocolTestPage: () => import('./H5ProtocolTestPage/H5ProtocolTestPage'),
    JigouAuthPage: () => import('./JigouAuthPage/JigouAuthPage'),
    MessageCenterPage: () => import('./MessageCenterPage'),
    MineProductPage: () => import('./MineProductPage'),
    ModifyNicknamePage: () => import('./ModifyNicknamePage'),
    PersonalCenterPage: () => import('./PersonalCenterPage'),
    PushSettingPage: () => import('./PushSettingPage'),
    SystemSetupPage: () => import('./SystemSetupPage'),
    TestCasePage: () => import('./TestCasePage/TestCasePage'),
    ThemeSetPage: () => import('./ThemeSetPage'),
    VersionInfoPage: () => import('./VersionInfoPage'),
  }),
  ...steps({
    AllGongGePage: () => import('./AllGongGePage/AllGongGePage'),
    ChangeInfoPage: () => import('../../commonView/fields/ChangeInfoPage'),
    DownloadAppPage: () => import('./DownloadAppPage'),
    InstEditInfoPage: () => import('./JigouAuthPage/InstEditInfoPage'),
    MessageAbstractPage: () => import('./MessageAbstractPage'),
    PrivacyPage: () => import('./PrivacyPage'),
    StaffCertificationPage: () => import('./JigouAuthPage/StaffCertificationPage'),
    UploadHeadPage: () => import('./UploadHeadPage'),
  }),
};
