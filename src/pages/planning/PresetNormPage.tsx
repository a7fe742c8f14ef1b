import {createRef} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {newPlanningClient} from '../../core/people/planningClient';
import {deepCompare, deepCopy} from '../../core/texts/json';
import {KeyboardSpace} from '../../tessara/KeyboardSpace';
import {Text} from '../../tessara/Text';
import {PresetNormItem} from './editors/PresetNormItem';
import {HandBackPage} from './HandBackPage';
import {checkPreseNormInfo} from './records/checks';
import {newIndicators, type PresetNorm, presetNorms} from './records/wealthInfo';

type Params = {
  economic_index: PresetNorm[] | null;
  /** Whether the numbers can also be set with rulers. */
  isEdit: boolean;
  callback: (economic_index: PresetNorm[]) => void;
};

/** The economic indicators that a diagnosis is based on. */
export class PresetNormPage extends HandBackPage<object, Params> {
  override pageTitle = '预设经济指标';

  private list = deepCopy(presetNorms(this.getParam('economic_index')) ?? newIndicators());
  private opened = deepCopy(this.list);
  private editor = createRef<PresetNormItem>();
  private redraw = () => this.forceUpdate();

  private get isAllDefault() {
    return this.list.every(({isDefault}) => isDefault);
  }

  override hasUnsaved() {
    return !deepCompare(this.opened, this.list);
  }

  /** The back arrow always asks, because without these indicators there can be no diagnosis. */
  override pressLeftBackIcon() {
    this.askToLeave(() => this.closePage());
  }

  protected override finish() {
    if (this.editor.current?.finishEditing() && !checkPreseNormInfo(this.list)) {
      this.callback(this.list);
      this.closePage();
    }
  }

  private turnAll = () => {
    const isDefault = !this.isAllDefault;
    for (const item of this.list) {
      item.isDefault = isDefault;
      item.val = isDefault ? item.defaultValue : item.val;
    }
    this.forceUpdate();
  };

  override renderPage() {
    return (
      <View style={styles.page}>
        <TouchableOpacity
          style={styles.all}
          accessibilityRole="checkbox"
          aria-checked={this.isAllDefault}
          onPress={this.turnAll}
        >
          <Image source={this.isAllDefault ? Images.icon_kong_blue : Images.zixuan_del_uncheck} />
          <Text style={styles.text}>全部使用默认值</Text>
          <Text style={styles.hint}>所有指标的录入范围为0%-20%</Text>
        </TouchableOpacity>
        <PresetNormItem
          ref={this.editor}
          data={this.list}
          client={newPlanningClient()}
          isEdit={this.getParam('isEdit', false)}
          changeData={this.redraw}
        />
        <KeyboardSpace />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  all: {height: 44, paddingHorizontal: 15, flexDirection: 'row', alignItems: 'center', gap: 8},
  text: {flexGrow: 1, flexShrink: 0, fontSize: 15, color: Colors.black_262626},
  // On a narrow phone this text takes two lines.
  hint: {flexShrink: 1, fontSize: 12, textAlign: 'right', color: Colors.gray_9FA9BA},
});
