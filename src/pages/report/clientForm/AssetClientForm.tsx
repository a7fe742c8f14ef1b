import {createRef} from 'react';
import {Keyboard} from 'react-native';
import type {AssetClient, InvestProfile} from '../../../core/api/clients';
import type {Answer} from '../../../core/api/request';
import {askBlocking} from '../../../core/asking/askBlocking';
import {BasePage} from '../../../core/BasePage';
import {ORG_POWER_CHANGE} from '../../../core/EventNames';
import {hasFuncPermission} from '../../../core/GlobalData';
import {writeDate} from '../../../core/texts/dates';
import {asWritten} from '../../../core/texts/money';
import {DatePickerDialog} from '../../../tessara/DatePickerDialog';
import {Toast} from '../../../tessara/Toast';
import {loadRiskLevels} from '../riskLevels';
import {birthText, rangeText, sexText, type TextKey, textFields, trimmedClient, USER_TAGS} from './clientFields';
import {FormRow, FormTags, FormValue, VisitorValue} from './formRows';
import {InvestExperienceDialog} from './InvestExperienceDialog';
import {OptionPickDialog} from './OptionPickDialog';

/**
 * Takes over a change, after the servers have saved it if they must. The user makes it on the form itself or on `editor`, a page
 * above it.
 */
export type Change<Value> = (value: Value, editor?: BasePage<any, any, any>, saved?: () => void) => void;

type FormState = {client: AssetClient; levels: string[]};

/** The rows of a client's record, for the screens that show all or some of them. */
export abstract class AssetClientForm<State extends object = object, Params extends object = object> extends BasePage<
  FormState & State,
  Params
