/*
 * Draws the form for a client's fixed assets, investable money and debts, and tells PartEditor how
 * to treat its fields. Names are paths such as "houses.0.amout", and reading, writing, limits and
 * wheels all start from that text. A press goes through onPress, which opens a wheel if wheelOf
 * gives one, and otherwise sets, toggles, adds or removes. Two records are changed in place: the
 * client's for personal fields, and the data of this part for the others.
 */
import {assetLimits} from '../records/limits';
import {
  type AssetItem,
  type AssetsInfo,
  type DebtItem,
  EQUAL_INSTALMENTS,
  EQUAL_PARTS,
  isChosen,
  newAsset,
  newDebt,
  type WealthInfo,
} from '../records/wealthInfo';
import {ChooseView, Group, SectionView, TitleView} from './formViews';
import {keyOf, PartEditor} from './PartEditor';
import {acceptAge, ageWheel, isPersonal, PersonViews, sexOf} from './person';

const LISTS = [
  {list: 'houses', title: '现有房产', name: '房产', end: 10000},
  {list: 'mycars', title: '固定资产-车辆', name: '车辆', end: 1000},
  {list: 'others', title: '固定资产-家具及其他', name: '其他', end: 1000},
] as const;

/**
 * The year of sale counts only if the item is to be sold. An empty list passes `every`, so a first
 * item can be added.
 */
const isComplete = ({amout, selled, years}: AssetItem) => amout !== '' && (!selled || isChosen(years));

const isWhole = ({amout, capit, inest, years}: DebtItem) => amout && capit && inest && isChosen(years);

type Props = {
  /** The whole diagnosis. If it is given, the form begins with the client's name, sex and ages. */
  wealthInfo?: WealthInfo;
};

/** What a client has and owes. */
export class AssetsInfoContent extends PartEditor<AssetsInfo, Props> {
  protected override needed = ['retire_age'];

  /**
   * Both reading and writing go through here, so a personal field such as client_age ends up in
   * the client's record.
   */
  protected override recordOf(field: string) {
    return isPersonal(field) ? this.props.client : this.props.data;
  }

  /**
   * Items of a list share their limits, so the position is cut out: "houses.12.amout" looks up
   * "houses.amout". A name without a position stays as it is.
   */
  protected override limitOf(field: string) {
    return assetLimits[field.replace(/\.\d+/, '')];
  }

  protected override newItem(list: string) {
    return list === 'debts' ? newDebt() : newAsset();
  }

  protected override wheelOf(field: string) {
    if (field === 'client_age' || field === 'retire_age') {
      return ageWheel(field, this.props.client);
    }
    // Undefined lets onPress go on to its other cases. "houses", "houses.0" and "houses.0.selled"
    // need that to add, remove and toggle.
    if (!field.endsWith('.years')) {
      return undefined;
    }
    // The same name holds two kinds of number: for a debt the years still to pay, for an asset the
    // age at the sale.
    return field.startsWith('debts')
      ? {title: '负债剩余还款年限', from: 1, to: 30, fields: [field] as [string]}
      : this.ageAhead('预计出售时间', field);
  }

  /**
   * Asked before a choice is stored. On false the record stays unchanged and the wheel stays open.
   */
  protected override accepts(value: number, field: string) {
    const {client, wealthInfo} = this.props;
    return field !== 'client_age' || !wealthInfo || acceptAge(value, client, wealthInfo);
  }

  /**
   * An amount that is too large is removed while the user is typing. An interest rate is only checked afterwards: when the user
   * types 12, the 1 alone would be too low.
   */
  override onEdit(text: string, field: string) {
    // Must come first, as keepsLimit reads the number from the record. If it is refused there, the
    // record is already blank, and the returned '' makes the input match.
    const kept = super.onEdit(text, field);
    return field.endsWith('.inest') || this.keepsLimit(field) ? kept : '';
  }

  override onPress(field: string, value?: string) {
    super.onPress(field, field === 'client_sex' ? sexOf(value) : value);
  }

  protected override renderRows() {
    const {data, client, wealthInfo} = this.props;
    return (
      <>
        {wealthInfo ? <PersonViews client={client} /> : null}
        {LISTS.map(({list, title, name, end}) => (
          <Group key={list}>
            <TitleView
              label={title}
              unit="(万)"
              field={list}
              action="添加"
              isDisabled={!data[list].every(isComplete)}
            />
            {data[list].map((item, i) => {
              // Built anew at each drawing, because positions shift: new items go to the front,
              // and a removal moves up those behind it. The key from keyOf stays with the item
              // instead.
              const field = `${list}.${i}`;
              const label = `${name}${i + 1}`;
              return (
                <Group key={keyOf(item)}>
                  <SectionView label={label} field={field} />
                  {this.renderAmtTypeView({label, field: `${field}.amout`, end})}
                  {this.renderSaleViews(`${field}.selled`, `${field}.years`)}
                </Group>
              );
            })}
          </Group>
        ))}
        <Group>{this.renderInputTypeView({label: '可投资资产', unit: '(万)', field: 'investableAssets'})}</Group>
        <TitleView label="现有负债/贷款" field="debts" action="添加" isDisabled={!data.debts.every(isWhole)} />
        {data.debts.map((item, i) => {
          const field = `debts.${i}`;
          return (
            <Group key={keyOf(item)}>
              <SectionView label={`负债/贷款${i + 1}`} field={field} />
              {this.renderInputTypeView({label: '负债额度', unit: '(万)', field: `${field}.amout`, end: 10000})}
              {this.renderInputTypeView({label: '负债剩余本金', unit: '(万)', field: `${field}.capit`})}
              {this.renderPickView(`${field}.years`, {label: '负债剩余还款年限', unit: '(年)'})}
              <ChooseView
                label="还款方式"
                field={`${field}.types`}
                value={item.types}
                first={EQUAL_PARTS}
                second={EQUAL_INSTALMENTS}
              />
              {this.renderInputTypeView({label: '负债利息', unit: '(%)', field: `${field}.inest`, most: 5, end: 100})}
            </Group>
          );
        })}
      </>
    );
  }
}
