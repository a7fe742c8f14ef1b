import {createRef, type ReactNode} from 'react';
import {type GestureResponderEvent, ScrollView, StyleSheet, View} from 'react-native';
import {type LifeCurveModel, updateClientBasicData} from '../../../core/api/lifeCurve';
import {COMMON_BUSS_CODE_DATA_NOT_EXIST} from '../../../core/api/NetWorkUtils';
import {askBlocking} from '../../../core/asking/askBlocking';
import {Colors} from '../../../core/Colors';
import type {Id} from '../../../core/ids';
import {deepCompare, deepCopy} from '../../../core/texts/json';
import {KeyboardSpace} from '../../../tessara/KeyboardSpace';
import {windowHeight} from '../../../tessara/ScreenMetrics';
import {StickyTop} from '../../../tessara/StickyTop';
import {Toast} from '../../../tessara/Toast';
import {EchartsTabs} from '../charts/EchartsTabs';
import {EchartsView} from '../charts/EchartsView';
import {createLifeWealthOption, wealthCurves, withoutAnimation} from '../charts/options';
import type {PlanningInputViews} from '../editors/PlanningInputViews';
import {HandBackPage} from '../HandBackPage';
import {matchClientInfo, matchWealthInfo} from '../records/convert';
import {type DiagnosisParams, type WealthInfo, wealthInfo} from '../records/wealthInfo';
import {computeLifeCurve, type LifeCurveResult} from '../simulation/computeLifeCurve';

type State = {
  run?: LifeCurveResult;
  /** The age that a finger has pointed at. */
  age?: number;
};

type Editor = Pick<PlanningInputViews, 'finishEditing'>;

export type EditorSettings = {
  client: WealthInfo['client'];
  isEdit: true;
  scrollDisabled: true;
  changeData: () => void;
  showRuler: (event: GestureResponderEvent) => void;
  ref: (editor: Editor | null) => void;
};

/** The form for one part of the diagnosis, below a chart that follows every change. A subclass tells which part. */
export abstract class PlanningSetPage extends HandBackPage<State, DiagnosisParams> {
  override pageTitle = '基础设置';
  override state: State = {};
  protected override doneText = '保存';

  /** The server's name for the part. */
  protected abstract moduleName: string;

  /** Copies the values that other parts have as well, so that they stay the same everywhere. */
  protected spread(_edited: WealthInfo) {}

  protected abstract hasFault(edited: WealthInfo, showsMessage: boolean): boolean;
  protected abstract sectionOf(edited: WealthInfo): Partial<LifeCurveModel>;
  protected abstract renderEditor(edited: WealthInfo, settings: EditorSettings): ReactNode;

  /** How far the screen is scrolled at first, so that a highlighted row is in sight below the chart. */
  protected markedRowY(_edited: WealthInfo) {
    return 0;
  }

  /** Ends the highlighting before the diagnosis is handed back. */
  protected unmark(_edited: WealthInfo) {}

  private opened = wealthInfo(this.getParam('wealthInfo'));
  private edited = this.opened && deepCopy(this.opened);
  private editor: Editor | null = null;
  private page = createRef<ScrollView>();
  private offset = 0;
  private frame?: number;

  override componentDidMount() {
    super.componentDidMount();
    this.compute();
    const y = this.edited ? this.markedRowY(this.edited) : 0;
    const timer = setTimeout(() => y && this.page.current?.scrollTo({y, animated: false}), 500);
    this.whenGone(() => {
      clearTimeout(timer);
      cancelAnimationFrame(this.frame ?? 0);
    });
  }

  private compute() {
    if (this.edited) {
      this.setState({run: computeLifeCurve(matchWealthInfo(this.edited))});
    }
  }

  /** Called after each change of the record. The chart follows at the next frame, unless the record has a fault. */
  private change = () => {
    const {edited} = this;
    if (!edited) {
      return;
    }
    this.spread(edited);
    this.frame ??= requestAnimationFrame(() => {
      this.frame = undefined;
      if (!this.hasFault(edited, false)) {
        this.compute();
      }
    });
  };

  protected override get isEmpty() {
    return !this.edited;
  }

  override hasUnsaved() {
    return !deepCompare(this.opened, this.edited);
  }

  protected override finish() {
    const {edited} = this;
    if (!edited || !this.editor?.finishEditing() || this.hasFault(edited, true)) {
      return;
    }
    const template_id = this.getParam('template_id');
    if (!template_id) {
      this.handBack(edited, null);
      return;
    }
    const client = matchClientInfo(edited.client);
    askBlocking(
      this,
      () => updateClientBasicData({template_id, module_name: this.moduleName, client, ...this.sectionOf(edited)}),
      () => this.handBack(edited, template_id),
      (message, code) =>
        // The template was deleted on another phone.
        code === COMMON_BUSS_CODE_DATA_NOT_EXIST ? this.handBack(edited, null) : Toast.show(message),
    );
  }

  private handBack(edited: WealthInfo, template_id: Id | null) {
    this.unmark(edited);
    this.callback({wealthInfo: edited, template_id});
    this.closePage();
  }

  /** If a ruler opens at the foot of the screen, scrolls it into sight. */
  private showRuler = ({nativeEvent}: GestureResponderEvent) => {
    if (nativeEvent.pageY + 85 >= windowHeight()) {
      this.page.current?.scrollTo({y: this.offset + 55, animated: false});
    }
  };

  private mark = (row: number) => this.setState(({run}) => ({age: run?.drawData[row]?.index}));

  override renderPage() {
    const {edited} = this;
    const {run, age} = this.state;
    if (!edited || !run) {
      return null;
    }
    const {drawData} = run;
    const marked = drawData.findIndex(({index}) => index === age);
    return (
      <View style={styles.page}>
        <ScrollView
          ref={this.page}
          stickyHeaderIndices={[1]}
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
          scrollEventThrottle={16}
          onScroll={({nativeEvent}) => {
            this.offset = nativeEvent.contentOffset.y;
          }}
        >
          <View style={styles.legend}>
            <EchartsTabs curves={wealthCurves} row={drawData[Math.max(0, marked)]} />
          </View>
          <StickyTop>
            <View style={styles.chart}>
              <EchartsView option={this.optionOf(run)} marked={marked} onMark={this.mark} />
            </View>
          </StickyTop>
          {this.editorView}
        </ScrollView>
        <KeyboardSpace />
      </View>
    );
  }

  private drawn?: {run: LifeCurveResult; option: ReturnType<typeof withoutAnimation>};

  /** The chart is redrawn when it gets a new `option` object, so each run keeps its own. */
  private optionOf(run: LifeCurveResult) {
    if (this.drawn?.run !== run) {
      this.drawn = {run, option: withoutAnimation(createLifeWealthOption(run))};
    }
    return this.drawn.option;
  }

  private shownEditor?: ReactNode;

  /**
   * Made only once, so that React doesn't redraw the whole form each time the chart changes. The form redraws itself when needed.
   */
  private get editorView() {
    if (this.edited) {
      this.shownEditor ??= this.renderEditor(this.edited, {
        client: this.edited.client,
        isEdit: true,
        scrollDisabled: true,
        changeData: this.change,
        showRuler: this.showRuler,
        ref: (editor) => {
          this.editor = editor;
        },
      });
    }
    return this.shownEditor;
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  legend: {paddingTop: 16, backgroundColor: Colors.white},
  chart: {paddingTop: 16, paddingBottom: 20, paddingHorizontal: 15, backgroundColor: Colors.white},
});
