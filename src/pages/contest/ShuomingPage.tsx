import {View} from 'react-native';
import {PendingView} from '../../commonView/PendingView';
import {queryShuoMingDetail} from '../../core/api/contest';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {CommonStyles} from '../../core/CommonStyles';
import {forSameUser} from '../../core/GlobalData';
import {Toast} from '../../tessara/Toast';
import {ContestHtml} from './ContestHtml';

/** A contest's rules: those that it was opened with, until the servers have sent the whole. */
export class ShuomingPage extends BasePage<{html: string; isAwaited: boolean; hasFailed: boolean}> {
  override pageTitle = '全部规则';
  override state = {html: this.getParam('detail_activity_desc', ''), isAwaited: false, hasFailed: false};

  override componentDidMount() {
    super.componentDidMount();
    this.load();
  }

  private load = () => {
    const code = this.getParam('match_code', '');
    if (!this.getParam('getData') || !code) {
      return;
    }
    this.setState({isAwaited: true, hasFailed: false});
    queryShuoMingDetail(
      code,
      forSameUser((isSucc, rules) => {
        if (this.isUnmount) {
          return;
        }
        if (isSucc) {
          this.setState(({html}) => ({html: rules.complete_desc || html, isAwaited: false}));
        } else {
          Toast.show(rules);
          this.setState({isAwaited: false, hasFailed: true});
        }
      }),
    );
  };

  override renderPage() {
    const {html, isAwaited, hasFailed} = this.state;
    return (
      <View style={[CommonStyles.flexContainer, {backgroundColor: Colors.gray_F5F5F5}]}>
        {html || !(isAwaited || hasFailed) ? (
          <ContestHtml html={html} />
        ) : (
          <PendingView hasFailed={hasFailed} onRetry={this.load} />
        )}
      </View>
    );
  }
}
