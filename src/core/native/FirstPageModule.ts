import {tellHost} from './askHost';

export const startAddObserverScrollView = (...views: [unknown, unknown]) =>
  tellHost('FirstPageModule', 'startAddObserverScrollView', ...views);
