/*
 * Loads a list of films when the page mounts and shows each as a row that opens its address in the
 * browser page. `askVideos` turns the server's reply into either a list or an error answer, and
 * `load` passes it to `askFirst`, whose callback puts the list into the state. Until a list is
 * there, `PendingView` stands in its place and offers the same `load` for another try.
 */
import {Image, Pressable, ScrollView, StyleSheet, View} from 'react-native';
import {PendingView} from '../../commonView/lists/PendingView';
import {ERROR_TYPE_SERVER, success} from '../../core/api/NetWorkUtils';
import type {Answer} from '../../core/api/request';
import {askFirst} from '../../core/asking/askFirst';
import {BasePage} from '../../core/BasePage';
import {buildGetUrl} from '../../core/texts/buildGetUrl';
import {renderEmptyComponent} from '../../tessara/renderEmptyComponent';
import {Text} from '../../tessara/Text';
import {PlayMark} from '../charts/VideoView';
import {onePx, pxToDim} from '../language/VALayoutUtils';
import {STATE_REQUEST_SUCCESS} from '../language/VAMessageStates';
import {VAUrls} from '../language/VAUrls';
import {requestByUrl} from '../services/requestByUrl';
import {VAGlobalStatus} from '../state/VAGlobalStatus';

/**
 * All fields are optional, as the reply's entries aren't checked one by one. The rows must cope
 * with any of them missing.
 */
type Video = {title?: string; description?: string; videoUrl?: string; imgUrl?: string};

const askVideos = async (): Answer<Video[]> => {
  const url = buildGetUrl(VAUrls.query_url, {op: 'getVideoList', source: VAGlobalStatus.hostConfig.source});
  const {state, content} = await requestByUrl(url, 'json');
  // The code may be the number 0 or the text '0'. If `content` or its code is undefined, `Number`
  // gives NaN, so `content.data` is read only when there is a `content`.
  const videos = state === STATE_REQUEST_SUCCESS && Number(content?.code) === 0 ? content.data : undefined;
  // An empty list is a success and leads to the empty view, while anything that is no list becomes
  // an error. Null entries are dropped, because taking a row's fields from one would throw.
  return Array.isArray(videos)
    ? success(videos.filter(Boolean))
    : {isSucc: false, data: '网络异常，请重试', code: null, errorType: ERROR_TYPE_SERVER};
};

/** Films that teach how to read a company's fundamentals. */
export class VideoListPage extends BasePage<{videos?: Video[]; hasFailed: boolean}> {
  /**
   * Undefined `videos` means that no list has come yet, which differs from an empty list.
   */
  override state = {hasFailed: false, videos: undefined as Video[] | undefined};
  override pageTitle = '基本面教学视频';

  override componentDidMount() {
    super.componentDidMount();
    this.load();
  }

  /**
   * An arrow function, so that `this` still holds when `PendingView` calls it as `onRetry`.
   */
  private load = () => askFirst(this, askVideos, (videos) => this.setState({videos}));

  override renderPage() {
    const {videos, hasFailed} = this.state;
    // Waiting and failure both end here, told apart by `hasFailed`. Once a list is there, it is
    // shown whatever `hasFailed` says.
    if (!videos) {
      return <PendingView hasFailed={hasFailed} onRetry={this.load} />;
    }
    // A film without `videoUrl` keeps its texts, but can't be pressed and shows no picture, even
    // if it has an `imgUrl`. The index serves as key, since titles and addresses may be missing or
    // repeated.
    return (
      <ScrollView style={styles.page}>
        {videos.length === 0 ? renderEmptyComponent() : null}
        {videos.map(({title, description, videoUrl, imgUrl}, i) => (
          <Pressable
            key={i}
            style={styles.row}
            disabled={!videoUrl}
            accessibilityRole="link"
            onPress={() => this.push('BrowserPage', {url: videoUrl, title})}
          >
            <View style={styles.texts}>
              {title ? <Text style={styles.title}>{title}</Text> : null}
              {description ? <Text style={styles.description}>{description}</Text> : null}
            </View>
            {videoUrl && imgUrl ? (
              <View style={styles.picture}>
                <Image source={{uri: imgUrl}} style={StyleSheet.absoluteFill} />
                <View>
                  <PlayMark size={24} />
                </View>
              </View>
            ) : null}
          </Pressable>
        ))}
      </ScrollView>
    );
  }
}

/**
 * The picture's box has a fixed size and a grey ground, so a row keeps its shape while the image
 * loads. The image fills it outside the layout, which leaves only the play mark to be centred.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: '#ffffff'},
  row: {
    flexDirection: 'row',
    gap: pxToDim(24),
    marginHorizontal: pxToDim(32),
    paddingVertical: pxToDim(32),
    borderBottomWidth: onePx,
    borderBottomColor: '#eeeeee',
  },
  texts: {flex: 1, gap: 6},
  title: {fontSize: pxToDim(32), lineHeight: 22, color: '#323232'},
  description: {fontSize: pxToDim(24), lineHeight: 18, color: '#999999'},
  picture: {
    width: pxToDim(142),
    height: pxToDim(104),
    borderRadius: 2,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#eeeeee',
  },
});
