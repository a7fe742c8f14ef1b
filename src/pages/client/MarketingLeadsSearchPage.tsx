import {StyleSheet, TouchableOpacity} from 'react-native';
import {Avatar} from '../../commonView/people/Avatar';
import {SearchBasePage} from '../../commonView/search/SearchBasePage';
import {marketingLastClue, type VisitorLastClue} from '../../core/api/marketing';
import {Colors} from '../../core/Colors';
import {nameOf} from '../../core/people/nameOf';
import {getSearchKeyText} from '../../core/texts/getSearchKeyText';
import type {ListRequest} from '../../tessara/CommonListView';
import {renderSearchEmptyComponent} from '../../tessara/renderEmptyComponent';

type Params = {
  /** Gets the visitor who was chosen. */
  callBack: (visitor: VisitorLastClue) => void;
};

/** Finds the visitor whose clues are to be shown. */
export class MarketingLeadsSearchPage extends SearchBasePage<VisitorLastClue, Params> {
  override request: ListRequest<VisitorLastClue> = (page, size, done) =>
    marketingLastClue(this.searchedWord, page, size, done);

  private choose(visitor: VisitorLastClue) {
    this.closePage();
    this.callback({...visitor}, 'callBack');
  }

  override listSettings() {
    return {pageStart: 1, emptyView: renderSearchEmptyComponent(this.searchedWord, '访客')};
  }

  override renderSearchItem({item}: {item: VisitorLastClue}) {
    return (
      <TouchableOpacity style={styles.row} accessibilityRole="button" onPress={() => this.choose(item)}>
        <Avatar image={item.icon} size={44} />
        {getSearchKeyText(nameOf(item), this.searchedWord, styles.name)}
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  row: {height: 68, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', backgroundColor: Colors.white},
  name: {flex: 1, marginLeft: 12, fontSize: 16, color: Colors.black_262626},
});
