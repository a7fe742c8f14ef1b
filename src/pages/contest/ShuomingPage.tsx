import {View} from 'react-native';
import {PendingView} from '../../commonView/lists/PendingView';
import {queryShuoMingDetail} from '../../core/api/contest';
import {text} from '../../core/api/shapes';
import {askFirst} from '../../core/asking/askFirst';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {CommonStyles} from '../../core/CommonStyles';
import {ContestHtml} from './ContestHtml';

type State = {html?: string; hasFailed: boolean};

type Params = {
  match_code: string;
  /** Whether to ask the servers for the whole rules. */
  getData: boolean;
  /** The rules as far as the opener knows them, as HTML. */
  detail_activity_desc: string;
};

/** A contest's rules. The screen shows those that it was opened with, until the servers have sent the complete ones. */
export class ShuomingPage extends BasePage<State, Params> {
  override pageTitle = '全部规则';
  override state: State = {html: text(this.getParam('detail_activity_desc')), hasFailed: false};

  private code = this.getParam('getData') ? this.getParam('match_code', '') : '';

  override componentDidMount() {
    super.componentDidMount();
    if (this.code) {
      this.load();
    }
  }

  private load = () =>
    askFirst(
      this,
      () => queryShuoMingDetail(this.code),
      ({complete_desc}) => this.setState(({html = ''}) => ({html: complete_desc || html})),
    );

  override renderPage() {
    const {html, hasFailed} = this.state;
    return (
      <View style={[CommonStyles.flexContainer, {backgroundColor: Colors.gray_F5F5F5}]}>
        {html === undefined && this.code ? (
          <PendingView hasFailed={hasFailed} onRetry={this.load} />
        ) : (
          <ContestHtml html={html ?? ''} />
        )}
      </View>
    );
  }
}
