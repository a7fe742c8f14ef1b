import {Image, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import type {LifeCurveLabel} from '../../../core/api/visitorProfile';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import type {Id} from '../../../core/ids';
import {type Navigation, openers} from '../../../core/navigation';
import {labelInWan, newPlanningClient, planningFieldOf} from '../../../core/people/planningClient';
import {BaseDialog, renderDialogTitleView} from '../../../tessara/BaseDialog';
import {windowHeight} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

const GAP = 13;
/** The last card is cut off, so that the user sees that there are more. */
const SHOWN_CARDS = 5.5;

type Props = {
  name: string;
  /** What the servers know of the visitor. */
  data: LifeCurveLabel[];
  /** The visitor's id. */
  id?: Id;
  navigation?: Navigation;
};

/**
 * Shows what is known of a visitor, and begins the financial diagnosis with it. The manager can correct each entry first. That
 * opens another screen, so this dialog must do without `useModal`: it would cover that screen.
 */
export class KycWealthImportDialog extends BaseDialog<Props> {
  /** The manager's corrections, each by the `life_curve_index` of its label: on a new day the labels are loaded anew. */
  private corrected = new Map<string, string>();

  private get labels() {
    return this.props.data.map((label) => ({
      ...label,
      label: this.corrected.get(label.life_curve_index) ?? label.label,
    }));
  }

  private correct(known: LifeCurveLabel) {
    const {indicator, life_curve_index} = known;
    openers(this.props.navigation).push('ChooseTagPage', {
      id: this.props.id,
      indicator,
      label: labelInWan(known),
      life_curve_index,
      callback: (label) => {
        this.corrected.set(life_curve_index, label);
        this.update();
      },
    });
  }

  private takeOver = () => {
    const fields = this.labels.map((label) => planningFieldOf(label).field);
    this.hide();
    openers(this.props.navigation).push('WealthCurvePage', {
      clientInfo: Object.assign(newPlanningClient(this.props.name), ...fields),
    });
  };

  override renderChildren() {
    const {labels} = this;
    const cardHeight = windowHeight() * 0.1;
    const height = Math.min(labels.length, SHOWN_CARDS) * (cardHeight + GAP);
    return (
      <View style={styles.sheet}>
        {renderDialogTitleView({
          title: '提示',
          rightText: '导入',
          onLeftPress: () => this.hide(),
          onRightPress: this.takeOver,
        })}
        <ScrollView style={{height}}>
          {labels.map((label) => {
            const {shown, unit} = planningFieldOf(label);
            return (
              <TouchableOpacity
                key={label.life_curve_index}
                style={[styles.card, {height: cardHeight}]}
                accessibilityRole="button"
                onPress={() => this.correct(label)}
              >
                <Text style={styles.name}>{label.indicator}</Text>
                <Text style={styles.value} numberOfLines={2}>
                  {shown || '--'}
                  <Text style={styles.unit}> {unit}</Text>
                </Text>
                <Image source={Images.gray_right_arrow} />
              </TouchableOpacity>
            );
          })}
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  sheet: {paddingBottom: 16, backgroundColor: Colors.gray_F5F5F7},
  card: {
    marginTop: GAP,
    marginHorizontal: 16,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    borderRadius: 8,
    backgroundColor: Colors.white,
  },
  name: {maxWidth: '50%', fontSize: 14, color: Colors.gray_69707F},
  value: {flex: 1, fontSize: 20, fontWeight: 'bold', textAlign: 'right', color: Colors.black_262626},
  unit: {fontSize: 13, fontWeight: 'normal', color: Colors.gray_69707F},
});
