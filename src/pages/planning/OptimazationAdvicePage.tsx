/*
 * Shows one plan as text: the present situation, the suggestions if there are some, and the
 * principle behind them. The plan comes as a page parameter and goes through a shape check before
 * it is drawn. Without a plan the body stays empty.
 */
import {Image, type ImageSourcePropType, ScrollView, StyleSheet, View} from 'react-native';
import {type OptimizePlan, optimizePlan} from '../../core/api/lifeCurve';
import {maybe, record, text} from '../../core/api/shapes';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {Text} from '../../tessara/Text';

/**
 * Describes just the two fields that this page reads. The card that is passed in carries more.
 */
const plan = record({title: text, data: maybe(optimizePlan)});

/**
 * A missing list counts as empty and draws nothing. Numbering starts at 1, so index 0 becomes "1.
 * ".
 */
const Lines = ({lines = []}: {lines?: string[]}) =>
  lines.map((line, i) => (
    <Text key={i} style={styles.text}>
      {`${i + 1}. ${line}`}
    </Text>
  ));

/**
 * The prop `text` hides the imported shape `text` in here.
 */
const Heading = ({icon, text}: {icon: ImageSourcePropType; text: string}) => (
  <View style={styles.heading}>
    <Image source={icon} />
    <Text style={styles.headingText}>{text}</Text>
  </View>
);

type Params = {
  /**
   * The outer `data` is the pressed card, the inner one its plan.
   */
  data: {title: string; data: OptimizePlan | null};
};

/** Explains one of the plans that the server proposes. */
export class OptimazationAdvicePage extends BasePage<object, Params> {
  override pageTitle = '优化建议';

  override renderPage() {
    // The empty object lets the destructuring work when the check yields nothing. `data` is then
    // undefined, which the next test catches together with null.
    const {title, data} = plan(this.getParam('data')) ?? {};
    if (!data) {
      return null;
    }
    // An empty `suggest` is treated like a missing one, so its heading and introduction never
    // stand alone.
    const {present_situation, suggest, principle} = data;
    return (
      <ScrollView style={styles.page} showsVerticalScrollIndicator={false}>
        <View style={styles.content}>
          <Text style={styles.title}>{title}</Text>
          <Heading icon={Images.icon_fenxi} text="现状分析" />
          <Lines lines={present_situation} />
          {suggest?.length ? (
            <>
              <Heading icon={Images.icon_jianyi} text="理财师建议" />
              <Text style={styles.text}>经过整体计算优化：</Text>
              <Lines lines={suggest} />
            </>
          ) : null}
          <View style={styles.principle}>
            <Text style={styles.principleTitle}>优化原则</Text>
            <Text style={styles.text}>{principle}</Text>
          </View>
        </View>
      </ScrollView>
    );
  }
}

/**
 * `gap` adds to the margins: a heading after a line of text stands 10 + 14 = 24 below it.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  content: {marginTop: 10, padding: 20, gap: 10, backgroundColor: Colors.white},
  title: {marginBottom: 8, fontSize: 20, fontWeight: 'bold', textAlign: 'center', color: Colors.black_262626},
  heading: {marginTop: 14, flexDirection: 'row', alignItems: 'center', gap: 8},
  headingText: {fontSize: 17, fontWeight: 'bold', color: Colors.black_262626},
  text: {fontSize: 15, lineHeight: 24, color: Colors.black_595959},
  principle: {marginTop: 24, padding: 16, gap: 6, borderRadius: 8, backgroundColor: Colors.white_FAFAFA},
  principleTitle: {fontSize: 14, fontWeight: 'bold', color: Colors.black_262626},
});
