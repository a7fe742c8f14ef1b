import {screens, steps} from '../../core/screens';

export const clientRoutes = {
  ...screens({
    AllDtjhPage: () => import('./AllDtjhPage'),
    AllHistoryTalkPage: () => import('./AllHistoryTalkPage'),
    AllJjzcPage: () => import('./AllJjzcPage'),
    AssetsTypePage: () => import('./AssetsTypePage'),
    ChatPage: () => import('./ChatPage/ChatPage'),
    ClientMainPage: () => import('./ClientMainPage/ClientMainPage'),
    ClientTransListPage: () => import('./ClientTransListPage'),
    ConversationPage: () => import('./ConversationPage/ConversationPage'),
    CustomerAnalysisDetailPage: () => import('./CustomerAnalysisDetailPage'),
    DealUserAllPage: () => import('./DealUserAllPage'),
    DingtouPlanPage: () => import('./DingtouPlanPage'),
    FundAssetsPage: () => import('./FundAssetsPage'),
    JijinShengouPage: () => import('./JijinShengouPage'),
    MarketingBrowseTracksContent: () => import('../../commonView/BrowseTracks/MarketingBrowseTracksContent'),
    MarketingLeadsPage: () => import('./MarketingLeadsPage/MarketingLeadsPage'),
    MarketingLeadsSearchPage: () => import('./MarketingLeadsSearchPage'),
    MAVisitorBigDataPage: () => import('./MAVisitorBigDataPage'),
    SearchClientPage: () => import('./SearchClientPage'),
    SearchConversationPage: () => import('./SearchConversationPage'),
    VisitorListPage: () => import('./VisitorListPage'),
    VisitorSearchPage: () => import('./VisitorSearchPage'),
  }),
  ...steps({
    AddServiceMemoPage: () => import('./AddServiceMemoPage'),
    CustomerRemarkPage: () => import('./CustomerRemarkPage'),
    DTSelectFundPage: () => import('./DTSelectFundPage'),
    RelevanceListPage: () => import('./RelevanceListPage'),
    RelevanceSearchPage: () => import('./RelevanceSearchPage'),
  }),
};
