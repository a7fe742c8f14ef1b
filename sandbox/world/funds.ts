/*
 * Makes up the sandbox's fund companies, their managers, the funds with daily prices and the funds
 * still in subscription. createFunds draws from one random source in a fixed order, so a draw
 * added or dropped early shifts what later steps get. Each entry of KINDS says how many funds to
 * make, how to name them and how they follow the markets. newFund turns that into a fund whose
 * prices are made on first reading, which moneyYield can trigger.
 */
import {dayFromToday, yearsSince} from './calendar';
import {type Behaviour, createPrices, DAYS} from './market';
import {createPeople, type Person} from './names';
import {createRandom, type Random} from './random';

/** Made-up fund companies, each with the letter under which lists sort it. */
const COMPANIES =
  'B泊远 C澄屿 C长屿 H瀚宁 H珩信 H弘岫 J景澜 J嘉溪 J锦崖 L砺石 L朗川 M沐川 M明溪 Q启衡 Q青梧 R融岸 S松屿 S晟川 T拓岩 W望澜 X溪岸 Y云岭 Y远岫 Y越衡 Z知南 Z准衡'.split(
    ' ',
  );

/**
 * The letter is the first of the name in pinyin. Industries repeat, as with T03 and T16, so they
 * can't identify a theme.
 */
export const THEMES = [
  {code: 'T01', name: '新能源车', industry: '电力设备', letter: 'X'},
  {code: 'T02', name: '半导体', industry: '电子', letter: 'B'},
  {code: 'T03', name: '人工智能', industry: '计算机', letter: 'R'},
  {code: 'T04', name: '医药健康', industry: '医药生物', letter: 'Y'},
  {code: 'T05', name: '消费升级', industry: '食品饮料', letter: 'X'},
  {code: 'T06', name: '高端制造', industry: '机械设备', letter: 'G'},
  {code: 'T07', name: '国防军工', industry: '国防军工', letter: 'G'},
  {code: 'T08', name: '碳中和', industry: '公用事业', letter: 'T'},
  {code: 'T09', name: '数字经济', industry: '通信', letter: 'S'},
  {code: 'T10', name: '红利低波', industry: '银行', letter: 'H'},
  {code: 'T11', name: '养老产业', industry: '社会服务', letter: 'Y'},
  {code: 'T12', name: '绿色电力', industry: '公用事业', letter: 'L'},
  {code: 'T13', name: '机器人', industry: '机械设备', letter: 'J'},
  {code: 'T14', name: '现代农业', industry: '农林牧渔', letter: 'X'},
  {code: 'T15', name: '稀有资源', industry: '有色金属', letter: 'X'},
  {code: 'T16', name: '云计算', industry: '计算机', letter: 'Y'},
  {code: 'T17', name: '新材料', industry: '基础化工', letter: 'X'},
  {code: 'T18', name: '优势文旅', industry: '社会服务', letter: 'Y'},
];

export type Theme = (typeof THEMES)[number];

export type FundKind = {
  /** As the screener's conditions name it. */
  code: string;
  name: string;
  /** The list of the public funds page that it stands in. */
  tab: string;
  /** The conditions' group. */
  group: 'stock_fund' | 'hybrid_fund' | 'bond_fund' | 'currency_fund' | 'other_fund';
  /**
   * Funds in the first group only. createFunds adds three times as many again, so 58 here means
   * 232 in the end.
   */
  count: number;
  /**
   * Shares of the markets' daily moves, plus the kind's own. They needn't add up to 1. For PGHH,
   * 0.9 of the stock market's 0.00022 plus a gain of 0.00005 is a drift of about 0.00025 a day.
   */
  behaviour: Behaviour;
  title: (random: Random, theme: Theme) => string;
};

const GROWTH = [
  '成长精选',
  '价值优选',
  '创新驱动',
  '核心资产',
  '远见',
  '质量回报',
  '新动力',
  '行业轮动',
  '稳健成长',
  '匠心',
];
const INCOME = ['稳健增利', '安泰', '恒利', '鑫享', '丰泽', '聚益', '纯享', '裕和', '双季添利', '景瑞'];
const GRADE = ['A', 'C'];

