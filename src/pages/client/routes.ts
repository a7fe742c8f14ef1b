import {editors, screens} from '../../core/screens';

export const clientRoutes = {
  ...screens({
    AddServiceMemoPage: {
      load: () => import('./AddServiceMemoPage'),
      fromOutside: [],
      openOnceFor: ({client_id, memorandumItem}) => [client_id, memorandumItem?.id || 'new'],
    },
    AllDtjhPage: {load: () => import('./AllDtjhPage'), fromOutside: ['client_id', 'initPage']},
    AllHistoryTalkPage: {load: () => import('./AllHistoryTalkPage'), fromOutside: ['visitorId']},
    AllJjzcPage: {load: () => import('./AllJjzcPage'), fromOutside: ['client_id', 'zuhe_code', 'initPage']},
    ChatPage: {
      load: () => import('./ChatPage/ChatPage'),
      fromOutside: ['sid', 'conversation.client_id', 'conversation.visitor_id'],
    },
    ClientMainPage: {
      load: () => import('./ClientMainPage/ClientMainPage'),
      fromOutside: ['client_id', 'visitor_id', 'is_visitor', 'index'],
    },
    ClientTransListPage: {
      load: () => import('./ClientTransListPage'),
      fromOutside: ['portfolio_code', 'code', 'pageIndex'],
    },
    ConversationPage: () => import('./ConversationPage/ConversationPage'),
    CustomerAnalysisDetailPage: () => import('./CustomerAnalysisDetailPage'),
    CustomerRemarkPage: {load: () => import('./CustomerRemarkPage'), fromOutside: []},
    DealUserAllPage: () => import('./DealUserAllPage'),
    DingtouPlanPage: {load: () => import('./DingtouPlanPage'), fromOutside: []},
    DTSelectFundPage: {load: () => import('./DTSelectFundPage'), fromOutside: []},
    FundAssetsPage: {load: () => import('./FundAssetsPage'), fromOutside: ['client_id', 'zuhe_code', 'fund_code']},
    JijinShengouPage: {load: () => import('./JijinShengouPage'), fromOutside: ['client_id', 'zuhe_code']},
    MarketingBrowseTracksContent: () => import('../../commonView/BrowseTracks/MarketingBrowseTracksContent'),
    MarketingLeadsPage: {
      load: () => import('./MarketingLeadsPage/MarketingLeadsPage'),
      fromOutside: ['item.id'],
      followsParams: true,
    },
    MarketingLeadsSearchPage: () => import('./MarketingLeadsSearchPage'),
    MAVisitorBigDataPage: () => import('./MAVisitorBigDataPage'),
    SearchClientPage: () => import('./SearchClientPage'),
    SearchConversationPage: () => import('./SearchConversationPage'),
    VisitorListPage: () => import('./VisitorListPage'),
    VisitorSearchPage: () => import('./VisitorSearchPage'),
  }),
  ...editors({
    AssetsTypePage: () => import('./AssetsTypePage'),
    RelevanceListPage: () => import('./RelevanceListPage'),
    RelevanceSearchPage: () => import('./RelevanceSearchPage'),
  }),
};
