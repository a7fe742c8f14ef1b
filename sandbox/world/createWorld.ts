import {createClients, createOwnPortfolios} from './clients';
import {createFiles} from './files';
import {createFunds, THEMES} from './funds';
import {createManagers, type Manager} from './managers';
import {createMarket} from './market';
import {createMessages} from './messages';
import {createNews} from './news';
import {createProducts} from './products';
import {createSentiment} from './sentiment';
import {createShareItems} from './shareItems';

export type {Manager};

/** The same record with nothing in its lists. */
const emptied = <Part extends object>(part: Part) =>
  Object.fromEntries(Object.entries(part).map(([name, value]) => [name, Array.isArray(value) ? [] : value])) as Part;

/** Everything that the servers know. What the app saves is kept in it. An empty world has its users, and nothing else. */
export const createWorld = ({isEmpty = false} = {}) => {
  const fill = isEmpty ? emptied : <Part extends object>(part: Part) => part;
  const {funds, ...discovery} = createFunds();
  const market = createMarket();
  const news = createNews(funds, market);
  const products = createProducts();
  const managers = createManagers();
  const [first] = managers;
  const portfolios = createOwnPortfolios(funds);
  Object.assign(first, fill({...createClients(funds), portfolios}));
  if (!isEmpty) {
    first.favourites = {
      other_fund: funds
        .filter(({kind}) => kind.code === 'PGHH' || kind.code === 'ZCQCZQ')
        .slice(0, 9)
        .map(codeOf),
      monetary_fund: funds
        .filter(({kind}) => kind.code === 'HB')
        .slice(0, 3)
        .map(codeOf),
      private: products.privateFunds.slice(0, 4).map(codeOf),
      bank: products.banks.slice(0, 6).map(codeOf),
      insurance: products.insurances.slice(0, 4).map(codeOf),
      trust: products.trusts.slice(0, 3).map(codeOf),
      portfolio: portfolios.map(codeOf),
    };
  }
  return {
    ...market,
    ...fill({funds, ...discovery, ...products, themes: THEMES, messages: createMessages(Date.now())}),
    news: fill({...news, shareItems: createShareItems(news.articles)}),
    sentiment: fill(createSentiment(funds, discovery.companies)),
    managers,
    files: createFiles(),
  };
};

const codeOf = ({code}: {code: string}) => code;

export type World = ReturnType<typeof createWorld>;
