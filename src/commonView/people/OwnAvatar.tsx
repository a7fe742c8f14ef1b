import {useSyncExternalStore} from 'react';
import {mineHeaderImgUrl} from '../../core/api/account';
import {ORG_STATUS_CHANGE} from '../../core/EventNames';
import {hearEvent} from '../../core/events';
import {Avatar} from './Avatar';

const watchProfile = (redraw: () => void) => {
  const subscription = hearEvent(ORG_STATUS_CHANGE, redraw);
  return () => subscription.remove();
};

/** The signed-in user's own picture. It comes with their profile, so perhaps after the screen that shows it. */
export const OwnAvatar = ({size}: {size: number}) => (
  <Avatar image={useSyncExternalStore(watchProfile, mineHeaderImgUrl)} size={size} />
);
