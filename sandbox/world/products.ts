/*
 * Makes the bank products, trusts, insurances and private funds of the sandbox, and lists who
 * issues them. Each kind has a generator with its own seed, so changing the draws of one kind
 * leaves the others as they were. Within a kind, the order of draws matters, because every product
 * continues the same sequence. Product types are derived from what the makers return, so a new
 * field there reaches them by itself.
 */
import {dayFromToday} from './calendar';
import {type Behaviour, createPrices, DAYS} from './market';
import {createRandom} from './random';

/** These banks don't exist, like all companies and people here. */
const BANKS =
  '霁川银行 砚溪银行 临岳湾银行 澄原银行 漱石银行 鹿鸣川银行 浔汀银行 云岫银行 栖梧银行 望舒银行 澜桥银行 江州银行 望海银行 川岭银行 云汀农商银行 松原湖银行 青浦江银行 岚州银行'.split(
    ' ',
  );
/**
 * Product names start with the first two characters, so a new insurer needs a distinctive part of
 * that length: 泰澜人寿 gives 泰澜.
 */
const INSURERS = '泰澜人寿 恒岳保险 安屿人寿 明珩健康 众川财险 华岫养老 瑞溪人寿 康桥保险'.split(' ');
/**
 * Product names drop 信托 from the company's name: 岳麓山信托 gives 岳麓山.
 */
const TRUST_COMPANIES = [
  {name: '澜江信托', area: '上海市'},
  {name: '岳麓山信托', area: '湖南省'},
  {name: '北溪信托', area: '北京市'},
  {name: '钱塘潮信托', area: '浙江省'},
  {name: '珠屿信托', area: '广东省'},
  {name: '金陵渡信托', area: '江苏省'},
  {name: '巴岭信托', area: '重庆市'},
  {name: '蜀川信托', area: '四川'},
];
/**
 * Each name ends in a two-character word that fund names cut off: 银杏湾资产 gives 银杏湾.
 */
const PRIVATE_COMPANIES =
  '望潮资产 砥远投资 知白资产 石渠投资 银杏湾资产 千帆渡投资 弦歌资产 长亭投资 拾穗资产 见山投资'.split(' ');

/** Without a fixed term. */
export const NO_TERM = 999999;

/**
 * Counts from 1 and pads to five digits, so `code('B', 0)` is B00001. The prefix keeps the kinds
 * apart, since each one starts again at the same number.
 */
const code = (prefix: string, i: number) => `${prefix}${String(i + 1).padStart(5, '0')}`;
const round = (value: number) => Number(value.toFixed(2));
const list = <Item>(length: number, make: (i: number) => Item) => Array.from({length}, (_, i) => make(i));

/**
 * From the lowest to the highest. Bank products choose by index, so the order matters.
 */
export const RISKS = ['低风险', '较低风险', '中等风险', '较高风险', '高风险'];

const createBankProducts = () => {
  const random = createRandom('bank');
  return list(160, (i) => {
    const issuer = random.pick(BANKS);
    // Repeated entries, here and in the other lists, make a choice likelier: 180 days comes up
    // twice as often as 90.
    const days = random.pick([NO_TERM, 30, 60, 90, 120, 180, 180, 270, 360, 365, 540, 720]);
    const risk = random.pick([0, 1, 1, 1, 2, 2, 3]);
    // The yield in percent a year grows with risk and term. Risk 1 over 180 days with a draw of
    // 0.3 gives 1.9 + 0.55 + 0.3 + 0.12 = 2.87. Without a fixed term nothing is added, as 999999 /
    // 1500 would add over 600.
    const low = 1.9 + risk * 0.55 + random.between(0, 0.6) + (days === NO_TERM ? 0 : days / 1500);
    const term = days === NO_TERM ? '日开型' : `${days}天`;
    const series = random.pick(['安享', '稳盈', '聚利', '悦享', '睿盈', '季添利', '恒睿']);
    const currency = random.pick(['人民币', '人民币', '人民币', '人民币', '人民币', '美元', '港币', '欧元']);
    return {
      code: code('B', i),
      name: `${series}${term}${currency === '人民币' ? '' : currency}理财第${i + 1}期`,
      issuer,
      days,
      risk: RISKS[risk] as string,
      income: random.pick(['非保本浮动收益', '非保本浮动收益', '非保本浮动收益', '保本浮动收益', '保本固定收益']),
      currency,
      low: round(low),
      /** In percent a year, when the bank gives a range. */
      high: random.chance(0.4) ? round(low + random.between(0.3, 1.2)) : undefined,
      saleStart: dayFromToday(-random.whole(1, 20)),
      saleEnd: dayFromToday(random.whole(1, 40)),
      minimum: random.pick([1, 100, 10000, 50000]),
      size: random.whole(2, 80),
    };
  });
};

const createTrusts = () => {
  const random = createRandom('trust');
  return list(90, (i) => {
    const company = random.pick(TRUST_COMPANIES);
    const field = random.pick(['金融市场', '房地产', '基础设施', '工商企业', '证券市场', '其它']);
    const series = random.pick(['恒信', '汇鑫', '稳健', '瑞安', '聚宝', '鼎盛']);
    return {
      code: code('T', i),
      name: `${company.name.replace('信托', '')}${series}${random.whole(1, 240)}号${field === '其它' ? '' : field}集合资金信托计划`,
      issuer: company.name,
      area: company.area,
      months: random.pick([6, 12, 12, 18, 24, 24, 36, 60, NO_TERM]),
      rate: round(random.between(4.6, 10.4)),
      field,
      status: random.pick(['待募集', '募集期', '募集期', '募集期', '待成立', '存续期']),
    };
  });
};

