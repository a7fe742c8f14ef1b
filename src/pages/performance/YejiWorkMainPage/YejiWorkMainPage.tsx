import {createRef} from 'react';
import {Image, TouchableOpacity} from 'react-native';
import {SegmentBar} from '../../../commonView/bars/SegmentBar';
import {BasePage} from '../../../core/BasePage';
import {Images} from '../../../core/Images';
import {ViewPager} from '../../../tessara/ViewPager';
import {TeamCenterContent} from './TeamCenterContent';
import {YejiReportListContent} from './YejiReportListContent';

/** The main screen for performance reports: the user's own ones, and in a second tab the teams'. */
export class YejiWorkMainPage extends BasePage<{index: number}> {
  override state = {index: 0};

  private pager = createRef<ViewPager>();

  private select = (index: number) => {
    this.setState({index});
    this.pager.current?.setPage(index);
  };

  override renderPageTitle() {
    return (
      <SegmentBar
        titles={['业绩工作台', '团队中心']}
        itemWidth={98}
        selected={this.state.index}
        onSelected={this.select}
        goBack={() => this.pressLeftBackIcon()}
        right={
          <TouchableOpacity
            hitSlop={12}
            accessibilityRole="button"
            accessibilityLabel="历史记录"
            onPress={() => this.gotoPage('HistoryPage')}
          >
            <Image source={Images.ic_history} />
          </TouchableOpacity>
        }
      />
    );
  }

  override renderPage() {
    const {navigation} = this.props;
    return (
      <ViewPager ref={this.pager} scrollEnabled={false}>
        {[
          <YejiReportListContent key="own" navigation={navigation} />,
          <TeamCenterContent key="teams" navigation={navigation} />,
        ]}
      </ViewPager>
    );
  }
}
