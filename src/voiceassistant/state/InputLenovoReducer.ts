import {LENOVO_CLEAR_STATE, LENOVO_UPDATE_DATA, LENOVO_UPDATE_TIMESTAMP} from '../language/VAActionTypes';

export const LENOVO_SUCCESS_CODE = 0;
export const LENOVO_FAIL_CODE = 1;

const MOST_SUGGESTIONS = 3;

/** A completion (联想) of what is being typed: the text that is shown, and the one that goes into the field. */
type Suggestion = {display_sug: string; click_sug: string};
export type LenovoAnswer = {lenovoList: Suggestion[]; code: typeof LENOVO_SUCCESS_CODE | typeof LENOVO_FAIL_CODE};

export const doUpdateLenovoTimestamp = (timestamp: number) => ({type: LENOVO_UPDATE_TIMESTAMP, timestamp}) as const;
/** `timestamp` is the time of the request. */
export const doUpdateLenovoData = (data: LenovoAnswer, inputData: string, timestamp: number) =>
  ({type: LENOVO_UPDATE_DATA, data, inputData, timestamp}) as const;
export const doClearLenovoState = () => ({type: LENOVO_CLEAR_STATE}) as const;

type Action = ReturnType<typeof doUpdateLenovoTimestamp | typeof doUpdateLenovoData | typeof doClearLenovoState>;

type State = {
  /** The text that the suggestions complete. */
  keyWords: string;
  code: LenovoAnswer['code'];
  displayList: string[];
  clickList: string[];
  /** The time of the newest request. Only its answer counts. */
  timestamp: number;
};

const initial: State = {keyWords: '', code: LENOVO_FAIL_CODE, displayList: [], clickList: [], timestamp: 0};

export const InputLenovoReducer = (state = initial, action: Action): State => {
  switch (action.type) {
    case LENOVO_UPDATE_TIMESTAMP:
      return {...state, timestamp: action.timestamp};
    case LENOVO_UPDATE_DATA: {
      if (action.timestamp !== state.timestamp) {
        return state;
      }
      const {lenovoList, code} = action.data;
      const shown = lenovoList.slice(0, MOST_SUGGESTIONS);
      return {
        ...state,
        keyWords: action.inputData,
        code,
        displayList: shown.map(({display_sug}) => display_sug),
        clickList: shown.map(({click_sug}) => click_sug),
      };
    }
    case LENOVO_CLEAR_STATE:
      return initial;
    default:
      return state;
  }
};
