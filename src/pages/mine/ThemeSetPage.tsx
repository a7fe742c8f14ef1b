import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {THEME_WILL_CHANGE_NOTIFICATION} from '../../core/EventNames';
import {raiseEvent} from '../../core/events';
import {Images} from '../../core/Images';
import {saveValueWithTime} from '../../core/StorageUtils';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';

const THEMES = [
  {name: 'black', title: '高雅黑', picture: 'blackTheme'},
  {name: 'blue', title: '淡雅蓝', picture: 'blueTheme'},
] as const;

type Params = {
  /** The place of the present theme in `THEMES`. */
  selectTheme: number;
};

/** Chooses the colours of the tab bar. The next start is blue again. */
export class ThemeSetPage extends BasePage<{selected: number}, Params> {
  override pageTitle = '主题设置';
  override state = {selected: this.getParam('selectTheme') === 1 ? 1 : 0};

  private choose(selected: number, name: string) {
    this.setState({selected});
    saveValueWithTime('themeName', name);
    raiseEvent(THEME_WILL_CHANGE_NOTIFICATION, name);
    Toast.show('更换主题成功');
  }

  override renderPage() {
    return (
      <View style={styles.page}>
        <View style={styles.heading}>
          <Text style={styles.title}>官方推荐</Text>
          <Text style={styles.soon}>更多主题，敬请期待</Text>
        </View>
        <View style={styles.tiles}>
          {THEMES.map(({name, title, picture}, index) => (
            <TouchableOpacity
              key={name}
              style={styles.tile}
              accessibilityRole="radio"
              aria-checked={index === this.state.selected}
              onPress={() => this.choose(index, name)}
            >
              <Image source={Images[picture]} style={styles.picture} />
              <Text style={styles.name}>{title}</Text>
              {index === this.state.selected ? <Image source={Images.themeSelect} style={styles.mark} /> : null}
            </TouchableOpacity>
          ))}
          <View style={styles.tile}>
            <Image source={Images.nullTheme} style={styles.picture} />
            <Text style={styles.name}>敬请期待</Text>
          </View>
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  heading: {
    height: 50,
    marginHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
  },
  title: {fontSize: 16, color: Colors.black_262626},
  soon: {fontSize: 13, color: Colors.gray_999999},
  tiles: {flexDirection: 'row', justifyContent: 'space-between', padding: 16},
  tile: {alignItems: 'center', gap: 8},
  picture: {width: 87, height: 85},
  name: {fontSize: 14, color: Colors.black_262626},
  // The mark has the same blue as one of the pictures. The white border sets it apart.
  mark: {
    position: 'absolute',
    top: 4,
    right: 4,
    width: 22,
    height: 22,
    borderWidth: 1.5,
    borderRadius: 11,
    borderColor: Colors.white,
  },
});