const KINDS: FundKind[] = [
  {
    code: 'PPGP',
    name: '普通股票型基金',
    tab: '股票型',
    group: 'stock_fund',
    count: 32,
    behaviour: {stock: 1.05, stray: 0.006},
    title: (random, theme) => `${random.pick([theme.name, ...GROWTH])}股票${random.pick(GRADE)}`,
  },
  {
    code: 'BDZS',
    name: '被动指数型基金',
    tab: '指数型',
    group: 'stock_fund',
    count: 34,
    behaviour: {stock: 1.1, stray: 0.007},
    title: (random, theme) => `中证${theme.name}${random.pick(['指数', 'ETF联接'])}${random.pick(GRADE)}`,
  },
  {
    code: 'ZQZS',
    name: '增强指数型基金',
    tab: '指数型',
    group: 'stock_fund',
    count: 12,
    behaviour: {stock: 1, stray: 0.002, gain: 0.00008},
    title: (random) => `${random.pick(['沪深300', '中证500', '中证1000'])}指数增强${random.pick(GRADE)}`,
  },
  {
    code: 'PGHH',
    name: '偏股混合型基金',
    tab: '混合型',
    group: 'hybrid_fund',
    count: 58,
    behaviour: {stock: 0.9, stray: 0.006, gain: 0.00005},
    title: (random, theme) => `${random.pick([theme.name, ...GROWTH])}混合${random.pick(GRADE)}`,
  },
  {
    code: 'LHPZ',
    name: '灵活配置型基金',
    tab: '混合型',
    group: 'hybrid_fund',
    count: 26,
    behaviour: {stock: 0.6, bond: 0.4, stray: 0.004},
    title: (random) => `${random.pick(GROWTH)}灵活配置混合${random.pick(GRADE)}`,
  },
  {
    code: 'GZPH',
    name: '股债平衡型基金',
    tab: '混合型',
    group: 'hybrid_fund',
    count: 8,
    behaviour: {stock: 0.5, bond: 0.5, stray: 0.002},
    title: (random) => `${random.pick(GROWTH)}平衡混合`,
  },
  {
    code: 'PZHH',
    name: '偏债混合型基金',
    tab: '混合型',
    group: 'hybrid_fund',
    count: 16,
    behaviour: {stock: 0.2, bond: 0.9, stray: 0.0008},
    title: (random) => `${random.pick(INCOME)}一年持有混合${random.pick(GRADE)}`,
  },
  {
    code: 'ZCQCZQ',
    name: '中长期纯债券型基金',
    tab: '债券型',
    group: 'bond_fund',
    count: 34,
    behaviour: {bond: 1.1, stray: 0.0002},
    title: (random) => `${random.pick(INCOME)}债券${random.pick(GRADE)}`,
  },
  {
    code: 'DQCZQ',
    name: '短期纯债券型基金',
    tab: '债券型',
    group: 'bond_fund',
    count: 12,
    behaviour: {bond: 0.4, gain: 0.00005, stray: 0.0001},
    title: (random) => `${random.pick(INCOME)}短债${random.pick(GRADE)}`,
  },
  {
    code: 'HHZQ1',
    name: '混合债券型(一级)基金',
    tab: '债券型',
    group: 'bond_fund',
    count: 10,
    behaviour: {bond: 1.2, stock: 0.05, stray: 0.0004},
    title: (random) => `${random.pick(INCOME)}增强债券${random.pick(GRADE)}`,
  },
  {
    code: 'HHZQ2',
    name: '混合债券型(二级)基金',
    tab: '债券型',
    group: 'bond_fund',
    count: 12,
    behaviour: {bond: 1.1, stock: 0.15, stray: 0.0007},
    title: (random) => `${random.pick(INCOME)}双利债券${random.pick(GRADE)}`,
  },
  {
    code: 'BDZSZQ',
    name: '被动指数型债券基金',
    tab: '债券型',
    group: 'bond_fund',
    count: 6,
    behaviour: {bond: 0.9},
    title: (random) => `中债${random.pick(['1-3年政金债', '3-5年国开债', '绿色债券'])}指数${random.pick(GRADE)}`,
  },
  {
    code: 'HB',
    name: '货币市场型基金',
    tab: '货币型',
    group: 'currency_fund',
    count: 24,
    behaviour: {gain: 0.000066, stray: 0.000006},
    title: (random) =>
      `${random.pick(['现金宝', '天天利', '流动利', '日日盈', '安心宝'])}货币${random.pick(['A', 'B'])}`,
  },
  {
    code: 'QDII',
    name: 'QDII型基金',
    tab: 'QDII型',
    group: 'other_fund',
    count: 16,
    behaviour: {world: 1, stray: 0.004},
    title: (random) => `${random.pick(['全球科技', '海外中国', '全球医疗', '亚太精选', '全球消费'])}股票(QDII)`,
  },
  {
    code: 'FOF',
    name: 'FOF型基金',
    tab: '混合型',
    group: 'other_fund',
    count: 12,
    behaviour: {stock: 0.4, bond: 0.6, stray: 0.001},
    title: (random) => `养老目标${random.pick(['2035', '2040', '2045', '2050'])}三年持有混合(FOF)`,
  },
  {
    code: 'SP',
    name: '商品型基金',
    tab: '指数型',
    group: 'other_fund',
    count: 5,
    behaviour: {gold: 1, stray: 0.0005},
    // Only the company and the letter vary, which makes 26 * 2 = 52 names for the 5 + 15 = 20
    // funds needed. With more than 52 funds in total the search for an unused name would never
    // end.
    title: (random) => `黄金ETF联接${random.pick(GRADE)}`,
  },
  {
    code: 'BB',
    name: '保本型基金',
    tab: '保本型',
    group: 'hybrid_fund',
    count: 4,
    behaviour: {bond: 0.8, stock: 0.05, stray: 0.0003},
    title: (random) => `${random.pick(INCOME)}保本混合`,
  },
];

