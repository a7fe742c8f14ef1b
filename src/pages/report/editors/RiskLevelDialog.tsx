import {Image, ScrollView, StyleSheet, TouchableOpacity} from 'react-native';
import {PendingView} from '../../../commonView/lists/PendingView';
import {ScrollingSheet} from '../../../commonView/sheets/ScrollingSheet';
import {SheetBar} from '../../../commonView/sheets/SheetBar';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {BaseDialog} from '../../../tessara/BaseDialog';
import {IOSBottomBarHeight, onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {loadRiskLevels} from '../riskLevels';

/** Asks for the client's risk level. The server can't write a proposal without it. */
export class RiskLevelDialog extends BaseDialog {
  /** The names of the levels. Undefined until they have loaded. */
  private levels?: string[];
  private hasFailed = false;
  /** The lowest level is 1. */
  private chosen: number | null = null;
  private onChoose?: (level: number) => void;

  showDialog(level: number | null, onChoose: (level: number) => void) {
    this.chosen = level;
    this.onChoose = onChoose;
    this.load();
    this.show();
  }

  private load = async () => {
    this.levels = undefined;
    this.hasFailed = false;
    const {isSucc, data} = await loadRiskLevels();
    this.levels = isSucc ? data : undefined;
    this.hasFailed = !isSucc;
    this.update();
  };

  private turn(level: number) {
    this.chosen = this.chosen === level ? null : level;
    this.update();
  }

  private confirm = () => {
    this.hide();
    if (this.chosen !== null) {
      this.onChoose?.(this.chosen);
    }
  };

  override renderChildren() {
    return (
      <ScrollingSheet style={styles.sheet}>
        <SheetBar
          title="请选择客户风险等级"
          confirmText="生成"
          disabled={this.chosen === null}
          onCancel={() => this.hide()}
          onConfirm={this.confirm}
        />
        {this.renderLevels()}
      </ScrollingSheet>
    );
  }

  private renderLevels() {
    if (!this.levels) {
      return (
        <PendingView
          hasFailed={this.hasFailed}
          onRetry={() => {
            this.load();
            this.update();
          }}
        />
      );
    }
    return (
      <ScrollView>
        {this.levels.map((text, i) => {
          const isChosen = this.chosen === i + 1;
          return (
            <TouchableOpacity
              key={i}
              style={styles.row}
              accessibilityRole="radio"
              aria-checked={isChosen}
              onPress={() => this.turn(i + 1)}
            >
              <Text style={styles.text}>{text}</Text>
              <Image source={isChosen ? Images.client_select : Images.client_unselect} style={styles.tick} />
            </TouchableOpacity>
          );
        })}
      </ScrollView>
    );
  }
}

const styles = StyleSheet.create({
  sheet: {paddingBottom: 8 + IOSBottomBarHeight, borderTopLeftRadius: 12, borderTopRightRadius: 12},
  row: {
    height: 48,
    marginHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EFEFEF,
  },
  text: {fontSize: 15, color: Colors.black_262626},
  tick: {width: 20, height: 20},
});
