import {createRef} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {BLUE_TABS, TabbedPager} from '../../../commonView/bars/TabbedPager';
import {
  queryShujuChaxunList,
  queryYejiDianpinList,
  type TeamReportData,
  type TeamReview,
} from '../../../core/api/performance';
import {Colors} from '../../../core/Colors';
import {REVIEW_PUBLISHED} from '../../../core/EventNames';
import {Images} from '../../../core/Images';
import {PageView} from '../../../core/PageView';
import {writeDate} from '../../../core/texts/dates';
import {onePx, windowWidth} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {DatedList} from '../DatedList';
import {RowName} from '../ReportRow';

/** The teams' reviews and reports. Each list loads when the user first looks at it. */
export class TeamCenterContent extends PageView {
  override isPage = false;

  private reviews = createRef<DatedList<TeamReview>>();

  override componentDidMount() {
    super.componentDidMount();
    this.listen(REVIEW_PUBLISHED, () => this.reviews.current?.refresh());
  }

  private renderReview = ({review_id, name, review_staff}: TeamReview) => (
    <TeamRow
      title={`${name}业绩点评`}
      detail={review_staff}
      onPress={() => this.push('YejiDianPingDetailPage', {data: {review_id, from: 'TDZX'}})}
    />
  );

  private renderData = ({name, is_admin, start_time, end_time, ...report}: TeamReportData) => {
    const {dept_id, plan_id, date, staff_id} = report;
    return (
      <TeamRow
        title={name}
        isTeam={is_admin}
        detail={[start_time, end_time].map((time) => writeDate(new Date(time), 'yyyy.MM.dd')).join('-')}
        onPress={() => this.push('YejiDetaiPage', {dept_id, plan_id, date, staff_id})}
      />
    );
  };

  override render() {
    return (
      <TabbedPager
        titles={['业绩点评', '数据查询']}
        bar={{...BLUE_TABS, selLineWidth: windowWidth() / 2 - 20}}
        band={<View style={styles.line} />}
      >
        {[
          <DatedList
            key="reviews"
            ref={this.reviews}
            ask={queryYejiDianpinList}
            renderItem={this.renderReview}
            keyExtractor={({review_id}) => review_id}
          />,
          <DatedList key="data" ask={queryShujuChaxunList} renderItem={this.renderData} />,
        ]}
      </TabbedPager>
    );
  }
}

type RowProps = {title: string; isTeam?: boolean; detail: string; onPress: () => void};

const TeamRow = ({title, isTeam, detail, onPress}: RowProps) => (
  <TouchableOpacity style={styles.row} accessibilityRole="button" onPress={onPress}>
    <View style={styles.texts}>
      <RowName name={title} isTeam={isTeam} />
      <Text style={styles.detail}>{detail}</Text>
    </View>
    <Image source={Images.gray_right_arrow} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  line: {height: onePx, backgroundColor: Colors.gray_E9E9E9},
  row: {
    marginHorizontal: 15,
    paddingVertical: 14,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_E9E9E9,
  },
  texts: {flex: 1, gap: 6},
  detail: {fontSize: 12, color: Colors.gray_999999},
});
