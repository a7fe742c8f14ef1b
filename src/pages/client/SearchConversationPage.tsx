import {StyleSheet, TouchableOpacity} from 'react-native';
import {Avatar} from '../../commonView/people/Avatar';
import {SearchBasePage} from '../../commonView/search/SearchBasePage';
import {Colors} from '../../core/Colors';
import {getConersationListAndUserInfo, isInDoubt} from '../../core/messages/MqttMgr';
import {type KnownConversation, MqttData} from '../../core/native/MqttData';
import {jumpChatPage} from '../../core/people/clientPages';
import {watchPeople} from '../../core/people/people';
import {getSearchKeyText} from '../../core/texts/getSearchKeyText';
import type {ListDone, ListRequest} from '../../tessara/CommonListView';
import {renderSearchEmptyComponent} from '../../tessara/renderEmptyComponent';

/** Finds talks by the other person's name, among those that the list of talks has shown. */
export class SearchConversationPage extends SearchBasePage<KnownConversation> {
  /**
   * The talks whose people are being looked up. Without this, each typed letter would look them up again. The answer puts a new
   * list in place of this one.
   */
  private doubted?: KnownConversation[];
  /** The `done` of the newest search, as long as that waits for names. */
  private unanswered?: ListDone<KnownConversation>;

  override componentDidMount() {
    super.componentDidMount();
    this.whenGone(watchPeople(this.searchAgain));
  }

  private searchAgain = () => {
    if (this.searchedWord) {
      this.lv?.refresh();
    }
  };

  /**
   * Shows at once whom it finds. If it finds nobody, but some names may be outdated, it waits until these have been looked up.
   */
  override request: ListRequest<KnownConversation> = (_page, _size, done) => {
    const talks = MqttData.currConersationList;
    const found = talks.filter(({name}) => name?.includes(this.searchedWord));
    const isSure = !talks.some(isInDoubt);
    const isAnswered = isSure || found.length > 0;
    this.unanswered = isAnswered ? undefined : done;
    if (isAnswered) {
      done(true, found);
    }
    if (!isSure && talks !== this.doubted) {
      this.doubted = talks;
      const take = (_talks: KnownConversation[], isLookedUp: boolean) => {
        if (isLookedUp) {
          this.searchAgain();
        } else {
          this.unanswered?.(false);
        }
      };
      getConersationListAndUserInfo(talks, take, () => true);
    }
  };

  override listSettings() {
    return {enableLoadMore: false, emptyView: renderSearchEmptyComponent(this.searchedWord, '客户')};
  }

  override renderSearchItem({item}: {item: KnownConversation}) {
    const {client_id, visitor_id, image, name = ''} = item;
    return (
      <TouchableOpacity
        style={styles.row}
        accessibilityRole="link"
        onPress={() => jumpChatPage(this.props.navigation, client_id, visitor_id, item)}
      >
        <Avatar image={image} />
        {getSearchKeyText(name, this.searchedWord, styles.name)}
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  row: {height: 76, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', backgroundColor: Colors.white},
  name: {flex: 1, marginLeft: 14, fontSize: 16, color: Colors.black_262626},
});
