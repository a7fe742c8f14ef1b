import {screens, steps} from '../../core/screens';

export const clientRoutes = {
  ...screens({
    AllDtjhPage: () => import('./AllDtjhPage'),
    AllJjzcPage: () => import('./AllJjzcPage'),
    AssetsTypePage: () => import('./AssetsTypePage'),
    ChatPage: () => import('./ChatPage/ChatPage'),
    ConversationPage: () => import('./ConversationPage/ConversationPage'),
    CustomerAnalysisDetailPage: () => import('./CustomerAnalysisDetailPage'),
    DealUserAllPage: () => import('./DealUserAllPage'),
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
  ...steps(
    {
      AddServiceMemoPage: () => import('./AddServiceMemoPage'),
      AllHistoryTalkPage: () => import('./AllHistoryTalkPage'),
      ClientMainPage: () => import('./ClientMainPage/ClientMainPage'),
      ClientTransListPage: () => import('./ClientTransListPage'),
      CustomerRemarkPage: () => import('./CustomerRemarkPage'),
      DingtouPlanPage: () => import('./DingtouPlanPage'),
      DTSelectFundPage: () => import('./DTSelectFundPage'),
      FundAssetsPage: () => import('./FundAssetsPage'),
      RelevanceListPage: () => import('./RelevanceListPage'),
      RelevanceSearchPage: () => import('./RelevanceSearchPage'),
    },
    {
      AllHistoryTalkPage: ['visitorId'],
      ClientMainPage: ['client_id', 'visitor_id', 'is_visitor', 'index'],
      ClientTransListPage: ['portfolio_code', 'code', 'pageIndex'],
      FundAssetsPage: ['client_id', 'zuhe_code', 'fund_code'],
    },
  ),
};
