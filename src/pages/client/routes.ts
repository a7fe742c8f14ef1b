import {screens} from '../../core/screens';

export const clientRoutes = screens({
  ChatPage: () => import('./ChatPage/ChatPage'),
  ConversationPage: () => import('./ConversationPage/ConversationPage'),
  RelevanceListPage: () => import('./RelevanceListPage'),
  RelevanceSearchPage: () => import('./RelevanceSearchPage'),
  SearchClientPage: () => import('./SearchClientPage'),
  SearchConversationPage: () => import('./SearchConversationPage'),
  VisitorListPage: () => import('./VisitorListPage'),
  VisitorSearchPage: () => import('./VisitorSearchPage'),
});
