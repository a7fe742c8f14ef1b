import {createRef} from 'react';
import {Image, Keyboard, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {WideButton} from '../../commonView/bars/WideButton';
import {
  type AssetClient,
  addAssetClient,
  assetClient,
  type ClientListSection,
  queryAssetClient,
  queryClientList,
} from '../../core/api/clients';
import type {Answer} from '../../core/api/request';
import {saving} from '../../core/asking/afterLost';
import {askBlocking} from '../../core/asking/askBlocking';
import {createOnce} from '../../core/asking/createOnce';
import {Colors} from '../../core/Colors';
import {GlobalData} from '../../core/GlobalData';
import {Images} from '../../core/Images';
import type {Id} from '../../core/ids';
import {openClientMainPage} from '../../core/people/clientPages';
import {tellNewClient} from '../../core/people/people';
import {isRecord} from '../../core/texts/json';
import {KeyboardSpace} from '../../tessara/KeyboardSpace';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';
import {AssetClientForm} from './clientForm/AssetClientForm';
import {faultOfClient, type TextKey, trimmedClient} from './clientForm/clientFields';
import {finishedRange} from './clientForm/EditYqsylPage';
import {FormSection, InputRow, RangeRow} from './clientForm/formRows';

/** Whether the user has entered nothing in the record, or nothing that is still there. */
const isBlank = (value: unknown): boolean => (isRecord(value) ? Object.values(value).every(isBlank) : !value);

const fieldsOf = (value: unknown) => (isRecord(value) ? value : {});

/** What is empty may come back as 0 or null. */
const plain = (value: unknown) => (Number(value ?? 0) === 0 ? '' : String(value));

/** Whether `one` has all that `other` says. The records in a client hold amounts: "5.00" may come back as 5 there. */
const hasAllOf = (one: object, other: object, hasAmounts = false): boolean =>
  Object.entries(other).every(([key, value]) => {
    const own = (one as Record<string, unknown>)[key];
    if (isRecord(value) || isRecord(own)) {
      return hasAllOf(fieldsOf(own), fieldsOf(value), true);
    }
    return plain(own) === plain(value) || (hasAmounts && Number(own) === Number(value));
  });

/** Whether the client has what was sent, and nothing else. Otherwise it's another one of that name. */
const isSameClient = (stored: AssetClient, sent: AssetClient) => {
  const {client_id, type, portfolio_code, label, visitor_name, visitor_image, ...entered} = stored;
  // The servers may send more than the form knows of.
  const known = Object.fromEntries(Object.entries(entered).filter(([name]) => name in assetClient.fields));
  return hasAllOf(known, sent) && hasAllOf(sent, known);
};

const findClient = async (sent: AssetClient): Answer<{client_id: Id; portfolio_code: string} | undefined> => {
  const named = await queryClientList<ClientListSection>('N', 1, 20, sent.client_name);
  if (!named.isSucc) {
    return named;
  }
  for (const {id, name, portfolio_code = '', portfolio_ext} of named.data.flatMap(({data}) => data)) {
    if (name === sent.client_name && !Number(portfolio_ext?.position_assets)) {
      const stored = await queryAssetClient(id);
      if (!stored.isSucc) {
        return stored;
      }
      if (stored.data && isSameClient(stored.data, sent)) {
        return {...stored, data: {client_id: id, portfolio_code}};
      }
    }
  }
  return {...named, data: undefined};
};

/** The form for a new client. */
export class AddClientPage extends AssetClientForm<{showsMore: boolean}> {
  override pageTitle = '添加客户';
  override asksOnWayBack = 'always' as const;
  override state = {
    client: {
      client_name: '',
      sex: '',
      birth: '',
      personal_profile: '',
      ...(GlobalData.showWeixin && {wx_number: ''}),
      ...(GlobalData.showTelphone && {contact_number: ''}),
    } as AssetClient,
    levels: [] as string[],
    showsMore: false,
  };

  private form = createRef<ScrollView>();

  /** Right after a login the permissions aren't known. Without these rows, a client who is added then would lack the risk level. */
  protected override get hasInvest() {
    return !GlobalData.orgFuctionList || super.hasInvest;
  }

  override hasUnsaved() {
    return !isBlank(this.state.client);
  }

  override askToLeave(leave: () => void) {
    this.showTwoBtnDialog('提示', '当前内容未保存,确定退出?', '取消', '确定', null, leave);
  }

  private create = createOnce(addAssetClient, findClient);

  private add = () => {
    Keyboard.dismiss();
    const {hasInvest} = this;
    const {visitor_name: _name, visitor_image, ...entered} = trimmedClient(this.state.client);
    const {invest} = entered;
    const drawdown = invest?.tolerate_drawdown;
    const client: AssetClient = {
      ...entered,
      invest: hasInvest
        ? {
            ...invest,
            return_rate: finishedRange(invest?.return_rate),
            tolerate_drawdown: drawdown && Number(drawdown).toFixed(2),
          }
        : undefined,
    };
    const fault = faultOfClient(client, hasInvest);
    if (fault) {
      Toast.show(fault);
      return;
    }
    askBlocking(
      this,
      () => saving(this.create(client), tellNewClient),
      ({client_id, portfolio_code}) => {
        const {client_name, related_visitor_id: visitor_id} = client;
        tellNewClient(visitor_id ? {client_id, visitor_id, zuhe_code: portfolio_code} : undefined);
        if (!this.isUnmount) {
          openClientMainPage(this.replace, client_id, client_name, 'N', visitor_id, '', portfolio_code, visitor_image);
        }
      },
    );
  };

  private renderInput(field: Exclude<TextKey, 'tolerate_drawdown'>, onFocus?: () => void) {
    return (
      <InputRow
        field={field}
        value={this.state.client[field]}
        onChange={(text) => this.change({[field]: text})}
        onFocus={onFocus}
      />
    );
  }

  override renderPage() {
    const {client, showsMore} = this.state;
    const {return_rate, tolerate_drawdown} = client.invest ?? {};
    return (
      <View style={styles.page}>
        <ScrollView ref={this.form} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.form}>
          <FormSection>{this.renderInput('client_name')}</FormSection>
          {this.hasInvest ? (
            <FormSection>
              <RangeRow value={return_rate} onChange={(range) => this.changeInvest({return_rate: range})} />
              <InputRow
                field="tolerate_drawdown"
                unit="%"
                value={tolerate_drawdown}
                onChange={(text) => this.changeInvest({tolerate_drawdown: text})}
              />
              {this.renderRiskRows()}
            </FormSection>
          ) : null}
          <FormSection>{this.renderVisitorRow()}</FormSection>
          {showsMore ? (
            this.renderMore()
          ) : (
            <TouchableOpacity
              style={styles.more}
              accessibilityRole="button"
              onPress={() => this.setState({showsMore: true})}
            >
              <Text style={styles.moreText}>更多信息</Text>
              <Image source={Images.icon_down} />
            </TouchableOpacity>
          )}
        </ScrollView>
        <WideButton text="添加" style={styles.button} onPress={this.add} />
        <KeyboardSpace />
      </View>
    );
  }

  private renderMore() {
    const toEnd = () => setTimeout(() => this.form.current?.scrollToEnd(), 200);
    return (
      <>
        <FormSection>{this.renderPersonRows()}</FormSection>
        <FormSection>
          {GlobalData.showWeixin ? this.renderInput('wx_number') : null}
          {GlobalData.showTelphone ? this.renderInput('contact_number') : null}
        </FormSection>
        <FormSection>{this.renderTagsRow()}</FormSection>
        <FormSection>{this.renderInput('personal_profile', toEnd)}</FormSection>
      </>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  form: {paddingTop: 10},
  more: {height: 48, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4},
  moreText: {fontSize: 14, color: Colors.blue_3377FF},
  button: {margin: 16},
});
