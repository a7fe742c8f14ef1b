import {screens, steps} from '../../core/screens';

export const contestRoutes = {
  ...screens({
    GameUserInfoPage: () => import('./GameUserInfoPage'),
    MoniChaojiMainPage: () => import('./MoniChaojiMainPage/MoniChaojiMainPage'),
    MoniChaojiSignUpPage: () => import('./MoniChaojiSignUpPage'),
    SignupPage: () => import('./SignupPage'),
  }),
  ...steps(
    {
      AllRankPage: () => import('./AllRankPage'),
      MyRankPage: () => import('./MyRankPage/MyRankPage'),
      ShuomingPage: () => import('./ShuomingPage'),
    },
    {ShuomingPage: ['match_code', 'getData']},
  ),
};
