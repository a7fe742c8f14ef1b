import {type FilterOptionGroup, type FundFilterPlan, obtainFundFiltrateData} from '../../../core/api/screener';
import {BasePage} from '../../../core/BasePage';
import {type FundFilterTable, SelKeyArray, TypeArray, TypeArrayData} from '../../../core/FundFilterData';
import {Toast} from '../../../tessara/Toast';
import {type Choice, type Choices, choicesIn, hasChoices, planWith, tableId} from '../plans/conditions';
import {FILTRATE_CONFITION_TYPE} from '../plans/plans';
import {TabbedColumn} from '../plans/TabbedColumn';
import {FiltrateConditionSection} from './FiltrateConditionSection';
import {loadPlan} from './loadPlan';
import type {PlanEditor} from './PlanEditor';

type State = {
  isLoaded: boolean;
  choices: Choices;
  /** By their path. */
  lists: Partial<Record<string, FilterOptionGroup[]>>;
};

const PATHS = TypeArrayData.flatMap((tables) => tables.flatMap(({path}) => path ?? []));

/** Finds funds by fourteen kinds of conditions. */
export class FiltrateConditionView extends BasePage<State> implements PlanEditor {
  override isPage = false;

  private isMine = this.getParam<number>('filtrateType', FILTRATE_CONFITION_TYPE) === FILTRATE_CONFITION_TYPE;
  /** As it was opened. */
  private stored: FundFilterPlan | null = (this.isMine && this.getParam('filtrateData')) || null;
  private touched = new Set<string>();

  override state: State = {isLoaded: false, choices: choicesIn(this.stored ?? {}), lists: {}};

  initData() {
    if (this.state.isLoaded) {
      return;
    }
    loadPlan(this, this.isMine, (plan) => {
      this.stored = plan ?? this.stored;
      this.setState({isLoaded: true, choices: choicesIn(this.stored ?? {})});
      for (const path of PATHS) {
        this.loadList(path);
      }
    });
  }

  private loadList(path: string) {
    obtainFundFiltrateData(path, (isSucc, groups) => {
      if (isSucc && !this.isUnmount) {
        this.setState(({lists}) => ({lists: {...lists, [path]: groups}}));
      }
    });
  }

  getPlan() {
    const {choices} = this.state;
    return hasChoices(choices) ? planWith(this.stored, choices, this.touched) : null;
  }

  hasEdit() {
    return this.touched.size > 0;
  }

  clear() {
    for (const key of SelKeyArray) {
      this.touched.add(key);
    }
    this.setState({choices: {}});
  }

  private optionsOf({path, data}: FundFilterTable) {
    return path ? (this.state.lists[path] ?? []).flatMap((group) => group.data) : data;
  }

  private choose = (id: string, _table: FundFilterTable, chosen: Choice[]) => {
    this.touched.add(id.split('.')[0] ?? id);
    this.setState(({choices}) => ({choices: {...choices, [id]: chosen}}));
  };

  private openAll = (id: string, table: FundFilterTable) => {
    const {lists, choices} = this.state;
    this.push('FiltrateItemSearchPage', {
      pageTitle: TypeArray[SelKeyArray.indexOf(id as never)],
      maxSize: table.maxSize,
      toastText: table.toastText,
      allData: lists[table.path ?? ''],
      choices: choices[id] ?? [],
      callback: (chosen: Choice[]) => this.choose(id, table, chosen),
    });
  };

  override renderPage() {
    const {isLoaded, choices} = this.state;
    return isLoaded ? (
      <TabbedColumn titles={[...TypeArray]}>
        {SelKeyArray.map((key, i) => (
          <FiltrateConditionSection
            key={key}
            title={TypeArray[i] ?? ''}
            tables={(TypeArrayData[i] ?? []).map((table) => {
              const id = tableId(key, table);
              return {id, table, options: this.optionsOf(table), choices: choices[id] ?? NONE};
            })}
            onChoose={this.choose}
            onMore={this.openAll}
            onFull={Toast.show}
          />
        ))}
      </TabbedColumn>
    ) : null;
  }
}

const NONE: Choice[] = [];