> {
  private options = createRef<OptionPickDialog>();
  private experiences = createRef<InvestExperienceDialog>();
  private dates = createRef<DatePickerDialog>();

  /** Not every institution lets its managers see what clients invest. */
  protected get hasInvest() {
    return hasFuncPermission('ZCJY');
  }

  /** Saves the whole record after a change. In a form without it, changes are only kept on the screen. */
  protected save?: (client: AssetClient) => Answer;

  override componentDidMount() {
    super.componentDidMount();
    this.listen(ORG_POWER_CHANGE, () => this.forceUpdate());
    this.loadLevels();
  }

  private loadLevels = this.need(loadRiskLevels, (levels) => this.setState({levels} as FormState & State));

  protected change: Change<Partial<AssetClient>> = (change, editor = this, saved) => {
    const {save} = this;
    const take = () => {
      this.setState(({client}) => ({client: {...client, ...change}}) as FormState & State);
      saved?.();
    };
    if (!save) {
      take();
    } else if (!this.isLoading) {
      // Each save sends the whole record. Sent by an editor while the form is still saving, it would undo the form's change.
      askBlocking(editor, () => save({...this.state.client, ...change}), take);
    }
  };

  protected changeInvest: Change<InvestProfile> = (part, ...from) =>
    this.change({invest: {...this.state.client.invest, ...part}}, ...from);

  protected pick(title: string, options: string[], choose: (option: string, place: number) => void) {
    Keyboard.dismiss();
    this.options.current?.showDialog(title, options, choose);
  }

  /** A row whose text is typed on a page of its own. */
  protected renderTextRow(field: TextKey) {
    const {title} = textFields[field];
    const {client} = this.state;
    const isInvest = field === 'tolerate_drawdown';
    const value = isInvest ? client.invest?.tolerate_drawdown : client[field];
    const save: Change<string> = (text, ...from) =>
      isInvest ? this.changeInvest({[field]: text}, ...from) : this.change({[field]: text}, ...from);
    return (
      <FormRow
        title={title}
        isMust={field === 'client_name'}
        onPress={() => this.push('EditValuePage', {field, value, save})}
      >
        <FormValue text={value && isInvest ? `${asWritten(value)}%` : value} />
      </FormRow>
    );
  }

  private chooseLevel = async () => {
    const {isSucc, data} = await loadRiskLevels();
    if (!isSucc) {
      Toast.show(data);
    } else if (this.isStillHere()) {
      // The form itself may have failed to get them.
      this.loadLevels();
      this.pick('请选择客户风险等级', data, (_level, place) => this.changeInvest({risk_index: place + 1}));
    }
  };

  protected renderRiskRows() {
    const {client, levels} = this.state;
    const {risk_index = 0, invest_experience = []} = client.invest ?? {};
    return (
      <>
        <FormRow title="风险等级" isMust onPress={this.chooseLevel}>
          <FormValue text={risk_index > 0 ? (levels[risk_index - 1] ?? '--') : ''} placeholder="请选择" />
        </FormRow>
        <FormRow
          title="投资经验"
          onPress={() => {
            Keyboard.dismiss();
            this.experiences.current?.showDialog(invest_experience, (chosen) =>
              this.changeInvest({invest_experience: chosen}),
            );
          }}
        >
          <FormTags tags={invest_experience} placeholder="请选择，可多选" />
        </FormRow>
      </>
    );
  }

  /** The return that the client expects and the risk that they accept. A tap on a row opens a page or a dialog for its value. */
  protected renderInvestRows() {
    const {return_rate} = this.state.client.invest ?? {};
    return (
      <>
        <FormRow
          title="预期收益率"
          onPress={() =>
            this.push('EditYqsylPage', {
              value: return_rate,
              save: (range: typeof return_rate, ...from) => this.changeInvest({return_rate: range}, ...from),
            })
          }
        >
          <FormValue text={rangeText(return_rate)} />
        </FormRow>
        {this.renderTextRow('tolerate_drawdown')}
        {this.renderRiskRows()}
      </>
    );
  }

  protected renderVisitorRow() {
    const {client} = this.state;
    const {client_id, client_name, portfolio_code, related_visitor_id, visitor_name, visitor_image} = client;
    const linked = related_visitor_id && {id: related_visitor_id, name: visitor_name, image: visitor_image};
    return (
      <FormRow
        title="关联访客"
        onPress={() => {
          Keyboard.dismiss();
          this.push('RelevanceListPage', {
            // If the client has an id, that page links the client and the visitor on the server.
            customerUser: client_id ? {id: client_id, name: client_name, portfolio_code} : {},
            ...(linked && {relevanceData: linked}),
            callback: (link: Partial<AssetClient>) => this.takeLink(link),
          });
        }}
      >
        <VisitorValue {...trimmedClient(client)} />
      </FormRow>
    );
  }

  private takeLink({related_visitor_id, visitor_name, visitor_image}: Partial<AssetClient> = {}) {
    this.setState(
      ({client}) => ({client: {...client, related_visitor_id, visitor_name, visitor_image}}) as FormState & State,
    );
  }

  private chooseBirth = () => {
    const {birth} = this.state.client;
    const today = writeDate(new Date(), 'yyyy-MM-dd');
    Keyboard.dismiss();
    this.dates.current?.show(
      {startDateStr: '1900-01-01', endDateStr: today, nowDateStr: birth ? birthText(birth) : today},
      {title: '选择日期', onRightPress: (day) => this.change({birth: day.replaceAll('-', '')})},
    );
  };

  protected renderPersonRows() {
    const {sex, birth} = this.state.client;
    return (
      <>
        <FormRow
          title="性别"
          onPress={() => this.pick('性别', ['男', '女'], (_sex, place) => this.change({sex: place === 0 ? 'M' : 'F'}))}
        >
          <FormValue text={sexText(sex)} placeholder="请选择" />
        </FormRow>
        <FormRow title="生日" onPress={this.chooseBirth}>
          <FormValue text={birthText(birth)} placeholder="请选择" />
        </FormRow>
      </>
    );
  }

  protected renderTagsRow() {
    const {client} = this.state;
    return (
      <FormRow
        title="用户标签"
        onPress={() => {
          Keyboard.dismiss();
          this.push('EditUserTagPage', {
            client,
            save: this.save && this.change,
            callback: this.change,
          });
        }}
      >
        <FormTags
          tags={USER_TAGS.flatMap((key) => client[key] || [])}
          placeholder={client.client_id ? '' : '家庭信息、年收入、地区和行业'}
        />
      </FormRow>
    );
  }

  override renderPageDialog() {
    return (
      <>
        <OptionPickDialog ref={this.options} useModal />
        <InvestExperienceDialog ref={this.experiences} useModal />
        <DatePickerDialog ref={this.dates} useModal />
      </>
    );
  }
}
