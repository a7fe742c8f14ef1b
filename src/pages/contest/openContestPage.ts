import {openBrowserPage} from '../../commonView/BrowserPage/openBrowserPage';
import {getH5Url} from '../../core/environment';
import type {Navigate} from '../../core/navigation';
import {Toast} from '../../tessara/Toast';

/** The servers' own page, where the contest is traded and looked at. */
export const openContestPage = (navigate: Navigate, params: Record<string, string>) =>
  openBrowserPage(navigate, getH5Url('fundcompetition', params));

/** The same for a portfolio that takes part: it can be seen while the contest runs. */
export const openRunningContest = (navigate: Navigate, match_status: string, params: Record<string, string>) => {
  if (match_status === '2') {
    openContestPage(navigate, params);
  } else {
    Toast.show(match_status === '3' ? '比赛已结束' : '比赛还未开始');
  }
};
