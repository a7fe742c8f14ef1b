import {parseStored} from '../../core/StorageUtils';
import {isRecord} from '../../core/texts/json';
import {VAGlobalStatus} from '../state/VAGlobalStatus';

type HalfScreenConfig = {
  behaviorObj: string;
  seq?: string;
  title?: string;
  /** What the first card offers. */
  data?: unknown;
  cbasStart?: string;
};

/** What an assistant over half of a host's page shows first. */
export const halfScreenConfig: HalfScreenConfig = {behaviorObj: 'zhushou'};

const recordOf = (value: unknown) => {
  const read = typeof value === 'string' ? parseStored(value) : value;
  return isRecord(read) ? read : undefined;
};

/** Takes over what the host wants to be shown, and nothing of an earlier page. */
export const initHalfScreenStatus = () => {
  const {seq, title, data} = recordOf(VAGlobalStatus.hostConfig.firstPageInfo) ?? {};
  const {behaviorObj} = halfScreenConfig;
  const name = seq === undefined ? undefined : `seq_${seq}`;
  Object.assign(halfScreenConfig, {
    seq: name,
    title,
    data: recordOf(data),
    cbasStart: name ? `${name}.${behaviorObj}` : behaviorObj,
  });
};
