import type {FundFilterPlan} from '../../../core/api/screener';
import {text} from '../../../core/api/shapes';
import {allSubKey, allSubName, SelKeyArray, TypeArray} from '../../../core/products/FundFilterData';
import {isRecord} from '../../../core/texts/json';

/** One kind of condition of a plan, such as "基金业绩". Its parts have names such as "近1年". */
type PlanSection = {title: string; parts: {name: string; values: string[]}[]};

const namesIn = (value: unknown): string[] => {
  const list = Array.isArray(value) ? value : [value];
  return list.flatMap((one) => text(isRecord(one) ? one.name : one) || []);
};

const partsOf = (value: unknown) =>
  isRecord(value) && !Array.isArray(value)
    ? allSubKey.map((key, i) => ({name: allSubName[i] ?? '', values: namesIn(value[key])}))
    : [{name: '', values: namesIn(value)}];

/** The conditions of a plan in which the server has replaced codes by names. Those without a value are left out. */
export const planSections = (plan: FundFilterPlan): PlanSection[] =>
  SelKeyArray.flatMap((key, i) => {
    const parts = partsOf(plan[key]).filter(({values}) => values.length > 0);
    return parts.length > 0 ? [{title: TypeArray[i] ?? '', parts}] : [];
  });