/**
 * `kinds` are the categories of a product, and one product can have several. They also decide
 * `isLifelong`: 守护重大疾病保险 counts as lifelong because 终身寿险 is among its kinds.
 */
const INSURANCE_KINDS = [
  {kinds: ['终身寿险', '分红寿险'], title: '传世终身寿险(分红型)'},
  {kinds: ['年金保险', '分红寿险'], title: '颐养年金保险(分红型)'},
  {kinds: ['疾病保险', '终身寿险'], title: '守护重大疾病保险'},
  {kinds: ['医疗保险'], title: '安心百万医疗保险'},
  {kinds: ['两全寿险', '分红寿险'], title: '双全两全保险(分红型)'},
  {kinds: ['万能寿险', '年金保险'], title: '金账户年金保险(万能型)'},
  {kinds: ['投资连结保险'], title: '智选投资连结保险'},
  {kinds: ['定期保险'], title: '顶梁柱定期寿险'},
  {kinds: ['普通意外伤害保险', '医疗保险'], title: '平安行意外伤害保险'},
  {kinds: ['家庭财产保险'], title: '安居家庭财产保险'},
];

const createInsurances = () => {
  const random = createRandom('insurance');
  return list(80, (i) => {
    const issuer = random.pick(INSURERS);
    const {kinds, title} = random.pick(INSURANCE_KINDS);
    return {
      code: code('I', i),
      name: `${issuer.slice(0, 2)}${title}${random.pick(['', '尊享版', '2026版', 'A款', 'B款'])}`,
      issuer,
      kinds,
      payment: random.some(['趸交', '年交', '半年交', '季交', '月交'], 2),
      isLifelong: kinds.includes('终身寿险'),
      isOnSale: random.chance(0.8),
    };
  });
};

/**
 * The first entry must stay the stock strategy, because `createPrivateFunds` favours it by
 * position.
 */
const STRATEGIES: [name: string, title: string, behaviour: Behaviour][] = [
  ['股票策略', '成长精选', {stock: 0.9, stray: 0.008}],
  ['事件驱动', '事件驱动', {stock: 0.6, stray: 0.007}],
  ['债券策略', '稳健债券', {bond: 1.6, stray: 0.0006}],
  ['其它策略', '多元机会', {stock: 0.4, stray: 0.005}],
  ['多策略', '多策略', {stock: 0.5, bond: 0.5, stray: 0.004}],
  ['宏观策略', '宏观对冲', {stock: 0.3, gold: 0.3, world: 0.3, stray: 0.004}],
  ['管理期货', '量化CTA', {gold: 0.3, stray: 0.008, gain: 0.0003}],
  ['相对价值策略', '市场中性', {stray: 0.002, gain: 0.0003}],
  ['组合基金策略', '精选FOF', {stock: 0.5, bond: 0.3, stray: 0.002}],
  ['货币市场策略', '现金增强', {bond: 0.3, gain: 0.00008}],
];

const createPrivateFunds = () => {
  const random = createRandom('private');
  return list(150, (i) => {
    const issuer = random.pick(PRIVATE_COMPANIES);
    // The first strategy is taken outright in 35% of cases and can still be picked in the rest, so
    // it gets about 41.5% of the funds and each other one 6.5%.
    const [strategy, title, behaviour] = random.chance(0.35)
      ? (STRATEGIES[0] as (typeof STRATEGIES)[0])
      : random.pick(STRATEGIES);
    const id = code('P', i);
    const length = random.whole(300, DAYS);
    // Shifts the strategy's own gain a little for each fund: 0.0003 becomes something from 0.0001
    // to 0.0008.
    const gain = (behaviour.gain ?? 0) + random.between(-0.0002, 0.0005);
    // Kept per fund and filled at the first reading of `prices`, so that starting the sandbox
    // doesn't compute the prices of all 150 funds.
    let prices: number[] | undefined;
    return {
      code: id,
      name: `${issuer.slice(0, -2)}${title}${random.whole(1, 28)}号私募证券投资基金`,
      issuer,
      strategy,
      companyType: random.pick(['阳光私募', '阳光私募', '阳光私募', 'PE', 'VC', '信托公司', '一般企业']),
      region: random.pick(['北京', '上海', '上海', '广州', '深圳', '杭州', '其它']),
      rating: random.pick(['3年五星', '2年五星', '1年五星', '其它', '其它']),
      // Spreading a fund into another object reads this getter, which builds the prices at once
      // and leaves a plain array in the copy.
      get prices() {
        prices ??= createPrices(id, {...behaviour, gain}, 1, length);
        return prices;
      },
    };
  });
};

export const createProducts = () => ({
  banks: createBankProducts(),
  trusts: createTrusts(),
  insurances: createInsurances(),
  privateFunds: createPrivateFunds(),
});

type Products = ReturnType<typeof createProducts>;
export type BankProduct = Products['banks'][number];
export type Trust = Products['trusts'][number];
export type Insurance = Products['insurances'][number];
export type PrivateFund = Products['privateFunds'][number];

/** Real banks, which the app offers first. They can be chosen, but no product here is theirs. */
const COMMON_BANKS = '工商银行 广发银行 建设银行 交通银行 民生银行 农业银行 浦发银行 招商银行 兴业银行 中国银行'.split(
  ' ',
);

/** Who issues products, by the word under which the app asks for them. */
export const ISSUERS: Record<string, string[]> = {
  银行理财: [...COMMON_BANKS, ...BANKS],
  保险: INSURERS,
  信托: TRUST_COMPANIES.map(({name}) => name),
  私募基金: PRIVATE_COMPANIES,
};
