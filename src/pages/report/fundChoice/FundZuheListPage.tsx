import {createRef} from 'react';
import {BLUE_TABS, TabbedPager} from '../../../commonView/bars/TabbedPager';
import type {PortfolioSummary} from '../../../core/api/portfolios';
import {BasePage} from '../../../core/BasePage';
import {inputTypeOf, type ListParams} from '../holdings';
import {EditedList} from './EditedList';
import {ZPHPortfolioList} from './ZPHPortfolioList';

const TABS = [
  {title: '自定义组合', type: 'zidingyi'},
  {title: '客户组合', type: 'kehu'},
] as const;

/** The portfolios from which funds can be copied into a report's list. */
export class FundZuheListPage extends BasePage<{portfolios?: PortfolioSummary[]}, ListParams> {
  override pageTitle = '选择基金组合';
  override state: {portfolios?: PortfolioSummary[]} = {};

  private list = new EditedList(this, inputTypeOf(this.getParam('type')));
  private tabs = TABS.map(() => createRef<ZPHPortfolioList>());

  override componentDidMount() {
    super.componentDidMount();
    this.whenGone(this.list.follow());
  }

  override renderPage() {
    return (
      <TabbedPager
        bar={BLUE_TABS}
        titles={TABS.map(({title}) => title)}
        onSelected={(index) => this.tabs[index]?.current?.refresh()}
      >
        {TABS.map(({type}, i) => (
          <ZPHPortfolioList
            key={type}
            ref={this.tabs[i]}
            type={type}
            list={this.list}
            portfolios={this.state.portfolios}
            onLoad={(portfolios) => this.setState({portfolios})}
          />
        ))}
      </TabbedPager>
    );
  }
}
