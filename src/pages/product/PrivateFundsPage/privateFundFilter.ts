import {FilterType} from '../../../core/products/FilterType';

export const PERIOD = '排名周期';
export const STRATEGY = '投资策略';

const DEFAULTS = {[PERIOD]: '今年以来', [STRATEGY]: '股票策略'};

const group = (id: string, chosen: string[] = []) => new FilterType(id, id, chosen);

/** Always one period and one strategy, chosen above the list. The other groups belong to the filter screen. */
export const defaultFilter = () => [
  group(PERIOD, [DEFAULTS[PERIOD]]),
  group(STRATEGY, [DEFAULTS[STRATEGY]]),
  group('公司类型'),
  group('所在地区'),
  group('融智评级'),
];

export const chosenOf = (filter: FilterType[], id: string) =>
  filter.find(({filterTypeId}) => filterTypeId === id)?.subFilterTypes[0] ?? '';

/** Puts the changed groups in the place of the old ones with the same id. */
export const withGroups = (filter: FilterType[], changed: FilterType[]) =>
  filter.map((old) => changed.find(({filterTypeId}) => filterTypeId === old.filterTypeId) ?? old);

export const withChoice = (filter: FilterType[], id: string, option: string) =>
  withGroups(filter, [group(id, [option])]);

export const withoutChoices = (filter: FilterType[]) => withGroups(filter, defaultFilter().slice(0, 2));

/** Whether anything is chosen on the filter screen. */
export const isFiltered = (filter: FilterType[]) =>
  filter.some(({filterTypeId, subFilterTypes}) => !(filterTypeId in DEFAULTS) && subFilterTypes.length > 0);

/** Whether the period and the strategy are still those that the list began with. */
export const isDefault = (filter: FilterType[]) =>
  chosenOf(filter, PERIOD) === DEFAULTS[PERIOD] && chosenOf(filter, STRATEGY) === DEFAULTS[STRATEGY];

const PERIODS = ['近一个月', '近三个月', '最近半年', '最近一年', '最近三年', '最近五年', '今年以来'];
const STRATEGIES = [
  '股票策略',
  '事件驱动',
  '债券策略',
  '其它策略',
  '多策略',
  '宏观策略',
  '管理期货',
  '相对价值策略',
  '组合基金策略',
  '货币市场策略',
];

/** The periods end with the last five whole years, the latest first. */
export const optionsOf = (id: string) =>
  id === STRATEGY ? STRATEGIES : [...PERIODS, ...[1, 2, 3, 4, 5].map((ago) => String(new Date().getFullYear() - ago))];

export const labelOf = (option: string) => (/^\d+$/.test(option) ? `${option}年` : option);
