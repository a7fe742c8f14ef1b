import {openBrowserPage} from '../../commonView/BrowserPage/openBrowserPage';
import {queryChaoJiGame} from '../../core/api/contest';
import {askBlocking} from '../../core/asking/askBlocking';
import type {BasePage} from '../../core/BasePage';
import {getH5Url} from '../../core/environment';
import type {Navigate} from '../../core/navigation';
import {Toast} from '../../tessara/Toast';

/** Opens the web page on which the user trades in a contest and follows it. */
export const openContestPage = (navigate: Navigate, params: Record<string, string>) =>
  openBrowserPage(navigate, getH5Url('fundcompetition', params));

/**
 * Does the same for a portfolio that takes part. It can only be seen while the contest is running. A contest may have begun since
 * the screen was opened, so the servers are asked before the user hears that it hasn't.
 */
export const openRunningContest = (
  page: BasePage,
  match_status: string,
  params: Record<string, string> & {match_code: string},
) => {
  const open = (status: string) => {
    if (status !== '2') {
      Toast.show(status === '3' ? '比赛已结束' : '比赛还未开始');
    } else if (page.isStillHere()) {
      openContestPage(page.push, params);
    }
  };
  if (match_status === '2' || match_status === '3') {
    open(match_status);
  } else {
    askBlocking(
      page,
      () => queryChaoJiGame(params.match_code),
      (contest) => open(contest.match_status),
    );
  }
};
