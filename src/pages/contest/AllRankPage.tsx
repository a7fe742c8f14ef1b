/*
 * Lists the rankings that the opener hands over in `data`, and sends no request of its own. The
 * parameter is read once through the `list(contestRanking)` shape, and the result is kept for as
 * long as the page exists. Each row shows a name and, if there is one, a synopsis. A tap gives the
 * ranking, together with the contest's fields, to `openRanking`, which decides what opens.
 */
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {type ContestRanking, contestRanking} from '../../core/api/contest';
import {list} from '../../core/api/shapes';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {CommonListView} from '../../tessara/CommonListView';
import {IOSBottomBarHeight} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {openRanking, type RankedContest} from './openRanking';

type Params = RankedContest & {data: ContestRanking[]};

/** The rankings of a contest, each by another figure. A tap opens one. */
export class AllRankPage extends BasePage<object, Params> {
  /**
   * Must stay above `pageTitle`: class fields are set from top to bottom, and the title reads
   * `match_type` from here.
   */
  private contest = {
    match_code: this.getParam('match_code', ''),
    match_type: this.getParam('match_type', ''),
    match_status: this.getParam('match_status', '2'),
    isSignUp: this.getParam('isSignUp', false),
  };
  /**
   * Only '0' gives the first title. A missing `match_type` becomes '' and so gets the second.
   */
  override pageTitle = this.contest.match_type === '0' ? '我的排名' : '个人排名';

  /**
   * If the shape yields null or undefined, the list is empty and the page shows its `emptyMsg`.
   */
  private rankings = list(contestRanking)(this.getParam('data')) ?? [];

  /**
   * The synopsis is chosen with a ternary, not `&&`: an empty string would otherwise be a bare
   * child of a View, which React Native doesn't allow outside a Text.
   */
  private renderRanking = (ranking: ContestRanking) => (
    <TouchableOpacity
      style={styles.card}
      activeOpacity={0.8}
      accessibilityRole="button"
      onPress={() => openRanking(this, this.push, ranking, this.contest)}
    >
      <View style={styles.heading}>
        <Text style={styles.name} numberOfLines={2}>
          {ranking.rank_name}
        </Text>
        <Image source={Images.yxzs_yxzs_right_arrow} />
      </View>
      {ranking.rank_synopsis ? (
        <Text style={styles.synopsis} numberOfLines={2}>
          {ranking.rank_synopsis}
        </Text>
      ) : null}
    </TouchableOpacity>
  );

  override renderPage() {
    return (
      <CommonListView<ContestRanking>
        style={styles.page}
        data={this.rankings}
        separatorHeight={0}
        emptyMsg="当前暂无排名"
        ListFooterComponent={<Text style={styles.end}>已显示全部内容</Text>}
        renderItem={({item}) => this.renderRanking(item)}
      />
    );
  }
}

/**
 * `end` is higher than its line by the bottom bar, so the text stays centred in the upper 60 and
 * the bar's part below it is empty.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F5},
  card: {
    marginTop: 12,
    marginHorizontal: 16,
    padding: 16,
    gap: 8,
    borderRadius: 8,
    backgroundColor: Colors.white,
  },
  heading: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  name: {width: 200, fontSize: 16, lineHeight: 24, color: Colors.black_262626},
  synopsis: {fontSize: 14, lineHeight: 20, color: Colors.black_595959},
  end: {
    height: 60 + IOSBottomBarHeight,
    lineHeight: 60,
    fontSize: 12,
    textAlign: 'center',
    color: Colors.gray_9FA9BA,
  },
});
