import {createRef} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {TypeTabBar} from '../../commonView/bars/TypeTabBar';
import {BasePage} from '../../core/BasePage';
import {renderEmptyComponent} from '../../tessara/renderEmptyComponent';
import {windowHeight, windowWidth} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {ViewPager} from '../../tessara/ViewPager';
import {type DetailRecord, fundamentalPages, PAGE_TITLES} from '../charts/fundamentals';
import {type IndustryCard, IndustryRadar} from '../charts/RadarContainer';
import {TouchableChart} from '../charts/TouchableChart';
import {VASectionTitle} from '../charts/titles';
import {pxToDim} from '../language/VALayoutUtils';

/** A company's fundamentals: its place in the industry, and the figures behind it, where its record is handed over. */
export class VASubMain extends BasePage {
  override pageTitle = '基本面分析';

  private card = this.getParam<IndustryCard>('extraData', {});
  private record = this.getParam<DetailRecord>('data', {});
  private tabs = createRef<TypeTabBar>();
  private pager = createRef<ViewPager>();

  override renderPage() {
    const {record} = this;
    return (
      <ScrollView style={styles.page} stickyHeaderIndices={record.ggdata ? [1] : []}>
        <View style={styles.head}>
          <VASectionTitle title="行业内竞争力排行" />
          <IndustryRadar card={this.card} />
        </View>
        {record.ggdata ? (
          <TypeTabBar
            ref={this.tabs}
            typeArray={PAGE_TITLES}
            itemWidth={windowWidth / PAGE_TITLES.length}
            itemHeight={pxToDim(84)}
            selLineColor="#e93030"
            selectTextColor="#e93030"
            selectTextSize={14}
            onSelected={(index) => this.pager.current?.setPage(index, false)}
          />
        ) : (
          renderEmptyComponent()
        )}
        {record.ggdata ? (
          <ViewPager
            ref={this.pager}
            minHeight={windowHeight / 2}
            onPageScroll={(position, offset) => this.tabs.current?.scrollSelLine(position, offset)}
            onPageSelected={(index) => this.tabs.current?.setSelectedIndex(index)}
          >
            {fundamentalPages(record).map((charts, page) => (
              <View key={PAGE_TITLES[page]} style={styles.charts}>
                {record.description?.[page] ? <Text style={styles.text}>{record.description[page]}</Text> : null}
                {charts.map((chart) => (
                  <TouchableChart key={chart.index} {...chart} />
                ))}
              </View>
            ))}
          </ViewPager>
        ) : null}
      </ScrollView>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: '#ffffff'},
  head: {paddingHorizontal: pxToDim(32)},
  charts: {paddingHorizontal: 16, paddingBottom: 24},
  text: {marginVertical: pxToDim(24), fontSize: pxToDim(30), lineHeight: pxToDim(45), color: '#323232'},
});
