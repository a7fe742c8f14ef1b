import {createRef} from 'react';
import {Image, Pressable, StyleSheet, View} from 'react-native';
import {queryZixunList, type ZixunItem, zixunGroups} from '../../../core/api/news';
import {BasePage} from '../../../core/BasePage';
import {GlobalData, type ZixunFilterGroup} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import type {Id} from '../../../core/ids';
import {Logger} from '../../../core/Logger';
import type {PageProps} from '../../../core/PageView';
import {PAGE_VENTARO_INDEX} from '../../../core/StatIds';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {ZixunContent} from '../ZixunContent';
import {ReferenceLabelContent} from './ReferenceLabelContent';

/** The sub-labels of each label, or the label itself where it has none. */
const labelIds = (groups: ZixunFilterGroup[]) =>
  groups
    .flatMap(({tag}) => tag)
    .flatMap((label) => (label.children_tag?.length ? label.children_tag : [label]))
    .flatMap(({id}) => (id === undefined ? [] : [id]));

type Params = {
  /** The labels that the news have to share. */
  data: ZixunFilterGroup[];
};

/** The news that share an article's labels. Web pages and push messages open it. */
export class SimilarNewsPage extends BasePage<object, Params> {
  override pageTitle = '相似新闻';

  private data: ZixunFilterGroup[];
  private ids: Id[];
  private labels = createRef<ReferenceLabelContent>();

  constructor(props: PageProps, context?: unknown) {
    super(props, context);
    this.data = zixunGroups(this.getParam('data')) ?? [];
    this.ids = labelIds(this.data);
    Logger.log('SimilarNewsPage', '  data  ', JSON.stringify(this.data));
  }

  private request: ListRequest<ZixunItem> = (page, size, done) =>
    queryZixunList({page, size, ids: this.ids}, (isSucc, data) => {
      if (!this.isUnmount) {
        done(isSucc, isSucc ? data?.news_list : undefined);
      }
    });

  override renderRightView() {
    return (
      <Pressable
        style={styles.button}
        onPress={() => this.labels.current?.show()}
        accessibilityRole="button"
        aria-label="标签"
      >
        <Image source={Images.xiangsi} style={styles.icon} />
      </Pressable>
    );
  }

  override renderPage() {
    return (
      <View style={styles.page}>
        <CommonListView<ZixunItem>
          request={this.request}
          renderItem={({item}) => ZixunContent.renderSameNewsItem(item, PAGE_VENTARO_INDEX, this.navigate)}
          initRefresh
          pageStart={1}
          pageSize={20}
          separatorHeight={0}
          emptyMsg="暂无新闻"
          style={styles.list}
        />
      </View>
    );
  }

  override renderPageDialog() {
    return <ReferenceLabelContent ref={this.labels} data={this.data} isPub={!GlobalData.userInfo.instUser} />;
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: '#F5F6F8'},
  list: {backgroundColor: '#ffffff'},
  button: {width: 44, height: 44, alignItems: 'flex-end', justifyContent: 'center'},
  icon: {width: 20, height: 20, resizeMode: 'contain'},
});
