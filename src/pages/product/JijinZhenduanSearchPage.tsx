import {SearchBasePage} from '../../commonView/search/SearchBasePage';
import {type DiagnosisFund, queryFundZhenDanList} from '../../core/api/products';
import {jumpFundZhenDuan} from '../../core/products/productDetails';
import type {ListRequest} from '../../tessara/CommonListView';
import {FundHitRow} from './FundHitRow';

/** Finds funds that can be diagnosed. */
export class JijinZhenduanSearchPage extends SearchBasePage<DiagnosisFund> {
  override placeholder = '基金简称/代码/拼音';

  override request: ListRequest<DiagnosisFund> = (page, size, done) => {
    queryFundZhenDanList(this.searchedWord, page + 1, size, (isSucc, data) => {
      if (done(isSucc, isSucc ? data.data_list : undefined) && isSucc && page === 0) {
        this.total = data.total ?? 0;
        this.update();
      }
    });
  };

  override listSettings() {
    return {pageSize: 20};
  }

  override renderSearchItem({item: {fund_code, fund_name}}: {item: DiagnosisFund}) {
    const diagnose = () => jumpFundZhenDuan(this.push, '非货币', fund_code);
    return (
      <FundHitRow
        name={fund_name}
        code={fund_code}
        searchWord={this.searchedWord}
        onPress={diagnose}
        onDiagnose={diagnose}
      />
    );
  }
}
