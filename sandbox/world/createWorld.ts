import {createManagers, type Manager} from './managers';
import {createMessages} from './messages';
import {createPictures} from './pictures';

export type {Manager};

/** Everything that the servers know. What the app saves is kept in it. An empty world has its users, and nothing else. */
export const createWorld = ({isEmpty = false} = {}) => ({
  managers: createManagers(),
  messages: isEmpty ? [] : createMessages(Date.now()),
  pictures: createPictures(),
});

export type World = ReturnType<typeof createWorld>;
