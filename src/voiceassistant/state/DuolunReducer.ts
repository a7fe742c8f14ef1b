import {UPDATE_DUOLUN_STATUS} from '../language/VAActionTypes';
import {
  type QUERY_ANS_TYPE_DOUBLE_CHECK,
  QUERY_ANS_TYPE_NORMAL,
  type QUERY_ANS_TYPE_SINGLE_CHECK,
} from '../language/VAConstants';
import {VAGlobalStatus} from './VAGlobalStatus';

/** Whether the last answer asks back, so that the talk has several rounds (多轮), and which service waits for the reply. */
export type DuolunStatus = {
  ansType: typeof QUERY_ANS_TYPE_NORMAL | typeof QUERY_ANS_TYPE_SINGLE_CHECK | typeof QUERY_ANS_TYPE_DOUBLE_CHECK;
  source: string;
};

export const doUpdateDuolunStatus = (content: DuolunStatus) => ({type: UPDATE_DUOLUN_STATUS, content}) as const;

export const DuolunReducer = (
  state: DuolunStatus = {ansType: QUERY_ANS_TYPE_NORMAL, source: 'kefu'},
  action: ReturnType<typeof doUpdateDuolunStatus>,
): DuolunStatus => {
  if (action.type !== UPDATE_DUOLUN_STATUS) {
    return state;
  }
  const {ansType, source} = action.content;
  VAGlobalStatus.duolunStatus = {ansType, source};
  return VAGlobalStatus.duolunStatus;
};
