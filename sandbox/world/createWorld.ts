import {createAssistant} from './assistant';
import {createCalculations} from './calculations';
import {dayFromToday} from './calendar';
import {createChats} from './chats';
import {createClients, createOwnPortfolios} from './clients';
import {createCompetitors, createEntries} from './contest';
import {createExamProgress} from './exams';
import {createFiles} from './files';
import {createFunds, THEMES} from './funds';
import {createLifeCurves} from './lifeCurves';
import {createManagers, type Manager} from './managers';
import {createMarket} from './market';
import {createMessages} from './messages';
import {createNews} from './news';
import {PLANS} from './performance';
import {createProducts} from './products';
import {createReports} from './reports';
import {createSearchPlans} from './searchPlans';
import {createSentiment} from './sentiment';
import {createShareItems} from './shareItems';
import {createSharedProducts, createShares, createVisits} from './visits';

export type {Manager};

const createCatalogue = () => {
  const market = createMarket();
  const {funds, ...discovery} = createFunds();
  const news = createNews(funds, market);
  return {
    market,
    products: {funds, ...discovery, ...createProducts(), themes: THEMES},
    news: {...news, shareItems: createShareItems(news.articles)},
    sentiment: createSentiment(funds, discovery.companies),
    competitors: createCompetitors(),
  };
};

let made: {day: string; catalogue: ReturnType<typeof createCatalogue>} | undefined;

/** What the app can only read. The worlds of one day share it, for it takes the most time to make. */
const catalogueOfToday = () => {
  const day = dayFromToday(0);
  if (made?.day !== day) {
    made = {day, catalogue: createCatalogue()};
  }
  return made.catalogue;
};

/** The same record with nothing in its lists. */
const emptied = <Part extends object>(part: Part) =>
  Object.fromEntries(Object.entries(part).map(([name, value]) => [name, Array.isArray(value) ? [] : value])) as Part;

const codes = (items: readonly {code: string}[], count: number) => items.slice(0, count).map(({code}) => code);

/** Everything that the servers know. What the app saves is kept in it. An empty world has its users, and nothing else. */
export const createWorld = ({isEmpty = false} = {}) => {
  const {market, products, news, sentiment, competitors} = catalogueOfToday();
  const fill = isEmpty ? emptied : <Part extends object>(part: Part) => part;
  const managers = createManagers();
  if (!isEmpty) {
    const {funds} = products;
    const portfolios = createOwnPortfolios(funds);
    const ofKind = (...kinds: string[]) => funds.filter(({kind}) => kinds.includes(kind.code));
    const people = createClients(funds);
    const shares = createShares(news.articles, createSharedProducts(products));
    Object.assign(managers[0], people, createExamProgress(), {
      shares,
      visits: createVisits(people.visitors, shares),
      portfolios,
      searchPlans: createSearchPlans(funds),
      entries: createEntries(funds, managers[0]),
      calculations: createCalculations(funds),
      reports: createReports(people.clients),
      lifeCurves: createLifeCurves(people.clients),
      favourites: {
        other_fund: codes(ofKind('PGHH', 'QDII'), 5).concat(codes(ofKind('ZCQCZQ'), 4)),
        monetary_fund: codes(ofKind('HB'), 3),
        private: codes(products.privateFunds, 4),
        bank: codes(products.banks, 6),
        insurance: codes(products.insurances, 4),
        trust: codes(products.trusts, 3),
        portfolio: codes(portfolios, portfolios.length),
      },
      watched: {
        fund: codes(ofKind('PGHH', 'PPGP'), 12),
        bond: codes(sentiment.bond, 7),
        stock: codes(sentiment.stock, 9),
      },
    });
  }
  return {
    ...market,
    ...fill(products),
    news: fill(news),
    sentiment: fill(sentiment),
    competitors: isEmpty ? [] : competitors,
    messages: isEmpty ? [] : createMessages(Date.now()),
    reportPlans: isEmpty ? [] : PLANS,
    managers,
    chats: createChats(managers[0].userId, managers[0].visitors),
    files: createFiles(),
    assistant: createAssistant({
      userId: managers[0].userId,
      questions: isEmpty
        ? []
        : ['哪些基金今年抗跌', '今天涨得最好的基金', '本周有什么热点', '债券型基金近一年收益排行'],
    }),
  };
};

export type World = ReturnType<typeof createWorld>;
