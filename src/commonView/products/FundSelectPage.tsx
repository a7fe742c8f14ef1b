import {StyleSheet, TouchableOpacity} from 'react-native';
import {fundSearchProducts} from '../../core/api/products';
import {Colors} from '../../core/Colors';
import {getSearchKeyText} from '../../core/texts/getSearchKeyText';
import type {CommonListViewProps, ListRequest} from '../../tessara/CommonListView';
import {renderSearchEmptyComponent} from '../../tessara/renderEmptyComponent';
import {SearchBasePage} from '../search/SearchBasePage';

export type FoundFund = {name: string; code: string};

/**
 * A search in which the user chooses a fund. A subclass says what to do with it (`choose`), and may search elsewhere (`find`).
 */
export abstract class FundSelectPage<Params extends object = object> extends SearchBasePage<FoundFund, Params> {
  override placeholder = '基金简称/代码/拼音';

  /** Loads a page of funds; the first page is 0. `answer` gets the funds and their total number, or nothing after a failure. */
  protected find(page: number, size: number, answer: (funds?: FoundFund[], total?: string | number) => void) {
    fundSearchProducts('公募基金', size, page * size, this.searchedWord, (isSucc, funds) => {
      if (isSucc) {
        answer(funds, funds[0]?.total);
      } else {
        answer();
      }
    });
  }

  protected abstract choose(fund: FoundFund): void;

  override request: ListRequest<FoundFund> = (page, size, done) =>
    this.find(page, size, (funds, total = '') => {
      if (done(Boolean(funds), funds) && page === 0) {
        this.total = total;
        this.update();
      }
    });

  override listSettings(): Partial<CommonListViewProps<FoundFund>> {
    return {pageSize: 20, emptyView: renderSearchEmptyComponent(this.searchedWord, '基金')};
  }

  override renderSearchItem({item}: {item: FoundFund}) {
    return (
      <TouchableOpacity style={styles.row} accessibilityRole="button" onPress={() => this.choose(item)}>
        {getSearchKeyText(item.name, this.searchedWord, styles.name)}
        {getSearchKeyText(item.code, this.searchedWord, styles.code)}
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  row: {height: 64, paddingHorizontal: 16, justifyContent: 'center', gap: 4, backgroundColor: Colors.white},
  name: {fontSize: 15, color: Colors.black_262626},
  code: {fontSize: 12, color: Colors.gray_B3B3B3},
});
