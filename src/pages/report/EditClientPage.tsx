import {DeviceEventEmitter, ScrollView, StyleSheet} from 'react-native';
import {type AssetClient, modifyAssetClient, queryAssetClient} from '../../core/api/clients';
import {Colors} from '../../core/Colors';
import {MSG_MODIFY_CLIENT} from '../../core/EventNames';
import {GlobalData} from '../../core/GlobalData';
import {FirstLoading} from '../../tessara/FirstLoading';
import {renderEmptyComponent} from '../../tessara/renderEmptyComponent';
import {REQUEST_STATE_REQUEST_FAILED} from '../../tessara/requestStates';
import {Toast} from '../../tessara/Toast';
import {AssetClientForm, type Done} from './clientForm/AssetClientForm';
import {rangeText} from './clientForm/clientFields';
import {FormRow, FormSection, FormValue} from './clientForm/formRows';

type State = {hasLoaded: boolean; hasFailed: boolean};

/** A client's record. Each change is saved at once. */
export class EditClientPage extends AssetClientForm<State> {
  override pageTitle = '基本信息';
  override state = {
    client: {client_name: ''} as AssetClient,
    levels: [] as string[],
    hasLoaded: false,
    hasFailed: false,
  };

  private clientId = this.getParam<string | number | undefined>('clientId');

  override componentDidMount() {
    super.componentDidMount();
    this.load();
  }

  private load = () => {
    if (!this.clientId) {
      Toast.show('客户ID不能为空');
      return;
    }
    this.setState({hasFailed: false});
    queryAssetClient(this.clientId, (isSucc, client) => {
      if (this.isUnmount) {
        return;
      }
      if (isSucc && client) {
        this.setState({client, hasLoaded: true});
      } else {
        this.setState({hasFailed: true});
        Toast.show(String(client ?? '客户不存在'));
      }
    });
  };

  protected keep(change: Partial<AssetClient>, done: Done) {
    // The whole record is sent: one that leaves before the last change is known to be saved would undo it.
    if (this.isLoading) {
      done(false);
      return;
    }
    // The pages that edit one value have an overlay of their own.
    if (this.isResume) {
      this.showLoading(false);
    }
    const {visitor_name: _name, visitor_image: _image, ...client} = this.state.client;
    modifyAssetClient({...client, ...change}, (isSucc, message) => {
      this.hideLoading();
      if (!isSucc) {
        Toast.show(message);
      }
      done(isSucc);
    });
  }

  private leave() {
    const {client, hasLoaded} = this.state;
    this.callback(hasLoaded ? {...client, visitor_image: client.visitor_image ?? ''} : undefined);
    DeviceEventEmitter.emit(MSG_MODIFY_CLIENT);
    this.closePage();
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
      return hasFailed ? (
        renderEmptyComponent(REQUEST_STATE_REQUEST_FAILED, undefined, undefined, this.load)
      ) : this.clientId ? (
        <FirstLoading />
      ) : null;
    }
    const {return_rate} = client.invest ?? {};
    return (
      <ScrollView style={styles.page} contentContainerStyle={styles.form}>
        <FormSection>{this.renderTextRow('client_name')}</FormSection>
        {this.hasInvest ? (
          <FormSection>
            <FormRow
              title="预期收益率"
              onPress={() =>
                this.push('EditYqsylPage', {
                  value: return_rate,
                  save: (range: typeof return_rate, done: Done) => this.changeInvest({return_rate: range}, done),
                })
              }
            >
              <FormValue text={rangeText(return_rate)} />
            </FormRow>
            {this.renderTextRow('tolerate_drawdown')}
            {this.renderRiskRows()}
          </FormSection>
        ) : null}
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
