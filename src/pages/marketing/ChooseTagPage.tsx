import {createRef} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {queryIndicatorHistoryLabels} from '../../core/api/visitorProfile';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import type {Id} from '../../core/ids';
import {planningFieldOf, storedLabelOf} from '../../core/people/planningClient';
import {CommonListView, type ListRequest} from '../../tessara/CommonListView';
import {Header} from '../../tessara/Header';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';
import {FoldableText} from './FoldableText';

type Row = {label: string};

type Params = {
  /** The visitor's id. */
  id: Id;
  /** The code of what the labels describe, such as an income. `indicator` is its name. */
  life_curve_index: string;
  indicator: string;
  /** The label that is valid now, as the screen shows it: money is in 万元. */
  label: string;
  /** Called with the label that the user has chosen. Money is in 元. */
  callback: (label: string) => void;
};

/** All values that were ever recorded for one fact about a visitor, such as their income. The manager chooses the right one. */
export class ChooseTagPage extends BasePage<{chosen: number}, Params> {
  override state = {chosen: 0};
  override asksOnWayBack = false;

  private index = this.getParam('life_curve_index', '');
  private indicator = this.getParam('indicator', '');
  private list = createRef<CommonListView<Row>>();

  private request: ListRequest<Row> = (page, size, done) => {
    const id = this.getParam('id', '');
    const label = storedLabelOf(this.index, this.getParam('label', ''));
    if (id) {
      queryIndicatorHistoryLabels(id, this.indicator, page, size, label, this.index, done);
    } else {
      done(true, []);
    }
  };

  override hasUnsaved() {
    return this.state.chosen !== 0;
  }

  private finish = () => {
    const row = this.list.current?.getData()[this.state.chosen];
    if (row) {
      this.callback(row.label);
      this.closePage();
      Toast.show('保存成功');
    }
  };

  override renderPageTitle() {
    const hasChanged = this.hasUnsaved();
    return (
      <Header
        title="选择标签"
        leftView={<Text style={[styles.side, styles.left]}>取消</Text>}
        onLeftViewPress={() => this.closePage()}
        rightView={
          <TouchableOpacity disabled={!hasChanged} accessibilityRole="button" onPress={this.finish}>
            <Text style={[styles.side, hasChanged ? styles.ready : styles.pale]}>完成</Text>
          </TouchableOpacity>
        }
      />
    );
  }

  override renderPage() {
    return (
      <CommonListView<Row>
        ref={this.list}
        request={this.request}
        renderItem={({item, index}) => this.renderRow(item, index)}
        initRefresh
        pageStart={1}
        pageSize={20}
        separatorHeight={0}
        enableFooterComponent={false}
        ListHeaderComponent={
          <Text style={styles.indicator} numberOfLines={2}>
            {this.indicator}
          </Text>
        }
      />
    );
  }

  private renderRow({label}: Row, place: number) {
    const {shown, unit} = planningFieldOf({life_curve_index: this.index, label});
    const isChosen = place === this.state.chosen;
    return (
      <TouchableOpacity
        style={[styles.row, isChosen && styles.chosen]}
        accessibilityRole="radio"
        aria-checked={isChosen}
        onPress={() => this.setState({chosen: place})}
      >
        <View style={styles.label}>
          <FoldableText text={`${shown}${unit}` || '--'} style={styles.text} />
        </View>
        <Image source={isChosen ? Images.icon_kong_blue : Images.icon_kong} />
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  side: {fontSize: 16, color: Colors.blue_3377FF},
  left: {paddingLeft: 16},
  ready: {fontWeight: 'bold'},
  pale: {color: Colors.blue_99CEF5},
  indicator: {padding: 16, fontSize: 18, fontWeight: 'bold', color: Colors.black_262626},
  row: {
    minHeight: 52,
    padding: 14,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EFEFEF,
  },
  chosen: {backgroundColor: '#F7F8FA'},
  label: {flex: 1},
  text: {fontSize: 15, lineHeight: 20, color: Colors.black_262626},
});
