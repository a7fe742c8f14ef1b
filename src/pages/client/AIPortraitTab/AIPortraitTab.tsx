import {createRef} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {AIPortraitWordCloud} from '../../../commonView/AIPortraitWordCloud/AIPortraitWordCloud';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import type {Id} from '../../../core/ids';
import {PageView} from '../../../core/PageView';
import {windowWidth} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {DealIntentionCard} from './DealIntentionCard';

type Props = {
  visitorId?: Id;
  clickZoom: () => void;
};

/** What a visitor's reading says about them: their interests, and the products that they may buy. */
export class AIPortraitTab extends PageView<object, object, Props> {
  override isPage = false;

  private cloud = createRef<AIPortraitWordCloud>();

  refresh() {
    this.cloud.current?.refresh();
  }

  override render() {
    const {visitorId, navigation, clickZoom} = this.props;
    const width = windowWidth() - 44;
    return (
      <View style={styles.tab}>
        <View style={styles.card}>
          <View style={styles.top}>
            <Text style={styles.title}>大数据画像</Text>
            <TouchableOpacity hitSlop={12} accessibilityRole="button" accessibilityLabel="放大" onPress={clickZoom}>
              <Image source={Images.yxzs_zoom} style={styles.zoom} />
            </TouchableOpacity>
          </View>
          <AIPortraitWordCloud
            ref={this.cloud}
            visitorId={visitorId}
            webview_width={width}
            webview_height={0.9 * width}
          />
        </View>
        <DealIntentionCard userId={visitorId} navigation={navigation} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  tab: {paddingHorizontal: 12, paddingTop: 12, paddingBottom: 24, gap: 12},
  card: {paddingHorizontal: 10, paddingBottom: 12, borderRadius: 8, backgroundColor: Colors.white},
  top: {height: 56, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  title: {fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  zoom: {width: 24, height: 24},
});
