import {Pressable, ScrollView, StyleSheet, View} from 'react-native';
import {GlobalData, type ZixunFilterGroup} from '../../../core/GlobalData';
import {BaseDialog} from '../../../tessara/BaseDialog';
import {onePx, windowHeight} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {clearGroup, groupAt, pressTag, TIME_GROUP} from './newsFilter';
import {type OnPressFilter, ZIXUN_HEIGHT, ZixunFilterLayout} from './ZixunFilterLayout';
import {FilterChip} from './ZixunFilterSection';
import {ZixunFilterSections} from './ZixunFilterSections';

const COLUMNS = 3;
const SECTIONED_HEIGHT = 450;
const EMPTY_HEIGHT = 78;

/** Drops from the filter strip. What is chosen here counts once it is confirmed. */
export class ZixunFilterPanel extends BaseDialog {
  private groups: ZixunFilterGroup[] = [];
  private groupIndex = 0;
  private onClosed?: (changed: boolean) => void;

  /** Opens it on a group, unless the filter hasn't been loaded. */
  showWithData(groupIndex = 0, onHide?: (changed: boolean) => void) {
    if (GlobalData.zixunFilterData.length === 0) {
      return;
    }
    this.groupIndex = groupIndex;
    this.onClosed = onHide;
    this.groups = JSON.parse(JSON.stringify(GlobalData.zixunFilterData));
    this.show();
  }

  override hide(changed: unknown = false) {
    const {onClosed} = this;
    this.onClosed = undefined;
    super.hide(() => onClosed?.(changed === true));
  }

  updateData(groupIndex: number) {
    this.groupIndex = groupIndex;
    this.update();
  }

  private pressTab: OnPressFilter = (_isVipFilter, groupIndex) => {
    if (groupIndex === this.groupIndex) {
      this.hide();
    } else {
      this.updateData(groupIndex);
    }
  };

  private confirm = () => {
    GlobalData.zixunFilterData = this.groups;
    this.hide(true);
  };

  private clear = () => {
    clearGroup(groupAt(this.groups, this.groupIndex));
    this.update();
  };

  override renderChildren() {
    const group = groupAt(this.groups, this.groupIndex) ?? {type: '', tag: []};
    const isSectioned = GlobalData.isVipZinxunFilter && this.groupIndex !== TIME_GROUP;
    const rows = Math.ceil((group.tag?.length ?? 0) / COLUMNS);
    const gridHeight = rows ? Math.min(48 * rows + 30 + 2 * ZIXUN_HEIGHT, (windowHeight() * 2) / 3) : EMPTY_HEIGHT;
    return (
      <View style={[styles.panel, {height: isSectioned ? SECTIONED_HEIGHT : gridHeight}]}>
        <ZixunFilterLayout onPressFilter={this.pressTab} isShowDialog showIndex={this.groupIndex} />
        {isSectioned ? (
          <ZixunFilterSections key={this.groupIndex} group={group} onChange={() => this.update()} />
        ) : (
          this.renderGrid(group)
        )}
        <View style={styles.bottom}>
          <Pressable style={styles.button} onPress={this.clear} accessibilityRole="button">
            <Text style={styles.reset}>重置</Text>
          </Pressable>
          <Pressable style={[styles.button, styles.confirm]} onPress={this.confirm} accessibilityRole="button">
            <Text style={styles.confirmText}>确认</Text>
          </Pressable>
        </View>
      </View>
    );
  }

  private renderGrid(group: ZixunFilterGroup) {
    return (
      <ScrollView key={this.groupIndex} style={styles.scroll} contentContainerStyle={styles.grid}>
        {group.tag?.map((tag, index) => (
          <View key={tag.id ?? `${tag.name} ${index}`} style={styles.cell}>
            <FilterChip
              tag={tag}
              onPress={() => {
                pressTag(group, tag, this.groupIndex === TIME_GROUP);
                this.update();
              }}
            />
          </View>
        ))}
      </ScrollView>
    );
  }
}

const styles = StyleSheet.create({
  panel: {flexShrink: 1, backgroundColor: '#ffffff'},
  scroll: {flex: 1},
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    paddingTop: 4,
    paddingBottom: 32,
    width: '100%',
    maxWidth: 354,
    alignSelf: 'center',
  },
  cell: {width: `${100 / COLUMNS}%`, marginTop: 12, paddingHorizontal: 5},
  bottom: {height: 48, flexShrink: 1, flexDirection: 'row', borderTopWidth: onePx, borderTopColor: '#EAECF2'},
  button: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  confirm: {backgroundColor: '#1379ff'},
  reset: {fontSize: 16, color: '#333849'},
  confirmText: {fontSize: 16, color: '#ffffff'},
});
