/*
 * Searches the shared contents for the word that `SearchBasePage` keeps in `searchedWord`. That
 * one word goes into the request, the highlighting on the cards and the message for an empty
 * result, and a tap on a card opens its detail page.
 */
import {StyleSheet, View} from 'react-native';
import {SearchBasePage} from '../../commonView/search/SearchBasePage';
import {marketingShareList, type SharedContent} from '../../core/api/marketing';
import {Colors} from '../../core/Colors';
import type {ListRequest} from '../../tessara/CommonListView';
import {renderSearchEmptyComponent} from '../../tessara/renderEmptyComponent';
import {SharedContentCard} from './SharedContentCard';

/** Finds something that the manager shared, however long ago. */
export class MAShareSearchPage extends SearchBasePage<SharedContent> {
  /**
   * Reads the word at the time of each call, so a request sent after the word has changed uses the
   * new one.
   */
  override request: ListRequest<SharedContent> = (page, size, done) =>
    marketingShareList(page, size, this.searchedWord, '', '', done);

  override listSettings() {
    return {
      pageStart: 1,
      separatorHeight: 0,
      style: {backgroundColor: Colors.gray_F5F5F7},
      emptyView: renderSearchEmptyComponent(this.searchedWord, '内容'),
    };
  }

  override renderSearchItem({item}: {item: SharedContent}) {
    return (
      <View style={styles.row}>
        <SharedContentCard
          content={item}
          keyword={this.searchedWord}
          onPress={() => this.push('ShareDetailPage', {data: item})}
        />
      </View>
    );
  }
}

/**
 * The gap between cards comes from this top margin, as `separatorHeight` is 0. The first card gets
 * it as well.
 */
const styles = StyleSheet.create({row: {marginTop: 12, marginHorizontal: 12}});
