import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {BaseDialog} from '../../tessara/BaseDialog';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

/** Lists the finer labels that belong to a word of the cloud. */
export class TagsBottomDialog extends BaseDialog {
  private title = '';
  private tags: string[] = [];

  showWithText(title: string, tags: string[]) {
    this.title = title;
    this.tags = tags.length > 0 ? tags : ['暂无标签'];
    this.show();
  }

  override renderChildren() {
    return (
      <View style={styles.sheet}>
        <View style={styles.top}>
          <Text style={styles.title}>{this.title}</Text>
          <TouchableOpacity
            style={styles.close}
            accessibilityRole="button"
            accessibilityLabel="关闭"
            onPress={() => this.hide()}
          >
            <Image source={Images.icon_close} />
          </TouchableOpacity>
        </View>
        <View style={styles.tags}>
          {[...new Set(this.tags)].map((tag) => (
            <Text key={tag} style={styles.tag}>
              {tag}
            </Text>
          ))}
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  sheet: {minHeight: 200, backgroundColor: Colors.white},
  top: {
    height: 52,
    paddingLeft: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
  },
  title: {fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  close: {width: 52, height: 52, alignItems: 'center', justifyContent: 'center'},
  tags: {flexDirection: 'row', flexWrap: 'wrap', gap: 10, padding: 16},
  tag: {
    paddingHorizontal: 12,
    paddingVertical: 6,
    fontSize: 13,
    borderRadius: 4,
    overflow: 'hidden',
    color: Colors.blue_3377FF,
    backgroundColor: Colors.white_F0F5FF,
  },
});
