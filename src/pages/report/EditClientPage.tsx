import {ScrollView, StyleSheet} from 'react-native';
import {PendingView} from '../../commonView/lists/PendingView';
import {type AssetClient, modifyAssetClient, queryAssetClient} from '../../core/api/clients';
import {id} from '../../core/api/shapes';
import {askFirst} from '../../core/asking/askFirst';
import {Colors} from '../../core/Colors';
import {MSG_MODIFY_CLIENT} from '../../core/EventNames';
import {raiseEvent} from '../../core/events';
import {GlobalData} from '../../core/GlobalData';
import type {Id} from '../../core/ids';
import {Toast} from '../../tessara/Toast';
import {AssetClientForm} from './clientForm/AssetClientForm';
import {FormSection} from './clientForm/formRows';

type State = {hasLoaded: boolean; hasFailed: boolean};

type Params = {
  clientId: Id;
  /** Gets the client's record when the user goes back, or nothing if it hasn't loaded. */
  callback: (client?: AssetClient) => void;
};

/** A client's record. Each change is saved at once. */
export class EditClientPage extends AssetClientForm<State, Params> {
  override pageTitle = '基本信息';
  override state = {
    client: {client_name: ''} as AssetClient,
    levels: [] as string[],
    hasLoaded: false,
    hasFailed: false,
  };

  // A push message or a web page may send anything as the id.
  private clientId = id(this.getParam('clientId'));
  private hasChanged = false;

  private load() {
    const {clientId} = this;
    if (!clientId) {
      Toast.show('客户ID不能为空');
      return;
    }
    askFirst(
      this,
      () => queryAssetClient(clientId),
      (client) => {
        if (client) {
          this.setState({client, hasLoaded: true});
        } else {
          this.setState({hasFailed: true});
          Toast.show('客户不存在');
        }
      },
    );
  }

  protected override save = async ({visitor_name: _name, visitor_image: _image, ...record}: AssetClient) => {
    const answer = await modifyAssetClient(record);
    this.hasChanged ||= answer.isSucc;
    return answer;
  };

  private leave() {
    const {client, hasLoaded} = this.state;
    const visitor_image = (client.related_visitor_id && client.visitor_image) || '';
    this.callback(hasLoaded ? {...client, visitor_image} : undefined);
    this.closePage();
  }

  override componentDidMount() {
    super.componentDidMount();
    this.load();
    // This can't be done in `leave`, as a push message or a swipe may also close the screen.
    this.onceGone(() => this.hasChanged && raiseEvent(MSG_MODIFY_CLIENT));
  }

  override pressLeftBackIcon() {
    this.leave();
  }

  override handleHardwareBackPress() {
    this.leave();
    return true;
  }

  override renderPage() {
    const {client, hasLoaded, hasFailed} = this.state;
    if (!hasLoaded) {
      return this.clientId ? <PendingView hasFailed={hasFailed} onRetry={() => this.load()} /> : null;
    }
    return (
      <ScrollView style={styles.page} contentContainerStyle={styles.form}>
        <FormSection>{this.renderTextRow('client_name')}</FormSection>
        {this.hasInvest ? <FormSection>{this.renderInvestRows()}</FormSection> : null}
        {client.type === 'UPG' ? null : <FormSection>{this.renderVisitorRow()}</FormSection>}
        <FormSection>{this.renderPersonRows()}</FormSection>
        <FormSection>
          {GlobalData.showWeixin ? this.renderTextRow('wx_number') : null}
          {GlobalData.showTelphone ? this.renderTextRow('contact_number') : null}
        </FormSection>
        <FormSection>{this.renderTagsRow()}</FormSection>
        <FormSection>{this.renderTextRow('personal_profile')}</FormSection>
      </ScrollView>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  form: {paddingVertical: 10},
});
