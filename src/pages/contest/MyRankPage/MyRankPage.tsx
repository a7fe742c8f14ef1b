import {createRef} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Avatar} from '../../../commonView/people/Avatar';
import {
  type ContestRanking,
  contestRanking,
  queryAllRank,
  type RankHeadInfo,
  type RankingRow,
  rankHeadInfo,
} from '../../../core/api/contest';
import {partOf} from '../../../core/api/shapes';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {filling} from '../../../tessara/ImageView';
import {Text} from '../../../tessara/Text';
import {openRunningContest} from '../openContestPage';
import type {RankedContest} from '../openRanking';
import {metricLabel, metricValue} from './metrics';
import {RadarCard} from './RadarCard';
import {RankingTableRow} from './RankingTableRow';
import {placesOf} from './radarOption';

type Params = RankedContest & {item: ContestRanking; headInfo: RankHeadInfo};

/** One ranking of a contest: the user's place in it, and everybody's. */
export class MyRankPage extends BasePage<object, Params> {
  override pageTitle = '排名详情';

  private ranking = partOf(contestRanking)(this.getParam('item')) ?? {};
  private head = partOf(rankHeadInfo)(this.getParam('headInfo')) ?? {};
  private type = this.ranking.type ?? '';
  /** Whether the organizers hide the participants' portfolios. */
  private isClosed = this.ranking.rule === 1;
  private places = this.type === 'ZHNL' ? placesOf(this.head) : undefined;
  private list = createRef<CommonListView<RankingRow>>();

  private request: ListRequest<RankingRow> = (page, size, done) => {
    const {ranking_id = ''} = this.head;
    queryAllRank(
      page,
      size,
      ranking_id,
      this.ranking.rank_code ?? '',
      this.getParam('match_code', ''),
      (isSucc, data) => {
        done(isSucc, isSucc ? data.rankings : data);
        // The row that was the last one is drawn anew, as it has another one below it now.
        this.list.current?.updateView();
      },
    );
  };

  private openPortfolio(portfolio_code: string, username = '') {
    openRunningContest(this, this.getParam('match_status', '2'), {
      match_code: this.getParam('match_code', ''),
      username,
      portfolio_code,
      match_type: this.getParam('match_type', '1'),
    });
  }

  private renderOwn() {
    const {personal} = this.head;
    if (!personal || !Number(personal.ranking) || !this.getParam('isSignUp') || this.isClosed) {
      return null;
    }
    const {first_field, second_field, third_field, ranking, ranking_data, portfolio_code} = personal;
    const {text, color} = metricValue(this.type, ranking_data);
    const figures = [
      {label: '我的名次', text: ranking, style: styles.place},
      {label: metricLabel(this.type), text, style: [styles.figure, {color}]},
    ];
    return (
      <TouchableOpacity
        style={styles.own}
        activeOpacity={0.8}
        accessibilityRole="button"
        onPress={() => this.openPortfolio(portfolio_code)}
      >
        <View style={styles.person}>
          <Avatar image={first_field} size={44} />
          <View style={styles.names}>
            <Text style={styles.name} numberOfLines={1}>
              {second_field}
            </Text>
            {third_field ? <Text style={styles.team}>{third_field}</Text> : null}
          </View>
          <Text style={styles.more}>详情</Text>
          <Image source={Images.icon_arrow_right} />
        </View>
        <View style={styles.figures}>
          {figures.map(({label, text: shown, style}) => (
            <View key={label} style={styles.column}>
              <Text style={style}>{shown}</Text>
              <Text style={styles.label}>{label}</Text>
            </View>
          ))}
        </View>
      </TouchableOpacity>
    );
  }

  private renderHead() {
    const {rank_name} = this.ranking;
    return (
      <>
        <View style={styles.top}>
          <Image source={Images.chaoji_back} style={filling} />
          <Text style={styles.title} numberOfLines={1}>
            {rank_name}
          </Text>
          <View style={styles.date}>
            <Image source={Images.chaoji_clock} />
            <Text style={styles.dateText}>{this.head.date}</Text>
          </View>
        </View>
        <View style={styles.cards}>
          {this.renderOwn()}
          {this.places ? <RadarCard places={this.places} /> : null}
          <View style={styles.tableHead}>
            <Text style={styles.tableTitle}>全部排名</Text>
            <View style={styles.columns}>
              <Text style={styles.columnTitle}>名次</Text>
              <Text style={[styles.columnTitle, styles.people]}>人员</Text>
              <Text style={styles.columnTitle}>{metricLabel(this.type)}</Text>
            </View>
          </View>
        </View>
      </>
    );
  }

  private renderRow(row: RankingRow, index: number) {
    const isOwn = row.portfolio_code !== '' && row.portfolio_code === this.head.personal?.portfolio_code;
    return (
      <RankingTableRow
        row={row}
        place={index + 1}
        type={this.type}
        isOwn={isOwn}
        isLast={index + 1 === this.list.current?.getData().length}
        onPress={
          this.isClosed ? undefined : () => this.openPortfolio(row.portfolio_code, isOwn ? '' : row.second_field)
        }
      />
    );
  }

  override renderPage() {
    return (
      <CommonListView<RankingRow>
        ref={this.list}
        style={styles.page}
        ListHeaderComponent={this.renderHead()}
        request={this.request}
        initRefresh={Boolean(this.head.ranking_id)}
        pageStart={1}
        pageSize={20}
        enablePullTofresh={false}
        separatorHeight={0}
        emptyMsg="暂无排名数据"
        renderItem={({item, index}) => this.renderRow(item, index)}
      />
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F5},
  top: {height: 156, paddingTop: 20, paddingHorizontal: 16, gap: 8, backgroundColor: '#3D8BFF'},
  title: {fontSize: 20, lineHeight: 28, fontWeight: 'bold', color: Colors.white},
  date: {flexDirection: 'row', alignItems: 'center', gap: 4},
  dateText: {fontSize: 14, color: Colors.white},
  cards: {marginTop: -64, marginHorizontal: 16, gap: 12},
  own: {padding: 16, gap: 16, borderRadius: 8, backgroundColor: Colors.white},
  person: {flexDirection: 'row', alignItems: 'center'},
  names: {flex: 1, marginHorizontal: 12, gap: 4},
  name: {fontSize: 18, color: Colors.black_262626},
  team: {fontSize: 12, color: Colors.gray_9FA9BA},
  more: {marginRight: 4, fontSize: 14, color: Colors.gray_9FA9BA},
  figures: {flexDirection: 'row'},
  column: {flex: 1, alignItems: 'center', gap: 4},
  place: {fontSize: 16, lineHeight: 24, fontFamily: 'QRKMoneyfont-Medium', color: Colors.black_262626},
  figure: {fontSize: 18, lineHeight: 24, fontFamily: 'QRKMoneyfont-Medium'},
  label: {fontSize: 14, color: Colors.gray_9FA9BA},
  tableHead: {
    paddingTop: 16,
    paddingBottom: 8,
    gap: 16,
    borderTopLeftRadius: 8,
    borderTopRightRadius: 8,
    backgroundColor: Colors.white,
  },
  tableTitle: {paddingHorizontal: 16, fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  columns: {paddingLeft: 16, paddingRight: 17, flexDirection: 'row'},
  columnTitle: {fontSize: 14, color: Colors.gray_9FA9BA},
  people: {flex: 1, marginLeft: 25},
});
