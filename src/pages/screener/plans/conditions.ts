import type {FundFilterPlan} from '../../../core/api/screener';
import {text, textOrNumber} from '../../../core/api/shapes';
import {
  COMPANY,
  ETF,
  FUND_MANAGERS,
  type FundFilterOption,
  type FundFilterTable,
  SelKeyArray,
  TypeArrayData,
} from '../../../core/products/FundFilterData';
import {isRecord, recordOf} from '../../../core/texts/json';

type Value = string | number | boolean;

/** A chosen option. The server gets the `value`. The `name` may be empty until it has loaded. */
export type Choice = {value: Value; name: string};

/** The choices by the ids of their tables: "fund_type.stock_fund", or only "company" if a condition has a single table. */
export type Choices = Partial<Record<string, Choice[]>>;

/** The options of some conditions have no codes. Then the server gets the name. */
export const choiceOf = ({code, name}: FundFilterOption): Choice => ({value: code ?? name, name});

export const isChosen = (choices: Choice[] | undefined, option: FundFilterOption) => {
  const {value} = choiceOf(option);
  return choices?.some((choice) => choice.value === value) ?? false;
};

export const tableId = (key: string, {subSelKey}: FundFilterTable) => (subSelKey ? `${key}.${subSelKey}` : key);

const asList = (value: unknown): unknown[] => {
  if (Array.isArray(value)) {
    return value;
  }
  return value === null || value === undefined ? [] : [value];
};

const readTable = (plan: FundFilterPlan, key: string, table: FundFilterTable): Choice[] => {
  const stored = table.subSelKey ? recordOf(plan[key])[table.subSelKey] : plan[key];
  // An empty value means that nothing is chosen. Only for ETFs, `false` is a choice: "否".
  const hasValue = stored || (key === ETF && stored === false);
  const names = key === COMPANY ? asList(plan.company_name) : [];
  return asList(hasValue ? stored : null).flatMap((one, i): Choice[] => {
    if (isRecord(one)) {
      const value = textOrNumber(one.code ?? one.name);
      return value !== undefined && value !== '' ? [{value, name: text(one.name) ?? ''}] : [];
    }
    if (one == null) {
      return [];
    }
    const known = table.data.find(({code}) => String(code) === String(one));
    return [
      {
        value: known?.code ?? (one as Value),
        name: known?.name ?? text(names[i]) ?? (key === COMPANY ? '' : String(one)),
      },
    ];
  });
};

/** The choices in a stored plan. */
export const choicesIn = (plan: FundFilterPlan): Choices =>
  Object.fromEntries(
    SelKeyArray.flatMap((key, i) =>
      (TypeArrayData[i] ?? []).map((table) => [tableId(key, table), readTable(plan, key, table)]),
    ),
  );

const writeTable = ({checkbox}: FundFilterTable, choices: Choice[]) =>
  checkbox ? choices.map(({value}) => value) : choices[0]?.value;

/** Adds the names to choices of which the plan stores only the codes. A code may be a text in one place, a number in another. */
export const withNames = (choices: Choice[], options: FundFilterOption[]): Choice[] =>
  choices.map((choice) => options.map(choiceOf).find(({value}) => String(value) === String(choice.value)) ?? choice);

const writeCondition = (
  key: string,
  tables: readonly FundFilterTable[],
  choices: Choices,
  stored: unknown,
  touched: ReadonlySet<string>,
): unknown => {
  const chosen = (table: FundFilterTable) => choices[tableId(key, table)] ?? [];
  const [first] = tables;
  if (key === FUND_MANAGERS && first) {
    return chosen(first).map(({value, name}) => ({code: value, name}));
  }
  if (first && !first.subSelKey) {
    return writeTable(first, chosen(first));
  }
  const parts = recordOf(stored);
  const written = tables.filter((table) => !((table.subSelKey ?? '') in parts) || touched.has(tableId(key, table)));
  return {...parts, ...Object.fromEntries(written.map((table) => [table.subSelKey, writeTable(table, chosen(table))]))};
};

/**
 * The plan for the server. `touched` are the ids of the tables that the user has changed. Everything else stays as it was
 * stored, even what only other versions of the app know. So saving a plan without a change doesn't alter it.
 */
export const planWith = (
  stored: FundFilterPlan | null,
  choices: Choices,
  touched: ReadonlySet<string>,
): FundFilterPlan => {
  const plan: FundFilterPlan = {...stored};
  SelKeyArray.forEach((key, i) => {
    const tables = TypeArrayData[i] ?? [];
    if (!stored || !(key in stored) || tables.some((table) => touched.has(tableId(key, table)))) {
      plan[key] = writeCondition(key, tables, choices, stored?.[key], touched);
      if (key === COMPANY) {
        plan.company_name = (choices[COMPANY] ?? []).map(({name}) => name);
      }
    }
  });
  return plan;
};

export const hasChoices = (choices: Choices) => Object.values(choices).some((chosen) => chosen?.length);

/** The form in which the search takes unsaved conditions or funds. */
export const manageFundType = (term: FundFilterPlan | null | undefined): FundFilterPlan | null => {
  if (!term) {
    return null;
  }
  if (term.fund_codes?.length) {
    return {...term, fund_codes: term.fund_codes.flatMap(({code}) => code) as never};
  }
  const {fund_type, fund_managers} = term;
  return {
    ...term,
    ...(isRecord(fund_type) ? {fund_type: Object.values(fund_type).flatMap(asList)} : null),
    ...(Array.isArray(fund_managers) ? {manager_codes: fund_managers.map(({code}) => code)} : null),
  };
};

/** A row has three chips. A long one has a row of its own. */
const isLong = (name: string) => name.length > 9;

/** As many chips as fit into four rows, and whether these are full. */
export const fourRows = <Item>(items: Item[], nameOf: (item: Item) => string) => {
  let rows = 0;
  let inRow = 0;
  const shown: Item[] = [];
  for (const item of items) {
    if (rows >= 4) {
      break;
    }
    shown.push(item);
    if (isLong(nameOf(item))) {
      rows += inRow > 0 ? 2 : 1;
      inRow = 0;
    } else {
      inRow += 1;
      if (inRow === 3) {
        rows += 1;
        inRow = 0;
      }
    }
  }
  // A long chip doesn't fit into a fourth row that has been begun. It would need a fifth one, and is left out.
  return {shown: rows > 4 ? shown.slice(0, -1) : shown, isFull: rows >= 4};
};
