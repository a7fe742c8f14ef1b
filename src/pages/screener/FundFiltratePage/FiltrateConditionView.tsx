/*
 * Edits a plan made of conditions. The plan is turned into choices by table id, the sections
 * change these choices, and `getPlan` turns them back into a plan. `initData` has to run first,
 * since nothing can be chosen until `isLoaded` is true. After that, the options of tables with a
 * `path` are fetched separately and replace the tables' own as they arrive.
 */
import {
  type FilterOption,
  type FilterOptionGroup,
  type FundFilterPlan,
  obtainFundFiltrateData,
} from '../../../core/api/screener';
import {BasePage} from '../../../core/BasePage';
import {type FundFilterTable, SelKeyArray, TypeArray, TypeArrayData} from '../../../core/products/FundFilterData';
import {Toast} from '../../../tessara/Toast';
import {type Choice, type Choices, choicesIn, hasChoices, planWith, tableId, withNames} from '../plans/conditions';
import {FILTRATE_CONFITION_TYPE} from '../plans/plans';
import {TabbedColumn} from '../plans/TabbedColumn';
import {FiltrateConditionSection} from './FiltrateConditionSection';
import {loadPlan, type PlanParams, renderPlanFailure} from './loadPlan';
import type {PlanEditor} from './PlanEditor';

type State = {
  /** Undefined until the saved plan has loaded, false if that has failed. */
  isLoaded?: boolean;
  /**
   * Keyed by `tableId`, like `lists` and `touched`.
   */
  choices: Choices;
  /** The options that come from the server, by the ids of their tables. */
  lists: Partial<Record<string, {groups: FilterOptionGroup[]; options: FilterOption[]}>>;
};

/** Finds funds by fourteen kinds of conditions. */
export class FiltrateConditionView extends BasePage<State, PlanParams> implements PlanEditor {
  override isPage = false;

  /** Whether the plan has conditions. A plan that is a list of funds belongs to `FiltrateFundView`. */
  private isMine = this.getParam('filtrateType', FILTRATE_CONFITION_TYPE) === FILTRATE_CONFITION_TYPE;
  /** The plan that the editor was opened with. Null after the user has cleared everything. */
  private stored: FundFilterPlan | null = (this.isMine && this.getParam('filtrateData')) || null;
  /** The ids of the tables that the user has changed. */
  private touched = new Set<string>();

  /**
   * Fields are set in the order in which they are written, so `isMine` and `stored` must stay
   * above this one.
   */
  override state: State = {choices: choicesIn(this.stored ?? {}), lists: {}};

  initData() {
    if (this.state.isLoaded) {
      return;
    }
    loadPlan(this, this.isMine, (plan) => {
      if (plan === null) {
        this.setState({isLoaded: false});
        return;
      }
      // Undefined is not a failure: the plan that the view was opened with then stays in use.
      this.stored = plan ?? this.stored;
      this.setState({isLoaded: true, choices: choicesIn(this.stored ?? {})});
      SelKeyArray.forEach((key, i) => {
        for (const table of TypeArrayData[i] ?? []) {
          if (table.path) {
            this.loadList(tableId(key, table), table.path);
          }
        }
      });
    });
  }

  private loadList(id: string, path: string) {
    const load = this.need(
      () => obtainFundFiltrateData(path),
      (groups) => {
        const options = groups.flatMap(({data}) => data);
        // The lists arrive in any order, so each update builds on the latest state and keeps the
        // lists and choices of the other tables. Filling in names bypasses `choose`, so that it
        // doesn't count as an edit.
        this.setState(({lists, choices}) => ({
          lists: {...lists, [id]: {groups, options}},
          choices: {...choices, [id]: withNames(choices[id] ?? [], options)},
        }));
      },
    );
    load();
  }

  /**
   * Undefined means not loaded, null means loaded but nothing chosen.
   */
  getPlan() {
    const {isLoaded, choices} = this.state;
    if (!isLoaded) {
      return undefined;
    }
    return hasChoices(choices) ? planWith(this.stored, choices, this.touched) : null;
  }

  /**
   * A choice that the user has taken back still counts, because ids are never removed from
   * `touched`.
   */
  hasEdit() {
    return this.touched.size > 0;
  }

  clear() {
    // Otherwise `planWith` would get the cleared conditions as its base when the user chooses
    // something new.
    this.stored = null;
    this.setState({choices: {}});
  }

  private choose = (id: string, chosen: Choice[]) => {
    this.touched.add(id);
    this.setState(({choices}) => ({choices: {...choices, [id]: chosen}}));
  };

  private openAll = (id: string, table: FundFilterTable) => {
    const {lists, choices} = this.state;
    this.push('FiltrateItemSearchPage', {
      pageTitle: TypeArray[SelKeyArray.indexOf(id as never)],
      maxSize: table.maxSize,
      toastText: table.toastText,
      allData: lists[id]?.groups,
      choices: choices[id] ?? [],
      // The list that comes back replaces all choices of this table and marks it as touched.
      callback: (chosen: Choice[]) => this.choose(id, chosen),
    });
  };

  override renderPage() {
    const {isLoaded, choices, lists} = this.state;
    if (!isLoaded) {
      return isLoaded === false ? renderPlanFailure(this) : null;
    }
    return (
      <TabbedColumn titles={[...TypeArray]}>
        {SelKeyArray.map((key, i) => (
          <FiltrateConditionSection
            key={key}
            title={TypeArray[i] ?? ''}
            tables={(TypeArrayData[i] ?? []).map((table) => {
              const id = tableId(key, table);
              return {id, table, options: lists[id]?.options ?? table.data, choices: choices[id] ?? NONE};
            })}
            onChoose={this.choose}
            onMore={this.openAll}
            onFull={Toast.show}
          />
        ))}
      </TabbedColumn>
    );
  }
}

/**
 * One shared array, since a new `[]` at each drawing would look like a changed prop to `memo` and
 * redraw every table without choices.
 */
const NONE: Choice[] = [];
