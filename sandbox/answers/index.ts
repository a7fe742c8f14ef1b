import type {Answers} from '../operations';
import {account} from './account';
import {app} from './app';
import {institution} from './institution';

/** Every operation that the sandbox knows, one line a family. */
export const answers: Answers = {
  ...account,
  ...institution,
  ...app,
};
