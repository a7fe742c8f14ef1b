import {createRef, PureComponent} from 'react';
import type {Navigation} from '../../../core/navigation';
import {ViewPager} from '../../../tessara/ViewPager';
import {FavPortfolioList} from './FavPortfolioList';
import type {FavListProps} from './FavProductListBase';
import {FavProductTypePager} from './FavProductTypePager';

type Props = {
  navigation?: Navigation;
  onSubPageChange: () => void;
  refreshFinish: FavListProps['refreshFinish'];
};

/** The tab's two pages: favourite products and portfolios. */
export class FavPagerContainer extends PureComponent<Props> {
  products = createRef<FavProductTypePager>();
  portfolios = createRef<FavPortfolioList>();

  private index = 0;
  private pager = createRef<ViewPager>();

  get shown() {
    return (this.index === 0 ? this.products : this.portfolios).current;
  }

  setPage(index: number, done: () => void) {
    this.pager.current?.setPage(index, false, () => {
      this.index = index;
      this.shown?.init();
      done();
    });
  }

  /** Makes every list load again when it is next shown. */
  setAllIDLE() {
    this.products.current?.setAllIDLE();
    this.portfolios.current?.setAllIDLE();
  }

  clearData() {
    this.products.current?.clearData();
    this.portfolios.current?.clearData();
  }

  override render() {
    const {navigation, onSubPageChange, refreshFinish} = this.props;
    return (
      <ViewPager ref={this.pager} scrollEnabled={false}>
        {[
          <FavProductTypePager
            key="products"
            ref={this.products}
            navigation={navigation}
            onSubPageChange={onSubPageChange}
            refreshFinish={refreshFinish}
          />,
          <FavPortfolioList
            key="portfolios"
            ref={this.portfolios}
            navigation={navigation}
            type="portfolio"
            section={1}
            index={0}
            refreshFinish={refreshFinish}
          />,
        ]}
      </ViewPager>
    );
  }
}
