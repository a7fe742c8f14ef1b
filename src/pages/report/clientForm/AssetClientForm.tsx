import {createRef} from 'react';
import {Keyboard} from 'react-native';
import type {AssetClient, InvestProfile} from '../../../core/api/clients';
import {BasePage} from '../../../core/BasePage';
import {formatDate} from '../../../core/dates';
import {ORG_POWER_CHANGE} from '../../../core/EventNames';
import {hasFuncPermission} from '../../../core/GlobalData';
import {DatePickerDialog} from '../../../tessara/DatePickerDialog';
import {Toast} from '../../../tessara/Toast';
import {loadRiskLevels} from '../riskLevels';
import {birthText, sexText, type TextKey, textFields, USER_TAGS} from './clientFields';
import {FormRow, FormTags, FormValue, VisitorValue} from './formRows';
import {InvestExperienceDialog} from './InvestExperienceDialog';
import {OptionPickDialog} from './OptionPickDialog';

export type Done = (isSucc: boolean) => void;

type FormState = {client: AssetClient; levels: string[]};

/** A client's record, row by row. A subclass says what becomes of a change. */
export abstract class AssetClientForm<State extends object = object> extends BasePage<FormState & State> {
  private options = createRef<OptionPickDialog>();
  private experiences = createRef<InvestExperienceDialog>();
  private dates = createRef<DatePickerDialog>();

  /** Not every institution lets its managers see what clients invest. */
  protected get hasInvest() {
    return hasFuncPermission('ZCJY');
  }

  /** Keeps the change, on the server too where the client is known there. */
  protected abstract keep(change: Partial<AssetClient>, done: Done): void;

  override componentDidMount() {
    super.componentDidMount();
    this.listen(ORG_POWER_CHANGE, () => this.forceUpdate());
    loadRiskLevels((levels) => this.takeLevels(levels));
  }

  private takeLevels(levels: string[]) {
    if (!this.isUnmount) {
      this.setState({levels} as FormState & State);
    }
  }

  protected change = (change: Partial<AssetClient>, done?: Done) =>
    this.keep(change, (isSucc) => {
      if (isSucc && !this.isUnmount) {
        this.setState(({client}) => ({client: {...client, ...change}}) as FormState & State);
      }
      done?.(isSucc);
    });

  protected changeInvest = (part: InvestProfile, done?: Done) =>
    this.change({invest: {...this.state.client.invest, ...part}}, done);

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
    const save = (text: string, done: Done) =>
      isInvest ? this.changeInvest({[field]: text}, done) : this.change({[field]: text}, done);
    return (
      <FormRow
        title={title}
        isMust={field === 'client_name'}
        onPress={() => this.push('EditValuePage', {field, value, save})}
      >
        <FormValue text={value && isInvest ? `${value}%` : value} />
      </FormRow>
    );
  }

  private chooseLevel = () =>
    loadRiskLevels((levels, fault) => {
      this.takeLevels(levels);
      if (fault !== undefined) {
        Toast.show(fault);
      } else if (this.isResume) {
        this.pick('请选择客户风险等级', levels, (_level, place) => this.changeInvest({risk_index: place + 1}));
      }
    });

  protected renderRiskRows() {
    const {client, levels} = this.state;
    const {risk_index = 0, invest_experience = []} = client.invest ?? {};
    return (
      <>
        <FormRow title="风险等级" isMust onPress={this.chooseLevel}>
          <FormValue text={levels[risk_index - 1]} placeholder="请选择" />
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

  protected renderVisitorRow() {
    const {client} = this.state;
    const {client_id, client_name, related_visitor_id, visitor_name, visitor_image} = client;
    const linked = related_visitor_id && {id: related_visitor_id, name: visitor_name, image: visitor_image};
    return (
      <FormRow
        title="关联访客"
        onPress={() => {
          Keyboard.dismiss();
          this.push('RelevanceListPage', {
            // With an id, that page links the two on the server.
            customerUser: client_id ? {id: client_id, name: client_name} : {},
            ...(linked && {relevanceData: linked}),
            callback: (link: Partial<AssetClient>) => this.takeLink(link),
          });
        }}
      >
        <VisitorValue {...client} />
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
    const today = formatDate(new Date(), 'yyyy-MM-dd');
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
            save: client.client_id ? this.change : undefined,
            callback: this.change,
          });
        }}
      >
        <FormTags tags={USER_TAGS.flatMap((key) => client[key] || [])} placeholder="家庭信息、年收入、地区和行业" />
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
