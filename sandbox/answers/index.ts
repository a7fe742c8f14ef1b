import type {Answers} from '../operations';
import {account} from './account';
import {app} from './app';
import {favourites} from './favourites';
import {institution} from './institution';
import {products} from './products';

/** Every operation that the sandbox knows, one line a family. */
export const answers: Answers = {
  ...account,
  ...institution,
  ...app,
  ...products,
  ...favourites,
};
