/** One part of an answer. A record is sent as JSON text. */
type Part = {type?: string; content: unknown; condition_id?: string; description?: object};

export type CardAnswer = ReturnType<typeof answerOf>;

/** An answer as the query service sends it. */
export const answerOf = (source: string, parts: Part[], more: object = {}) => ({
  source,
  ans_type: 'NORMAL',
  txt: parts.map(({content, ...part}) => ({
    ...part,
    content: typeof content === 'string' ? content : JSON.stringify(content),
  })),
  idx: [{type: 'txt', pos: parts.map((_, i) => i)}],
  sugArr: [],
  ...more,
});

/** One card under the name of the company that it is about. */
export const aboutStock = (...cards: object[]) =>
  answerOf(
    'zhengu',
    [STOCK_TITLE, ...cards].map((content) => ({content})),
  );

/** The company that the sample answers speak of. */
export const SUBJECT = {
  name: '远岫医药',
  code: '600888',
  hqcode: '600888',
  hqmarketcode: '17',
  type: 'stock',
  latest_price: 78.88,
  rise_fall_rate: 2.346,
  is_suspended: false,
};

/** Its last full years, in 亿元. */
export const YEARS = {
  names: ['2021', '2022', '2023', '2024', '2025'],
  income: [26.84, 30.02, 34.87, 41.08, 48.62],
  /** In percent. The first year has none to compare it with. */
  growth: [undefined, 11.85, 16.16, 17.81, 18.35],
  profit: [4.62, 5.58, 6.87, 8.24, 9.87],
};

export const STOCK_TITLE = {show_type: 'global', data: {global: {subjects: {600888: SUBJECT}}}};

/** The other form that such an answer can have: one card that is made of several small components. */
export const pieces = (...components: object[]) =>
  answerOf('zhengu', [{content: {global: {defaultCode: '600888', subjects: {600888: SUBJECT}}, components}}]);
