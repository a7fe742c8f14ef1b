import {screens} from '../../core/screens';

export const contestRoutes = screens({
  AllRankPage: () => import('./AllRankPage'),
  GameUserInfoPage: () => import('./GameUserInfoPage'),
  MoniChaojiMainPage: () => import('./MoniChaojiMainPage/MoniChaojiMainPage'),
  MoniChaojiSignUpPage: () => import('./MoniChaojiSignUpPage'),
  MyRankPage: () => import('./MyRankPage/MyRankPage'),
  ShuomingPage: () => import('./ShuomingPage'),
  SignupPage: () => import('./SignupPage'),
});