export type FundCompany = {code: string; name: string; shortName: string; letter: string};
export type FundManager = Person & {code: string};

const round = (value: number, digits: number) => Number(value.toFixed(digits));

const newFund = (random: Random, kind: FundKind, code: string, name: string, company: FundCompany, theme: Theme) => {
  // In trading days, as it sets how many prices there are. About a tenth of the funds have 60 to
  // 240, too few for a year's gain, which needs 245: the 244 days and the one before them.
  const age = random.chance(0.1) ? random.whole(60, 240) : random.whole(260, 4200);
  // Scales the manager's bonus below: a draw of 1 at a stray of 0.006 adds 0.00015 a day, about
  // 3.7% over 244 trading days. A kind without a stray gets no bonus.
  const {stray = 0} = kind.behaviour;
  // Some managers do better than others, year after year.
  const behaviour = {...kind.behaviour, gain: (kind.behaviour.gain ?? 0) + random.normal() * stray * 0.025};
  // A fund older than the price list is past its first day when the list begins, so it starts
  // between 0.9 and 1.9. Others start at 1, the first price that gainOver assumes.
  const start = age > DAYS ? random.between(0.9, 1.9) : 1;
  let prices: number[] | undefined;
  // The factor 1.43 turns trading days into calendar days: an age of 260 gives a founding 372 days
  // ago. The scale is an exponential, from about 0.74 to 181, so small funds outnumber large ones.
  // The managers stay empty until createKinds fills them in.
  return {
    code,
    name,
    kind,
    company,
    issuer: company.name,
    theme,
    managers: [] as FundManager[],
    founded: dayFromToday(-Math.round(age * 1.43)),
    /** In 亿, 100 million yuan. */
    scale: round(Math.exp(random.between(-0.3, 5.2)), 2),
    rating: random.whole(1, 5),
    /** 1 to 9 by size and style, 10 for others. */
    style: kind.group === 'stock_fund' || kind.group === 'hybrid_fund' ? random.whole(1, 9) : 10,
    isEtf: name.includes('ETF'),
    /** 1 can be bought and sold, 2 only bought, 3 only sold, 4 neither. */
    trade: random.chance(0.9) ? 1 : random.whole(2, 4),
    fees: kind.code === 'HB' ? {buy: 0, sell: 0} : {buy: kind.group === 'bond_fund' ? 0.8 : 1.5, sell: 1.5},
    /** Daily values, the newest last. Made when first asked for: a start needn't wait for all funds. */
    get prices() {
      // Kept after the first reading, so all readers share one array and mustn't change it.
      // Copying a fund with a spread also runs this getter and makes the prices at once.
      prices ??= createPrices(code, behaviour, start, Math.min(age, DAYS));
      return prices;
    },
  };
};

export type Fund = ReturnType<typeof newFund>;

