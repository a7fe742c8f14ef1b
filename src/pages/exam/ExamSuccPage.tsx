/*
 * Congratulates the user, names the paper and offers to practise its wrong questions once more.
 * The paper comes with the route's params, and nothing is loaded here.
 */
import {Image, ScrollView, StyleSheet} from 'react-native';
import {WideButton} from '../../commonView/bars/WideButton';
import {text} from '../../core/api/shapes';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {adjustScale} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import type {PracticeParams} from './examModes';
import {openWrongSet} from './openWrongSet';

/** Shown when the user has answered all questions right that were once wrong in a paper. */
export class ExamSuccPage extends BasePage<object, PracticeParams> {
  override pageTitle = '考试详情';

  /**
   * Falls back to an empty object, so that the fields can be read even if the page was opened
   * without a paper.
   */
  private paper = this.getParam('param', {});

  override renderPage() {
    // Without a paper id there is nothing to practise again, so the page stays empty. The button
    // hands over this.replace, so the practice takes the place of this page, and true to begin
    // anew.
    if (!this.paper.exam_paper_id) {
      return null;
    }
    return (
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        <Image source={Images.icon_all_right} />
        <Text style={styles.paper}>{text(this.paper.title)}</Text>
        <Text style={styles.praise}>恭喜答对全部错题</Text>
        <WideButton
          text="重做错题"
          style={styles.button}
          onPress={() => openWrongSet(this, this.replace, this.paper, true)}
        />
      </ScrollView>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  content: {alignItems: 'center', paddingTop: 72, paddingHorizontal: 24},
  paper: {marginTop: 24, fontSize: 15 * adjustScale, color: '#666F83', textAlign: 'center'},
  praise: {marginTop: 8, fontSize: 18 * adjustScale, fontWeight: '500', color: Colors.black_262626},
  button: {alignSelf: 'stretch', marginTop: 48},
});
