import {StyleSheet, TouchableOpacity} from 'react-native';
import {Avatar} from '../../commonView/people/Avatar';
import {SearchBasePage} from '../../commonView/search/SearchBasePage';
import {Colors} from '../../core/Colors';
import {type KnownConversation, MqttData} from '../../core/native/MqttData';
import {jumpChatPage} from '../../core/people/clientPages';
import {getSearchKeyText} from '../../core/texts/getSearchKeyText';
import type {ListRequest} from '../../tessara/CommonListView';
import {renderSearchEmptyComponent} from '../../tessara/renderEmptyComponent';

/** Finds talks by the other person's name, among those that the list of talks has shown. */
export class SearchConversationPage extends SearchBasePage {
  override request: ListRequest = (_page, _rows, done) =>
    done(
      true,
      MqttData.currConersationList.filter(({name}) => name?.includes(this.searchedWord)),
    );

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
