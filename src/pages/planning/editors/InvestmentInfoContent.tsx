/*
 * Draws the form for planned purchases and loans: houses, cars or other assets, and loans without
 * a down payment. The three lists hold items of one shape, so a single renderItem draws them, with
 * the wording taken from the table. Names such as "houses.0.loanYears" are split at the dots to
 * find the limit or the wheel. PartEditor adds and removes items and writes the values into the
 * record.
 */
import {type Limits, purchaseLimits} from '../records/limits';
import {
  EQUAL_INSTALMENTS,
  EQUAL_PARTS,
  type InvestmentInfo,
  isChosen,
  newLoan,
  newPurchase,
  type PurchaseItem,
} from '../records/wealthInfo';
import {ChooseView, Group, InputView, SectionView, TitleView} from './formViews';
import {keyOf, PartEditor} from './PartEditor';

/**
 * `as const` keeps the list names as literal types, so `data[list]` and the comparisons with
 * 'others' are checked by the compiler.
 */
const LISTS = [
  {
    list: 'houses',
    title: '预购房产',
    name: '房产',
    labels: {amount: '预购房产价值', start: '购买时间', term: '还款年限'},
  },
  {
    list: 'mycars',
    title: '预购车或其他固定资产',
    name: '车或其他固定资产',
    labels: {amount: '预购资产总额', start: '购买时间', term: '还款年限'},
  },
  {
    list: 'others',
    title: '装修等其他置业贷款',
    name: '装修等其他置业贷款',
    labels: {amount: '贷款总额', start: '贷款时间', term: '贷款期限'},
  },
] as const;

type List = (typeof LISTS)[number];

/**
 * Decides whether another item may be added. The age of sale counts only if loanSelld is set. The
 * list "others" shows no row for firstPays, so a new loan must already bring a value for it, or
 * the button would stay disabled.
 */
const isComplete = ({allAmouts, firstPays, loanInest, startTime, loanYears, loanSelld, loanTimes}: PurchaseItem) =>
  ![allAmouts, firstPays, loanInest].includes('') && [startTime, loanYears, loanSelld ? loanTimes : 0].every(isChosen);

/** What a client is going to buy. */
export class InvestmentInfoContent extends PartEditor<InvestmentInfo> {
  protected override limitOf(field: string) {
    // "houses.0.firstPays" gives the list "houses" and the name "firstPays"; the position is
    // skipped. Limits are kept per list, so the same name can have different ones.
    const [list, , name = ''] = field.split('.');
    const limits: Limits = purchaseLimits[list as List['list']];
    return limits[name];
  }

  protected override newItem(list: string) {
    return list === 'others' ? newLoan() : newPurchase();
  }

  protected override wheelOf(field: string) {
    // "houses" and "houses.0" have no third part, so the name is undefined and no wheel is
    // offered. onPress then adds or removes an item.
    const [list, , name] = field.split('.');
    switch (name) {
      case 'startTime':
        return this.ageAhead('购买时间', field);
      case 'loanTimes':
        return this.ageAhead('预计出售时间', field);
      // A number of years from 1 to 30, unlike the two cases above, which offer ages ahead of the
      // client.
      case 'loanYears':
        return {
          title: list === 'others' ? '贷款期限' : '还款年限',
          from: 1,
          to: 30,
          fields: [field] as [string],
        };
      default:
        return undefined;
    }
  }

  protected override renderRows() {
    const {data} = this.props;
    return LISTS.map((kind) => {
      const {list, title} = kind;
      // The mark covers the whole list: its title and the rows of its items.
      const isMarked = list === 'houses' && data.isHouses;
      return (
        <Group key={list}>
          <TitleView
            label={title}
            field={list}
            action="添加"
            isDisabled={!data[list].every(isComplete)}
            isMarked={isMarked}
          />
          {data[list].map((item, i) => this.renderItem(kind, item, i, isMarked))}
        </Group>
      );
    });
  }

  /**
   * The position is part of the field names and the visible number, while the key follows the item
   * itself. The age of sale appears once loanSelld is true.
   */
  private renderItem({list, name, labels}: List, item: PurchaseItem, i: number, isMarked: boolean) {
    const field = `${list}.${i}`;
    return (
      <Group key={keyOf(item)}>
        <SectionView label={`${name}${i + 1}`} field={field} />
        {this.renderNumber(list, {
          label: labels.amount,
          unit: '(万)',
          field: `${field}.allAmouts`,
          most: 7,
          end: 1000,
          isMarked,
        })}
        {list === 'others'
          ? null
          : this.renderNumber(list, {
              label: '首付比例',
              unit: '(%)',
              field: `${field}.firstPays`,
              most: 5,
              end: 100,
              isMarked,
            })}
        {this.renderPickView(`${field}.startTime`, {label: labels.start, unit: '(岁)', isMarked})}
        {this.renderPickView(`${field}.loanYears`, {label: labels.term, unit: '(年)', isMarked})}
        <ChooseView
          label="还款方式"
          field={`${field}.loanTypes`}
          value={item.loanTypes}
          first={EQUAL_PARTS}
          second={EQUAL_INSTALMENTS}
          isMarked={isMarked}
        />
        {this.renderNumber(list, {
          label: '负债利息',
          unit: '(%)',
          field: `${field}.loanInest`,
          most: 5,
          end: 100,
          isMarked,
        })}
        {this.renderSaleViews(`${field}.loanSelld`, `${field}.loanTimes`, isMarked)}
      </Group>
    );
  }

  /** The numbers in the list "others", which has only loans, can't be set with rulers. */
  private renderNumber(list: List['list'], options: Parameters<typeof this.renderInputTypeView>[0] & {most: number}) {
    // The plain input bypasses numberProps, so the value and placeholder are given here, and the
    // type demands `most` because no default is filled in.
    return list === 'others' ? (
      <InputView {...options} value={this.textIn(options.field)} placeholder="允许保留两位小数" />
    ) : (
      this.renderInputTypeView(options)
    );
  }
}
