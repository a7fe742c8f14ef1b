/*
 * Shows the exam timetables as tabs of a pager, with one scrolling page for each entry of
 * `timetables`. Tab titles and pages are mapped from the same list, so they match by position. The
 * helpers of `blocks` draw the places, the rows and the fee, and a tap on the address opens it in
 * `BrowserPage`.
 */
import {ScrollView, StyleSheet, View} from 'react-native';
import {TabbedPager} from '../../../commonView/bars/TabbedPager';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {adjustScale, windowWidth} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {renderContent, renderRow, renderTitle} from './blocks';
import {timetables} from './timetable';

/**
 * The part of the bar's look that doesn't depend on the window. `renderPage` adds the width of the
 * line.
 */
const BAR = {
  itemHeight: 50,
  selLineColor: Colors.blue_1379FF,
  selectTextSize: 14,
  selectTextColor: Colors.blue_1379FF,
  textColor: '#828894',
};

/** When and where the two national exams of the profession are held. */
export class ExamDatePage extends BasePage {
  override pageTitle = '从业考试时间表';

  override renderPage() {
    // The line is never wider than half the window: 160 in a window of 320, but 168 in one of 400.
    return (
      <TabbedPager
        titles={timetables.map(({title}) => title)}
        bar={{...BAR, selLineWidth: Math.min(168, windowWidth() / 2)}}
        band={<View style={styles.line} />}
        style={styles.page}
      >
        {timetables.map(this.renderTimetable)}
      </TabbedPager>
    );
  }

  /**
   * An arrow function, because `map` calls it without `this` and the link needs `this.gotoPage`.
   * Titles serve as keys, so no two timetables may share one.
   */
  private renderTimetable = ({title, places, table, fee, platform, url}: (typeof timetables)[number]) => (
    <ScrollView key={title} contentContainerStyle={styles.content}>
      {renderTitle(1, '考试地点')}
      {places.map(renderContent)}
      <View style={styles.gap} />
      {renderTitle(2, '报名开通时间')}
      <View style={styles.table}>{table.map((row, i) => renderRow(row, i === 0))}</View>
      <Text style={styles.note}>以上是参照往年安排的参考日期，以当期考试公告为准。</Text>
      <View style={styles.gap} />
      {renderTitle(3, '缴费方式')}
      {renderContent(fee)}
      <Text style={[styles.note, styles.closing]}>
        考试计划可能调整，时间和地点以当期公告为准。可登录{platform}（
        <Text
          style={styles.link}
          accessibilityRole="link"
          onPress={() => this.gotoPage('BrowserPage', {url, hideHead: false})}
        >
          {url}
        </Text>
        ）查阅考试信息。
      </Text>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: {backgroundColor: Colors.white},
  line: {height: 1, backgroundColor: '#e2e4ea'},
  content: {paddingTop: 18, paddingHorizontal: 15, paddingBottom: 40},
  gap: {height: 32},
  table: {marginTop: 14},
  note: {fontSize: 10 * adjustScale, lineHeight: 16 * adjustScale, color: '#b2b7c2'},
  closing: {marginTop: 32},
  link: {color: Colors.blue_1379FF},
});
