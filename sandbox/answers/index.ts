import type {Answers} from '../operations';
import {account} from './account';
import {app} from './app';
import {calculator} from './calculator';
import {clients} from './clients';
import {contest} from './contest';
import {exams} from './exams';
import {favourites} from './favourites';
import {formalExams} from './formalExams';
import {funds} from './funds';
import {institution} from './institution';
import {lifeCurve} from './lifeCurve';
import {marketing} from './marketing';
import {memos} from './memos';
import {news} from './news';
import {performance} from './performance';
import {portfolios} from './portfolios';
import {products} from './products';
import {reports} from './reports';
import {screener} from './screener';
import {sentiment} from './sentiment';
import {visitorProfile} from './visitorProfile';

/** Every operation that the sandbox knows, one line a family. */
export const answers: Answers = {
  ...account,
  ...institution,
  ...app,
  ...products,
  ...funds,
  ...screener,
  ...favourites,
  ...news,
  ...sentiment,
  ...calculator,
  ...marketing,
  ...visitorProfile,
  ...reports,
  ...lifeCurve,
  ...exams,
  ...formalExams,
  ...performance,
  ...contest,
  ...clients,
  ...memos,
  ...portfolios,
};
