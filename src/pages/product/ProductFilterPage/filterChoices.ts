import {FilterType, type SubFilterType} from '../../../core/products/FilterType';
import {type Choices, choicesOf, chosenIds, turnOver} from '../choices';

/** The option "不限" (no limit), which some groups have before their own. It can look chosen, but isn't handed back. */
export const SELECT_ALL_TYPE_ID = '不限';
export const SELECT_ALL_TYPE_VALUE = '不限';

/** What is chosen in each group, by the group's id. */
export type FilterChoices = ReadonlyMap<string, Choices>;

/** Begins with what was chosen before, even in groups that the screen doesn't show. */
export const buildFilterChoices = (groups: FilterType<SubFilterType>[], selected: FilterType[] = []): FilterChoices => {
  const filter = new Map(selected.map(({filterTypeId, subFilterTypes}) => [filterTypeId, choicesOf(subFilterTypes)]));
  for (const {filterTypeId, hasSelectAllType} of groups) {
    if (!filter.get(filterTypeId)?.size) {
      filter.set(filterTypeId, choicesOf(hasSelectAllType ? [SELECT_ALL_TYPE_ID] : []));
    }
  }
  return filter;
};

/** Turns an option on or off. "不限" and the options of a single-choice group turn all others off; any option turns "不限" off. */
export const pressOption = ({isSingleSelection}: FilterType<SubFilterType>, choices: Choices, id: string): Choices => {
  const isAlone = isSingleSelection || id === SELECT_ALL_TYPE_ID;
  const others = [...choices].filter(([other]) => other === id || !(isAlone || other === SELECT_ALL_TYPE_ID));
  return turnOver(new Map(others), id);
};

export const toFilterTypes = (filter: FilterChoices) =>
  [...filter].map(
    ([id, choices]) =>
      new FilterType(
        id,
        id,
        chosenIds(choices).filter((option) => option !== SELECT_ALL_TYPE_ID),
      ),
  );
