import {Image, Pressable, StyleSheet, View} from 'react-native';
import {staticPicture} from '../../../core/environment';
import {BaseDialog} from '../../../tessara/BaseDialog';
import {Header} from '../../../tessara/Header';
import {windowHeight} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {ViewPager} from '../../../tessara/ViewPager';

const STEPS = [
  {text: '1、看到好的资讯，复制链接', picture: 'zfjl_01.gif'},
  {text: '2、打开APP，检测到链接，开始编辑', picture: 'zfjl_02.gif'},
  {text: '3、删除原文广告或内容，插入名片分享', picture: 'zfjl_03.gif'},
];

/** Shows how an article is edited and shared, in three steps over the whole window. */
export class ForwardFairyGuideDialog extends BaseDialog {
  private step = 0;

  private pages = STEPS.map(({text, picture}) => (
    <View key={picture} style={styles.page}>
      <View style={styles.card}>
        <Text style={styles.text}>{text}</Text>
        <Image source={{uri: staticPicture(picture)}} style={styles.picture} />
      </View>
    </View>
  ));

  override hide(callback?: () => void) {
    super.hide(() => {
      this.step = 0;
      callback?.();
    });
  }

  private selectStep = (step: number) => {
    this.step = step;
    this.update();
  };

  override renderOutSide() {
    return null;
  }

  override renderChildren() {
    const height = windowHeight();
    return (
      <View style={[styles.window, {height}]}>
        <Header
          title="操作指引"
          rightView={
            <Pressable onPress={() => this.hide()} accessibilityRole="button" hitSlop={10}>
              <Text style={styles.skip}>跳过</Text>
            </Pressable>
          }
        />
        <Text style={styles.subtitle}>小澈教你如何自定义编辑并分享资讯</Text>
        <View style={{height: height - 158}}>
          <ViewPager drawsAll onPageSelected={this.selectStep}>
            {this.pages}
          </ViewPager>
        </View>
        <View style={styles.dots}>
          {STEPS.map(({picture}, index) => (
            <View key={picture} style={[styles.dot, index === this.step && styles.current]} />
          ))}
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  window: {backgroundColor: '#F5F6F8'},
  skip: {fontSize: 15, color: '#3377FF'},
  subtitle: {marginVertical: 12, fontSize: 14, textAlign: 'center', color: '#666666'},
  page: {flex: 1, paddingHorizontal: 16},
  card: {flex: 1, paddingHorizontal: 16, borderRadius: 12, backgroundColor: '#ffffff'},
  text: {height: 66, lineHeight: 66, fontSize: 15, fontWeight: 'bold', textAlign: 'center', color: '#262626'},
  picture: {flex: 1, resizeMode: 'contain'},
  dots: {flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6},
  dot: {width: 6, height: 6, borderRadius: 3, backgroundColor: '#CCCCCC'},
  current: {width: 18, backgroundColor: '#3377FF'},
});
