import {openBrowserPage} from '../../commonView/BrowserPage/openBrowserPage';
import {getH5Url} from '../../core/environment';
import type {Navigate} from '../../core/navigation';
import {Toast} from '../../tessara/Toast';

/** Opens the web page on which the user trades in a contest and follows it. */
export const openContestPage = (navigate: Navigate, params: Record<string, string>) =>
  openBrowserPage(navigate, getH5Url('fundcompetition', params));

/** Does the same for a portfolio that takes part. It can only be seen while the contest is running. */
export const openRunningContest = (navigate: Navigate, match_status: string, params: Record<string, string>) => {
  if (match_status === '2') {
    openContestPage(navigate, params);
  } else {
    Toast.show(match_status === '3' ? '比赛已结束' : '比赛还未开始');
  }
};
