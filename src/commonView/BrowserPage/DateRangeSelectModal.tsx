import {Component, createRef} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Images} from '../../core/Images';
import {BaseDialog, renderDialogTitleView} from '../../tessara/BaseDialog';
import {DatePickerView} from '../../tessara/DatePickerView';
import {IOSBottomBarHeight} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

export type DateRange = {startDate: string; endDate: string};
type Choice = DateRange | {redeemDate: string};

/** Days are texts such as "2026-03-05". */
type Props = {
  visible: boolean;
  onRequestClose: () => void;
  /** "startAndEnd" asks for two days, one after the other; "redeem" and others for one. */
  type: string;
  title: string;
  /** What is chosen at first. */
  startNowDate: string;
  endNowDate: string;
  /** The first day that can be chosen, and the last. */
  startDate?: string;
  endDate?: string;
  didSelect: (choice: any) => void;
  /** A web page asks. Any choice is right then, so `ifSpecificationJudge` isn't called. */
  isH5?: boolean;
  /** Checks a choice, and answers with `standardSet` or `changePromptText`. */
  ifSpecificationJudge?: (choice: Choice) => void;
};

type State = {isEnd: boolean; start: string; end: string; prompt: string};

const atFirst = ({startNowDate, endNowDate}: Props): State => ({
  isEnd: false,
  start: startNowDate,
  end: endNowDate,
  prompt: '',
});

const valuesOf = ({type, title, startNowDate, endNowDate, startDate, endDate}: Props) =>
  [type, title, startNowDate, endNowDate, startDate, endDate].join();

/** A sheet on which the user chooses when a plan of regular investments begins and when it ends. */
export class DateRangeSelectModal extends Component<Props, State> {
  override state = atFirst(this.props);

  private dialog = createRef<BaseDialog>();

  override componentDidMount() {
    if (this.props.visible) {
      this.dialog.current?.show();
    }
  }

  override componentDidUpdate(before: Props) {
    const {visible} = this.props;
    if (valuesOf(before) !== valuesOf(this.props) || (visible && !before.visible)) {
      this.setState(atFirst(this.props));
    }
    if (visible !== before.visible) {
      if (visible) {
        this.dialog.current?.show();
      } else {
        this.dialog.current?.hide();
      }
    }
  }

  private get isTwofold() {
    return this.props.type === 'startAndEnd';
  }

  private get choice(): Choice {
    const {start, end} = this.state;
    return this.props.type === 'redeem' ? {redeemDate: end} : {startDate: start, endDate: end};
  }

  /** For the owner: refuses the choice, and tells the user why. */
  changePromptText(prompt: string) {
    this.setState({prompt});
  }

  /** For the owner: accepts the choice. */
  standardSet() {
    this.props.didSelect(this.choice);
    this.props.onRequestClose();
  }

  private finish = () => {
    if (this.props.isH5) {
      this.standardSet();
    } else {
      this.props.ifSpecificationJudge?.(this.choice);
    }
  };

  override render() {
    return (
      <BaseDialog ref={this.dialog} useModal onTouchCancel={this.props.onRequestClose}>
        {this.renderSheet()}
      </BaseDialog>
    );
  }

  private renderSheet() {
    const {title, endNowDate, startDate, endDate, isH5, onRequestClose} = this.props;
    const {isEnd, start, end} = this.state;
    const isStart = this.isTwofold && !isEnd;
    return (
      <View style={styles.sheet}>
        {renderDialogTitleView({
          title: isEnd ? '定投结束日' : title,
          rightText: this.isTwofold ? '确定' : '',
          onLeftPress: onRequestClose,
          onRightPress: this.finish,
        })}
        {isH5 ? null : this.renderPrompt()}
        <DatePickerView
          key={String(isEnd)}
          style={styles.picker}
          nowDateStr={isStart ? start : end}
          startDateStr={isEnd ? start : startDate}
          endDateStr={isStart ? endNowDate : endDate}
          onDateChange={(day) => this.setState(isStart ? {start: day, prompt: ''} : ({end: day, prompt: ''} as State))}
        />
        <TouchableOpacity
          style={styles.button}
          accessibilityRole="button"
          onPress={isStart ? () => this.setState({isEnd: true, prompt: ''}) : this.finish}
        >
          <Text style={styles.buttonText}>{isStart ? '选择结束日' : '完成'}</Text>
          {isStart ? <Image source={Images.rightArrow} style={styles.arrow} /> : null}
        </TouchableOpacity>
      </View>
    );
  }

  private renderPrompt() {
    const {prompt, isEnd} = this.state;
    const hint =
      this.props.type === 'redeem'
        ? '请根据定投结束日选择定投赎回日'
        : isEnd
          ? '请根据定投开始日、定投日选择定投周期'
          : '请根据定投日选择定投周期';
    return <Text style={[styles.prompt, prompt ? styles.problem : null]}>{prompt || hint}</Text>;
  }
}

const styles = StyleSheet.create({
  sheet: {backgroundColor: '#ffffff', paddingBottom: IOSBottomBarHeight},
  prompt: {paddingVertical: 10, fontSize: 13, textAlign: 'center', color: '#9FA9BA'},
  problem: {color: '#E93030'},
  picker: {width: '100%', height: 216},
  button: {
    height: 46,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#3377FF',
  },
  buttonText: {fontSize: 16, color: '#ffffff'},
  arrow: {marginLeft: 6, tintColor: '#ffffff'},
});