/** Funds that can be subscribed now or soon. They have no price yet. */
const createNewFunds = (random: Random, companies: readonly FundCompany[]) =>
  Array.from({length: 36}, (_, i) => {
    const company = random.pick(companies);
    const kind = random.pick(KINDS.filter(({code}) => code !== 'BB'));
    // Days from today, so a negative start means that subscription is already open. The end is
    // held at tomorrow or later: -20 with 10 days would end at -10 and becomes 1.
    const start = random.whole(-20, 24);
    return {
      code: String(20001 + i * 7).padStart(6, '0'),
      name: company.shortName + kind.title(random, random.pick(THEMES)),
      issuer: company.name,
      kind,
      start: dayFromToday(start),
      end: dayFromToday(Math.max(start + random.whole(10, 40), 1)),
    };
  });

export const createFunds = () => {
  const random = createRandom('funds');
  const person = createPeople(random);
  const companies: FundCompany[] = COMPANIES.map((name, i) => ({
    code: `C${String(i + 1).padStart(3, '0')}`,
    name: `${name.slice(1)}基金`,
    shortName: name.slice(1),
    letter: name.charAt(0),
  }));
  // Keyed by the company object itself, so a lookup with a copy finds nothing. Codes run on across
  // companies: the second one's first manager is 1 * 6 + 0 + 1, M0007.
  const teams = new Map(
    companies.map((company, i) => [
      company,
      Array.from(
        {length: 6},
        (_, j): FundManager => ({code: `M${String(i * 6 + j + 1).padStart(4, '0')}`, ...person()}),
      ),
    ]),
  );

  const names = new Set<string>();
  const codes = new Set<string>();
  // Tries until a text is new. Both groups of funds share the two sets, so names and codes are
  // unique across them.
  const unique = (taken: Set<string>, make: () => string) => {
    for (;;) {
      const text = make();
      if (!taken.has(text)) {
        taken.add(text);
        return text;
      }
    }
  };

  const createKinds = (random: Random, times: number) =>
    KINDS.flatMap((kind) =>
      Array.from({length: kind.count * times}, () => {
        let company = random.pick(companies);
        let theme = random.pick(THEMES);
        // Each try picks company and theme afresh, and the variables keep those of the accepted
        // name, so the fund belongs to the company it is named after.
        const name = unique(names, () => {
          company = random.pick(companies);
          theme = random.pick(THEMES);
          return company.shortName + kind.title(random, theme);
        });
        // Stays below 20001, where the codes of the new funds begin, so the two lists share none.
        const code = unique(codes, () => String(random.whole(1, 19999)).padStart(6, '0'));
        const fund = newFund(random, kind, code, name, company, theme);
        fund.managers = random.some(teams.get(company) ?? [], random.chance(0.8) ? 1 : 2);
        return fund;
      }),
    );
  // The second group is there to make the lists as long as those of the real servers.
  const funds = [...createKinds(random, 1), ...createKinds(createRandom('more funds'), 3)];
  // The second group has a random source of its own, so its size doesn't affect the draws for the
  // new funds here.
  return {funds, newFunds: createNewFunds(random, companies), companies, fundManagers: [...teams.values()].flat()};
};

export const isMoneyFund = (fund: Fund) => fund.kind.code === 'HB';

export const ageOf = (fund: Fund) => yearsSince(fund.founded);

/** A money fund's yield for 10,000 yuan on the last day, and over the last week as a yearly figure in percent. */
export const moneyYield = ({prices}: Fund) => {
  // A money fund's prices grow by its interest, so ratios give the yields. The sixth from the end
  // is five trading days back, one week. At 0.000066 a day that makes 0.66 yuan, and 0.00033 * 365
  // / 7 * 100, about 1.72%. Without prices both are 0.
  const last = prices.at(-1) ?? 1;
  return {
    perTenThousand: (last / (prices.at(-2) ?? last) - 1) * 10000,
    sevenDays: (last / (prices.at(-6) ?? last) - 1) * (365 / 7) * 100,
  };
};

/** Finds a fund by its code, which may end with a dot and the market: "005443.OF". */
export const findFund = (funds: readonly Fund[], code: unknown) => {
  // Undefined becomes a text that matches no fund. A number fails too, as it has lost the leading
  // zeros.
  const plain = String(code).split('.')[0];
  return funds.find((fund) => fund.code === plain);
};
