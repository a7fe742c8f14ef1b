import {createRef} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {WordTag} from '../../commonView/labels/WordTag';
import {type KycDialogDetail, kycDialogDetail} from '../../core/api/visitorProfile';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import type {Id} from '../../core/ids';
import {shortName} from '../../core/texts/shortName';
import {CommonListView, type ListRequest} from '../../tessara/CommonListView';
import {PopupView} from '../../tessara/PopupView';
import {Text} from '../../tessara/Text';
import {KYCAnswerView} from './KYCAnswerView';

type Question = KycDialogDetail['questions'][number];

type Params = {
  clue_id: Id;
  visitor_id: Id;
  name: string;
};

/** What a visitor has answered while reading an article. */
export class KYCChatDetailPage extends BasePage<{topic: string; news: string}, Params> {
  override pageTitle = '对话明细';
  override pageSubTitle = shortName(this.getParam('name', ''));
  override state = {topic: '', news: ''};

  private visitorId = this.getParam('visitor_id', '');
  private banner = createRef<PopupView>();

  private request: ListRequest<Question> = (_page, _size, done) => {
    const clueId = this.getParam('clue_id', '');
    if (!clueId || !this.visitorId) {
      done(true, []);
      return;
    }
    kycDialogDetail(clueId, this.visitorId, (isSucc, dialog) => {
      if (!done(isSucc, isSucc ? dialog.questions : undefined)) {
        return;
      }
      this.banner.current?.tellLoaded(isSucc);
      if (isSucc) {
        this.setState({topic: dialog.dialog_title, news: dialog.news_title});
      }
    });
  };

  override renderPage() {
    return (
      <View style={styles.page}>
        <CommonListView<Question>
          request={this.request}
          renderItem={({item}) => this.renderQuestion(item)}
          // With this key, earlier answers that the user has opened stay with their question when the list changes.
          keyExtractor={({question, access_time}) => `${question} ${access_time}`}
          contentContainerStyle={styles.list}
          initRefresh
          pageStart={1}
          enableLoadMore={false}
          separatorHeight={0}
          emptyMsg="暂无相关内容"
          ListHeaderComponent={this.renderTitles()}
        />
        <PopupView ref={this.banner} />
      </View>
    );
  }

  private renderTitles() {
    const {topic, news} = this.state;
    return topic || news ? (
      <View style={styles.titles}>
        {topic ? (
          <View style={styles.line}>
            <WordTag text="话题" />
            <Text style={styles.topic} numberOfLines={2}>
              {topic}
            </Text>
          </View>
        ) : null}
        {news ? (
          <View style={styles.line}>
            <WordTag text="资讯" />
            <Text style={styles.news} numberOfLines={1}>
              {news}
            </Text>
          </View>
        ) : null}
      </View>
    ) : null;
  }

  private renderQuestion(question: Question) {
    return (
      <View style={styles.card}>
        <View style={styles.badge}>
          <Image source={Images.kyc_wenti} />
          <Text style={styles.badgeText}>问题</Text>
        </View>
        <Text style={styles.question} numberOfLines={2}>
          {question.question}
        </Text>
        <KYCAnswerView visitorId={this.visitorId} data={question} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  list: {paddingBottom: 12},
  titles: {padding: 16, gap: 10, backgroundColor: Colors.white},
  line: {flexDirection: 'row', alignItems: 'center', gap: 8},
  topic: {flex: 1, fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  news: {flex: 1, fontSize: 14, color: Colors.black_595959},
  card: {marginTop: 12, marginHorizontal: 10, padding: 14, gap: 12, borderRadius: 8, backgroundColor: Colors.white},
  badge: {
    height: 22,
    paddingHorizontal: 8,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 4,
    borderRadius: 11,
    backgroundColor: Colors.blue_3377FF,
  },
  badgeText: {fontSize: 12, color: Colors.white},
  question: {fontSize: 16, lineHeight: 22, fontWeight: '500', color: Colors.black_262626},
});
