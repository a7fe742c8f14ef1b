import {Pressable, ScrollView, StyleSheet, View} from 'react-native';
import {WideButton} from '../../../commonView/bars/WideButton';
import {Colors} from '../../../core/Colors';
import {BaseDialog} from '../../../tessara/BaseDialog';
import {windowHeight} from '../../../tessara/ScreenMetrics';
import {type AnswerAnalysis, AnswerAnalysisView} from './AnswerAnalysisView';

const FOOT = 74;

type Props = AnswerAnalysis & {
  /** Called for a tap above the sheet. */
  clickClose: () => void;
  /** Called for a tap on "下一题". */
  selNext: () => void;
};

/** A sheet with the analysis of an answer, and a button that leads to the next question. */
export class AnswerAnalysisDialog extends BaseDialog<Props> {
  override renderChildren() {
    const {clickClose, selNext, ...analysis} = this.props;
    const height = windowHeight();
    return (
      <View style={[styles.panel, {height}]}>
        <Pressable style={styles.free} accessibilityRole="button" accessibilityLabel="关闭" onPress={clickClose} />
        <ScrollView style={[styles.sheet, {height: height / 2 - FOOT}]}>
          <AnswerAnalysisView {...analysis} />
        </ScrollView>
        <View style={styles.foot}>
          <WideButton text="下一题" onPress={selNext} />
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  // Where the app is drawn under the system's bottom bar, the panel has less room than the window. The button stays above the bar.
  panel: {flexShrink: 1},
  free: {flex: 1},
  sheet: {
    flexGrow: 0,
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    backgroundColor: Colors.white,
  },
  foot: {height: FOOT, paddingHorizontal: 16, justifyContent: 'center', backgroundColor: Colors.white},
});
