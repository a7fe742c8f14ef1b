import {deepCopy} from '../../core/texts/json';
import {nextTimestamp} from '../language/times';
import {
  MODAL_DISMISS_ADDCONDITION_SHOW_STATE,
  MODAL_SHOW_ADDCONDITION,
  MODAL_UPDATE_ADDCONDITION_LAST_DATA,
  MODAL_UPDATE_DATA_ADDCONDITION,
  MODAL_UPDATE_DATA_CLICK_ITEM_CONDITION,
  MODAL_UPDATE_DATA_CLICK_SECTION_CONDITION,
} from '../language/VAActionTypes';

/** Two taps on a condition within this time are one. */
const CLICK_GUARD_MS = 300;

/** A condition that narrows a question. One with a `query` has options, of which one can be chosen. */
export type Condition = {
  label: string;
  isClicked: boolean;
  isSelected: boolean;
  query: {msg: string; isSelected: boolean}[];
  /** What it adds to the question; empty while it isn't chosen. */
  msg: string;
};

export type ConditionSection = {key: string; data: Condition[][]; sectionIndex: number};

/** The conditions that an answer offers, with what else came with them. */
type ConditionSet = {sug: ConditionSection[]; attach_question?: string; use_display?: number};

/** The conditions as they are being chosen, and the one that was tapped last. */
export type AddCondition = {
  data: ConditionSet[];
  config: {
    lastSection: number;
    lastRow: number;
    section: number;
    row: number;
    /** Whether the options of the tapped condition are open, and how far from the top. */
    isShow: boolean;
    topSpace: number;
    timestamp: number;
  };
};

export const noConditions: AddCondition = {
  data: [],
  config: {lastSection: -1, lastRow: -1, section: -1, row: -1, isShow: false, topSpace: 100, timestamp: 0},
};

/** Conditions as an answer brings them. */
type Offered = {display_sug: string; click_sug: string; labels?: {label: string; query?: string[]}[]};
type OfferedSet = {use_display?: number; sug?: Offered[]};

const conditionsOf = ([offered]: OfferedSet[]): ConditionSet[] => [
  {
    ...offered,
    sug: (offered?.sug ?? []).map(({display_sug, click_sug, labels = []}, sectionIndex) => ({
      key: offered?.use_display === 0 ? display_sug : click_sug,
      sectionIndex,
      data: [
        labels.map(({label, query = []}) => ({
          label,
          isClicked: false,
          isSelected: false,
          query: query.map((msg) => ({msg, isSelected: false})),
          msg: '',
        })),
      ],
    })),
  },
];

export const doShowModalAddCondition = () => ({type: MODAL_SHOW_ADDCONDITION}) as const;
export const doUpdateAddCondition = (offered: OfferedSet[]) =>
  ({type: MODAL_UPDATE_DATA_ADDCONDITION, content: conditionsOf(offered)}) as const;
export const doClickSectionCondition = (content: {section: number; row: number; topSpace: number}) =>
  ({type: MODAL_UPDATE_DATA_CLICK_SECTION_CONDITION, content, time: nextTimestamp()}) as const;
export const doClickItemCondition = (content: {index: number}) =>
  ({type: MODAL_UPDATE_DATA_CLICK_ITEM_CONDITION, content}) as const;
export const doDismissAddCondition = () => ({type: MODAL_DISMISS_ADDCONDITION_SHOW_STATE}) as const;
export const doConfirmAddCondition = () => ({type: MODAL_UPDATE_ADDCONDITION_LAST_DATA}) as const;

export type ConditionAction = ReturnType<
  | typeof doShowModalAddCondition
  | typeof doUpdateAddCondition
  | typeof doClickSectionCondition
  | typeof doClickItemCondition
  | typeof doDismissAddCondition
  | typeof doConfirmAddCondition
>;

/** Replaces each condition by what `next` returns for it. Only the first set is in use. */
const change = (data: ConditionSet[], next: (condition: Condition, section: number, row: number) => Condition) =>
  data.map((set, i) =>
    i > 0
      ? set
      : {
          ...set,
          sug: set.sug.map((section, at) => ({
            ...section,
            data: section.data.map((conditions) => conditions.map((condition, row) => next(condition, at, row))),
          })),
        },
  );

const tap = (condition: Condition): Condition => {
  const isClicked = !condition.isClicked;
  return condition.query.length > 0
    ? {...condition, isClicked}
    : {...condition, isClicked, isSelected: isClicked, msg: isClicked ? condition.label : ''};
};

const fold = (condition: Condition) => (condition.query.length > 0 ? {...condition, isClicked: false} : condition);

const choose = (condition: Condition, index: number): Condition => {
  const query = condition.query.map((option, i) => ({...option, isSelected: i === index && !option.isSelected}));
  const msg = query.find(({isSelected}) => isSelected)?.msg ?? '';
  return {...condition, query, msg, isSelected: msg !== '', isClicked: false};
};

type State = {addConditionData: AddCondition; lastAddConditionData: AddCondition};

/** Changes the choice of conditions. `lastAddConditionData` is the choice that was last confirmed. */
export const reduceConditions = (state: State, action: ConditionAction): State => {
  const {addConditionData, lastAddConditionData} = state;
  const {data, config} = addConditionData;
  const take = (next: Partial<AddCondition>) => ({...state, addConditionData: {...addConditionData, ...next}});
  switch (action.type) {
    case MODAL_SHOW_ADDCONDITION:
      return take(deepCopy(lastAddConditionData));
    case MODAL_UPDATE_DATA_ADDCONDITION:
      return {
        addConditionData: {data: action.content, config: {...config, isShow: false}},
        lastAddConditionData: {...lastAddConditionData, data: deepCopy(action.content)},
      };
    case MODAL_UPDATE_DATA_CLICK_SECTION_CONDITION: {
      const {section, row, topSpace} = action.content;
      if (!data[0] || action.time - config.timestamp <= CLICK_GUARD_MS) {
        return state;
      }
      const isSame = section === config.lastSection && row === config.lastRow;
      return take({
        data: change(data, (condition, at, place) =>
          at === section && place === row ? tap(condition) : fold(condition),
        ),
        config: {
          section,
          row,
          lastSection: section,
          lastRow: row,
          isShow: !(isSame && config.isShow),
          topSpace,
          timestamp: action.time,
        },
      });
    }
    case MODAL_UPDATE_DATA_CLICK_ITEM_CONDITION:
      return take({
        data: change(data, (condition, at, place) =>
          at === config.section && place === config.row ? choose(condition, action.content.index) : condition,
        ),
        config: {...config, isShow: false},
      });
    case MODAL_DISMISS_ADDCONDITION_SHOW_STATE:
      return take({
        data: change(data, (condition, at, place) =>
          at === config.lastSection && place === config.lastRow ? fold(condition) : condition,
        ),
        config: {...config, isShow: false},
      });
    case MODAL_UPDATE_ADDCONDITION_LAST_DATA:
      return {
        ...state,
        lastAddConditionData: {
          data: change(data, fold),
          config: {...config, isShow: false},
        },
      };
    default:
      return state;
  }
};
