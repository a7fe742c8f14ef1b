import {type ComponentProps, createRef} from 'react';
import {Keyboard, StyleSheet} from 'react-native';
import {Colors} from '../../core/Colors';
import {TabbedPager} from '../bars/TabbedPager';
import {SearchBasePage} from './SearchBasePage';

/** The results on one tab. The screen tells them what to search. */
type Results = SearchBasePage<any, any, any> & {refreshRows?: () => void};

/** A search whose results stand on several tabs. Only the tab in sight loads its results. */
export class SearchTabsPage extends SearchBasePage {
  protected pageIndex = 0;
  protected pages: (Results | null)[] = [];
  private tabs = createRef<TabbedPager>();

  override onResume(isInit: boolean) {
    if (!isInit) {
      this.load();
    }
  }

  override requestSearch(word: string) {
    super.requestSearch(word);
    this.load();
  }

  /** Has the tab in sight search the word. If it has searched that already, it only checks its stars, which may have changed. */
  protected load() {
    const page = this.pages[this.pageIndex];
    if (page?.searchedWord === this.searchedWord) {
      page.refreshRows?.();
    } else {
      page?.requestSearch(this.searchedWord);
    }
  }

  protected openTab(index: number) {
    this.tabs.current?.select(index);
  }

  private show = (index: number, isTapped: boolean) => {
    if (!isTapped) {
      Keyboard.dismiss();
    }
    this.pageIndex = index;
    this.load();
  };

  protected renderTabs(tabs: Omit<ComponentProps<typeof TabbedPager>, 'initialPage' | 'onSelected'>) {
    return (
      <TabbedPager style={styles.tabs} {...tabs} ref={this.tabs} initialPage={this.pageIndex} onSelected={this.show} />
    );
  }
}

const styles = StyleSheet.create({tabs: {backgroundColor: Colors.white}});
