import {createRef} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {type PersonaLabel, queryAIPersonaDescription} from '../../core/api/visitorProfile';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import type {Id} from '../../core/ids';
import {PageView} from '../../core/PageView';
import {Text} from '../../tessara/Text';
import {VAWebView} from '../BrowserPage/VAWebView';
import type {PageMessageEvent} from '../BrowserPage/VAWebView.types';
import {DEFAULT_WEB_VIEW_PROPS} from '../BrowserPage/webViewProps';
import {TagsBottomDialog} from './TagsBottomDialog';
import {wordCloudPage} from './wordCloudPage';

/** How many points the canvas has for each unit of the screen. With only one, the words would look blurred. */
const SHARPNESS = 10 / 3;

/** The more words, the smaller and closer they stand. */
export const readCanvasConfigurationDependOnDataCount = (count: number) => {
  const sizes = [
    {upTo: 5, gridSize: 50, weightFactor: 45},
    {upTo: 10, gridSize: 35, weightFactor: 25},
    {upTo: 20, gridSize: 32, weightFactor: 22},
    {upTo: 40, gridSize: 30, weightFactor: 20},
  ];
  const {gridSize, weightFactor} = sizes.find(({upTo}) => count <= upTo) ?? {gridSize: 22, weightFactor: 15};
  return {gridSize, weightFactor};
};

type Props = {
  /** Without an id there are no words to load. */
  visitorId?: Id;
  webview_width: number;
  webview_height: number;
};

type State = {state: 'loading' | 'drawn' | 'noData' | 'requestFailed' | 'pageFailed'};

/** What a visitor is interested in. A tap on a word tells more of it. */
export class AIPortraitWordCloud extends PageView<State, object, Props> {
  override isPage = false;
  override state: State = {state: this.props.visitorId ? 'loading' : 'noData'};

  private labels: PersonaLabel[] = [];
  private isPageLoaded = false;
  private webView = createRef<VAWebView>();
  private tags = createRef<TagsBottomDialog>();

  private load = this.need(
    () => this.props.visitorId && queryAIPersonaDescription(this.props.visitorId),
    ({first_label}) => {
      this.labels = first_label;
      if (first_label.length === 0) {
        this.setState({state: 'noData'});
      } else if (this.state.state === 'requestFailed') {
        // If the page hasn't loaded yet, `draw` does nothing, and the text "正在加载..." must show until it has.
        this.setState({state: 'loading'}, () => this.draw());
      } else {
        this.draw();
      }
    },
    () => this.setState({state: 'requestFailed'}),
  );

  /** For another visitor, the old words go at once: nobody must take them for the new visitor's. */
  override componentDidUpdate({visitorId}: Props) {
    if (visitorId !== this.props.visitorId) {
      this.refresh();
    }
  }

  refresh = () => {
    if (this.state.state === 'pageFailed') {
      this.webView.current?.reload();
    }
    this.labels = [];
    this.setState({state: this.props.visitorId ? 'loading' : 'noData'});
    this.load();
  };

  private tell(handlerName: string, data: object) {
    this.webView.current?.postMessage(JSON.stringify({handlerName, data}));
  }

  /** Called when the words have come and when the page has loaded. Draws as soon as both are there. */
  private draw() {
    if (this.isPageLoaded && this.labels.length > 0) {
      const {webview_width, webview_height} = this.props;
      this.tell('layoutCanvas', {width: webview_width * SHARPNESS, height: webview_height * SHARPNESS});
      this.tell('refreshWordCloudCanvas', {
        list: this.labels.map(({label_name, level, label_type}) => ({label_name, level, label_type})),
        ...readCanvasConfigurationDependOnDataCount(this.labels.length),
      });
      this.setState({state: 'drawn'});
    }
  }

  private loaded = () => {
    this.isPageLoaded = true;
    this.draw();
  };

  private failed = () => {
    this.isPageLoaded = false;
    this.setState({state: 'pageFailed'});
  };

  private hear = ({nativeEvent}: PageMessageEvent) => {
    const {handlerName, data} = JSON.parse(nativeEvent.data);
    if (handlerName === 'click_item') {
      const label = this.labels.find(({label_name}) => label_name === data[0]);
      this.tags.current?.showWithText(
        data[0],
        (label?.second_label ?? []).map(({label_name}) => label_name),
      );
    }
  };

  override render() {
    const {visitorId, webview_width: width, webview_height: height} = this.props;
    return (
      <View style={{width, height}}>
        {visitorId ? (
          <VAWebView
            {...DEFAULT_WEB_VIEW_PROPS}
            ref={this.webView}
            source={wordCloudPage}
            style={styles.page}
            scrollEnabled={false}
            javaScriptEnabled
            onLoad={this.loaded}
            onError={this.failed}
            onMessage={this.hear}
          />
        ) : null}
        {this.renderOverlay()}
        <TagsBottomDialog ref={this.tags} useModal />
      </View>
    );
  }

  private renderOverlay() {
    switch (this.state.state) {
      case 'drawn':
        return null;
      case 'loading':
        return (
          <View style={styles.overlay}>
            <Text style={styles.text}>正在加载...</Text>
          </View>
        );
      case 'noData':
        return (
          <View style={styles.overlay}>
            <Image source={Images.noData} />
            <Text style={styles.text}>{'该客户暂无有效数据，可尝\n试前往分享更多内容'}</Text>
          </View>
        );
      default:
        return (
          <View style={styles.overlay}>
            <Image source={Images.noData} />
            <Text style={styles.text}>
              {this.state.state === 'pageFailed' ? '加载网页失败，' : '加载失败，'}
              <Text style={styles.link} onPress={this.refresh}>
                点击重试
              </Text>
            </Text>
          </View>
        );
    }
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.transparent},
  overlay: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    backgroundColor: Colors.white,
  },
  text: {fontSize: 14, lineHeight: 22, textAlign: 'center', color: Colors.gray_9FA9BA},
  link: {color: Colors.blue_3377FF},
});
