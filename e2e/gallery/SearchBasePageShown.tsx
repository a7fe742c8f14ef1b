/*
 * Shows a search page over 43 made-up funds that answers by itself, without a server. The base
 * page calls `request` with a page number and a size. The matches are cut to that page and handed
 * back through `done` after a delay, and `renderSearchItem` draws one of them.
 */
import {View} from 'react-native';
import {SearchBasePage} from '../../src/commonView/search/SearchBasePage';
import type {ListDone} from '../../src/tessara/CommonListView';
import {Text} from '../../src/tessara/Text';

const names = [
  '启衡蓝筹精选混合',
  '越衡中证白酒指数(LOF)A',
  '青梧成长精选混合(LOF)A/B',
  '瀚宁医药健康混合C',
  '明溪匠心混合',
];
/**
 * Five names repeat, but the codes differ: they run from 110011 in steps of 37 up to 111565.
 */
const funds = Array.from({length: 43}, (_, i) => ({name: names[i % 5] ?? '', code: String(110011 + i * 37)}));

class FundSearchPage extends SearchBasePage<(typeof funds)[number]> {
  override historySaveKey = 'GallerySearch';
  override placeholder = '基金简称/代码';

  override request(page: number, size: number, done: ListDone<(typeof funds)[number]>) {
    // Read now and not in the timer, so that the answer fits the word it was asked for, even if
    // the user has typed on.
    const word = this.searchKeyWord;
    const found = funds.filter(({name, code}) => name.includes(word) || code.includes(word));
    // Short words take longer: their answers come last, and must not replace those of the longer word typed after them.
    setTimeout(() => {
      // Counts the matches on all pages. Pages start at 0: with a size of 20, 43 matches come as
      // 20, 20 and 3.
      this.total = found.length;
      done(true, found.slice(page * size, page * size + size));
      this.update();
    }, 1200 / word.length);
  }

  override renderSearchItem({item}: {item: (typeof funds)[number]}) {
    return (
      <View style={{height: 60, paddingHorizontal: 16, justifyContent: 'center'}}>
        <Text style={{fontSize: 16, color: '#262626'}}>{item.name}</Text>
        <Text style={{marginTop: 4, fontSize: 12, color: '#7A8499'}}>{item.code}</Text>
      </View>
    );
  }
}

export const Shown = () => <FundSearchPage />;
