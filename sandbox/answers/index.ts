import type {Answers} from '../operations';
import {account} from './account';
import {app} from './app';
import {clients} from './clients';
import {favourites} from './favourites';
import {institution} from './institution';
import {memos} from './memos';
import {portfolios} from './portfolios';
import {news} from './news';
import {products} from './products';
import {sentiment} from './sentiment';

/** Every operation that the sandbox knows, one line a family. */
export const answers: Answers = {
  ...account,
  ...institution,
  ...app,
  ...products,
  ...favourites,
  ...news,
  ...sentiment,
  ...clients,
  ...memos,
  ...portfolios,
};
