import {
  ENTRY_TYPE_WEB_CLIENT_PROTOCOL,
  ENTRY_TYPE_WT_KF,
  ENTRY_TYPE_ZX_ROBOT,
  ENTRY_TYPE_ZX_ROBOT_IN,
  ENTRY_TYPE_ZX_ROBOT_SHAKE,
} from '../language/VAConstants';
import {type HostConfig, VAGlobalStatus} from './VAGlobalStatus';

/**
 * The entry types that open the assistant over half of a host's page. `cbasType` is their name in the statistics; the other two
 * say with which bubbles the chat begins.
 */
const HALF_SCREENS: Partial<
  Record<string | number, {cbasType: 'web' | 'client'; hasBubble: boolean; hasCard: boolean}>
> = {
  [ENTRY_TYPE_ZX_ROBOT]: {cbasType: 'web', hasBubble: false, hasCard: true},
  [ENTRY_TYPE_ZX_ROBOT_SHAKE]: {cbasType: 'web', hasBubble: false, hasCard: true},
  [ENTRY_TYPE_WT_KF]: {cbasType: 'client', hasBubble: true, hasCard: true},
  [ENTRY_TYPE_ZX_ROBOT_IN]: {cbasType: 'web', hasBubble: false, hasCard: false},
  [ENTRY_TYPE_WEB_CLIENT_PROTOCOL]: {cbasType: 'web', hasBubble: false, hasCard: true},
};

/** Hosts send these entry types as texts. A number never means one of them. */
const halfScreenOf = ({entryType}: Pick<HostConfig, 'entryType'>) =>
  typeof entryType === 'string' ? HALF_SCREENS[entryType] : undefined;

export const isHalfScreen = () => halfScreenOf(VAGlobalStatus.hostConfig) !== undefined;
export const getCbasType = () => halfScreenOf(VAGlobalStatus.hostConfig)?.cbasType ?? 'client';
export const isNeedHistory = (config: Pick<HostConfig, 'entryType'>) => halfScreenOf(config) === undefined;
export const isNeedLoadFlowerBubble = () => halfScreenOf(VAGlobalStatus.hostConfig)?.hasBubble ?? false;
export const isNeedHalfScreenSuggestionCardBubble = () => halfScreenOf(VAGlobalStatus.hostConfig)?.hasCard ?? false;
