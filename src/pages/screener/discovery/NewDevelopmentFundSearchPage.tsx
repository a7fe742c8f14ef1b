/*
 * Searches the new funds by a word and shows the hits with their status. The base class supplies
 * the searched word and the list, and this class supplies the request, the list's settings and the
 * rows. The version starts with the one handed over by the list screen and is then renewed from
 * accepted answers. A tap on a hit opens the fund's details.
 */
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {SearchBasePage} from '../../../commonView/search/SearchBasePage';
import {getNewPublishedFundList, type NewIssueFund} from '../../../core/api/products';
import {text} from '../../../core/api/shapes';
import {Colors} from '../../../core/Colors';
import {jumpNewDevelopmentFundDetail} from '../../../core/products/productDetails';
import {getSearchKeyText} from '../../../core/texts/getSearchKeyText';
import type {CommonListViewProps, ListRequest} from '../../../tessara/CommonListView';
import {onePx} from '../../../tessara/ScreenMetrics';
import {NewIssueStatus} from './NewIssueStatus';
import {ANY_TYPE} from './newIssues';
import {nothingFound} from './nothingFound';

type Params = {
  /** The version of the server's list that the screen below shows. */
  version: string;
};

/** Finds new funds. The filter of their list doesn't apply here. */
export class NewDevelopmentFundSearchPage extends SearchBasePage<NewIssueFund, Params> {
  override placeholder = '产品名称/基金公司/产品代码';
  /**
   * Parameters are untyped at run time, so anything that isn't usable text becomes an empty
   * version.
   */
  private version = text(this.getParam('version')) ?? '';

  override request: ListRequest<NewIssueFund> = (page, size, done) => {
    // Status 0, ANY_TYPE, no companies and order -1 are the values the list screen uses without a
    // filter or sorting. Only the word narrows the result.
    getNewPublishedFundList(0, [ANY_TYPE], null, -1, page, size, this.version, this.searchedWord, (isSucc, answer) => {
      // A failed request hands over no rows and leaves the version alone.
      if (done(isSucc, isSucc ? (answer.fund ?? []) : undefined) && isSucc) {
        this.version = answer.version || this.version;
      }
    });
  };

  override listSettings(): Partial<CommonListViewProps<NewIssueFund>> {
    // The message for an empty result is built from the word at the time of the call.
    return {pageStart: 1, pageSize: 20, emptyView: nothingFound(this.searchedWord, '基金')};
  }

  override renderSearchItem({item}: {item: NewIssueFund}) {
    const {fund_code, fund_name, fund_status} = item;
    const word = this.searchedWord;
    // The code gets the word only if the name doesn't contain it. For the word 00, a fund named
    // A50 with code 005001 gets it in the code, while one named A500 gets it in the name alone.
    return (
      <TouchableOpacity
        style={styles.row}
        accessibilityRole="link"
        onPress={() => jumpNewDevelopmentFundDetail(this.push, fund_code, fund_name)}
      >
        {getSearchKeyText(fund_name, word, styles.name)}
        <View style={styles.facts}>
          <NewIssueStatus status={fund_status} />
          {getSearchKeyText(fund_code, fund_name.includes(word) ? '' : word, styles.code)}
        </View>
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  row: {
    padding: 12,
    paddingHorizontal: 16,
    gap: 6,
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EFEFEF,
  },
  name: {fontSize: 15, color: Colors.black_262626},
  facts: {flexDirection: 'row', alignItems: 'center', gap: 6},
  code: {fontSize: 12, color: Colors.gray_9FA9BA},
});
