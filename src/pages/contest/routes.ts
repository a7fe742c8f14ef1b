import {screens} from '../../core/screens';

export const contestRoutes = screens({
  AllRankPage: {load: () => import('./AllRankPage'), fromOutside: []},
  GameUserInfoPage: {load: () => import('./GameUserInfoPage'), fromOutside: ['match_code', 'pageType']},
  MoniChaojiMainPage: () => import('./MoniChaojiMainPage/MoniChaojiMainPage'),
  MoniChaojiSignUpPage: () => import('./MoniChaojiSignUpPage'),
  MyRankPage: {load: () => import('./MyRankPage/MyRankPage'), fromOutside: []},
  ShuomingPage: {load: () => import('./ShuomingPage'), fromOutside: ['match_code', 'getData']},
  SignupPage: () => import('./SignupPage'),
});
