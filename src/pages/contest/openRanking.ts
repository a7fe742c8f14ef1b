import {type ContestInfo, type ContestRanking, queryMyRank} from '../../core/api/contest';
import {COMMON_BUSS_CODE_NO_DATA} from '../../core/api/NetWorkUtils';
import {askBlocking} from '../../core/asking/askBlocking';
import type {BasePage} from '../../core/BasePage';
import type {Navigate} from '../../core/navigation';
import {Toast} from '../../tessara/Toast';

/** What the screen of a ranking has to know about the contest. */
export type RankedContest = Pick<ContestInfo, 'match_code' | 'match_type' | 'match_status'> & {
  /** Whether the user takes part. */
  isSignUp: boolean;
};

/** Opens a ranking, or says that it has no data yet. */
export const openRanking = (page: BasePage<any>, open: Navigate, item: ContestRanking, contest: RankedContest) => {
  const tellMissing = () => page.showOneBtnDialog(null, '暂无排名数据', '我知道了');
  return askBlocking(
    page,
    () => queryMyRank(item.rank_code, contest.match_code),
    (headInfo) => {
      if (!headInfo.ranking_id) {
        tellMissing();
      } else if (page.isStillHere()) {
        open('MyRankPage', {...contest, item, headInfo});
      }
    },
    (message, code) => (code === COMMON_BUSS_CODE_NO_DATA ? tellMissing() : Toast.show(message)),
  );
};
