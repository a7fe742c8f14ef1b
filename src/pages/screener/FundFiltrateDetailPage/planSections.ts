import type {FundFilterPlan} from '../../../core/api/screener';
import {text} from '../../../core/api/shapes';
import {allSubKey, allSubName, SelKeyArray, TypeArray} from '../../../core/products/FundFilterData';
import {isRecord} from '../../../core/texts/json';

/** What a plan limits in one respect: "基金业绩", in parts such as "近1年". */
type PlanSection = {title: string; parts: {name: string; values: string[]}[]};

const namesIn = (value: unknown): string[] => {
  const list = Array.isArray(value) ? value : [value];
  return list.flatMap((one) => text(isRecord(one) ? one.name : one) || []);
};

const partsOf = (value: unknown) =>
  isRecord(value) && !Array.isArray(value)
    ? allSubKey.map((key, i) => ({name: allSubName[i] ?? '', values: namesIn(value[key])}))
    : [{name: '', values: namesIn(value)}];

/** A plan whose codes the server has replaced by names. What it doesn't limit is left out. */
export const planSections = (plan: FundFilterPlan): PlanSection[] =>
  SelKeyArray.flatMap((key, i) => {
    const parts = partsOf(plan[key]).filter(({values}) => values.length > 0);
    return parts.length > 0 ? [{title: TypeArray[i] ?? '', parts}] : [];
  });
