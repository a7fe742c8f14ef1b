import {StyleSheet, View} from 'react-native';
import {
  MarketingBrowseTracksContent,
  type TrackFilter,
} from '../../commonView/BrowseTracks/MarketingBrowseTracksContent';
import {type TrackSection, trackSection} from '../../commonView/BrowseTracks/tracks';
import {list, record, text} from '../../core/api/shapes';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import type {Id} from '../../core/ids';
import {shortName} from '../../core/texts/shortName';

const trackFilter = record({period: text, start: text, end: text, type: text, code: text});

type Params = {
  visitorId: Id;
  name: string;
  /** What the other screen has loaded already, and how many pages that is. */
  data: TrackSection[];
  pageNum: number;
  filter: TrackFilter;
  /** Where the user was reading: the day, the row within that day, and how far the list was scrolled. */
  date: string;
  index: number;
  scrollY: number;
};

/** Everything that a visitor has read. Opens where the user was reading on the client's page. */
export class MarketingBrowseTracksPage extends BasePage<object, Params> {
  override pageTitle = '浏览轨迹';
  override pageSubTitle = shortName(this.getParam('name', ''));

  override renderPage() {
    return (
      <View style={styles.page}>
        <MarketingBrowseTracksContent
          visitorId={this.getParam('visitorId')}
          navigation={this.props.navigation}
          begun={{
            sections: list(trackSection)(this.getParam('data')) ?? [],
            page: this.getParam('pageNum', 1),
            filter: trackFilter(this.getParam('filter')),
            mark: {date: this.getParam('date', ''), index: this.getParam('index', -1)},
            scrollY: this.getParam('scrollY', 0),
          }}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: Colors.gray_F5F5F7}});
