import {Image, Pressable, StyleSheet, View} from 'react-native';
import {querySubjectList, type ZixunTopic} from '../../../core/api/news';
import {Images} from '../../../core/Images';
import {PageView} from '../../../core/PageView';
import {ID_HUATICLICK, ID_QUANBUHUATI, PAGE_VENTARO_INDEX} from '../../../core/StatIds';
import {ImageView} from '../../../tessara/ImageView';
import {adjustScale} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

/** The two hottest topics, and a button that opens the list of all. */
export class HomeTopicCard extends PageView<{topics: ZixunTopic[]}> {
  override isPage = false;
  override state = {topics: [] as ZixunTopic[]};

  refresh = this.need(
    () => querySubjectList(1, 2, undefined),
    ({data}) => data?.length && this.setState({topics: data}),
  );

  private pressAll = () => {
    this.postEvent(ID_QUANBUHUATI, PAGE_VENTARO_INDEX);
    this.gotoPage('TopicMainPage');
  };

  private pressTopic({id}: ZixunTopic) {
    this.postEvent(ID_HUATICLICK, PAGE_VENTARO_INDEX);
    this.gotoPage('TopicZixunListPage', {subject_id: id});
  }

  override render() {
    const topics = this.state.topics.slice(0, 2);
    return topics.length > 0 ? (
      <View style={styles.block}>
        <View style={styles.header}>
          <Text style={styles.title}>热点话题</Text>
          <Pressable style={styles.all} onPress={this.pressAll} accessibilityRole="button" hitSlop={10}>
            <Text style={styles.allText}>全部</Text>
            <Image source={Images.gray_arrow_right} style={styles.arrow} />
          </Pressable>
        </View>
        <View style={styles.cards}>
          {topics.map((topic, index) => (
            <Pressable
              key={topic.id}
              style={styles.card}
              onPress={() => this.pressTopic(topic)}
              accessibilityRole="button"
            >
              <ImageView source={{uri: topic.picture}} style={styles.picture} />
              <View style={styles.shade}>
                <Text style={styles.name} numberOfLines={2}>
                  {topic.topic_name}
                </Text>
              </View>
              <Image source={index === 0 ? Images.icon_hot_top1 : Images.icon_hot_top2} style={styles.badge} />
            </Pressable>
          ))}
        </View>
      </View>
    ) : null;
  }
}

const styles = StyleSheet.create({
  block: {paddingTop: 24, paddingBottom: 20, paddingHorizontal: 16, backgroundColor: '#ffffff'},
  header: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  title: {fontSize: 22, fontWeight: 'bold', color: '#1b1b28'},
  all: {flexDirection: 'row', alignItems: 'center', gap: 2},
  allText: {fontSize: 14 * adjustScale, color: '#828894'},
  arrow: {width: 12, height: 12, resizeMode: 'contain'},
  cards: {marginTop: 12, flexDirection: 'row', gap: 11},
  card: {width: '50%', flexShrink: 1, height: 96, borderRadius: 4, overflow: 'hidden'},
  picture: {width: '100%', height: 96},
  shade: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  name: {fontSize: 14 * adjustScale, lineHeight: 20, textAlign: 'center', color: '#ffffff'},
  badge: {position: 'absolute', left: 0, top: 0, width: 32, height: 18, resizeMode: 'contain'},
});
