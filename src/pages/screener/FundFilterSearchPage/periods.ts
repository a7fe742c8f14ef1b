type PeriodItem = {title: string; id: number};
export type PeriodGroup = {name: string; data: PeriodItem[]};

const items = (first: number, titles: string[]): PeriodItem[] => titles.map((title, i) => ({title, id: first + i}));

/** "2025年" and the four years before. */
export const lastYears = (now: Date) => [1, 2, 3, 4, 5].map((back) => `${now.getFullYear() - back}年`);

/** The last twelve quarters that have ended, the newest first. */
const lastQuarters = (now: Date) => {
  const current = now.getFullYear() * 4 + Math.floor(now.getMonth() / 3);
  return Array.from({length: 12}, (_, i) => {
    const quarter = current - 1 - i;
    return `${Math.floor(quarter / 4)}Q${(quarter % 4) + 1}`;
  });
};

/** The periods for which a tab can show figures. The ids are the server's numbers for them. */
export const periodsAt = (now: Date) => {
  const times: PeriodGroup[] = [
    {
      name: '按时间',
      data: items(0, ['今年以来', '近1月', '近3月', '近6月', '近1年', '近2年', '近3年', '成立以来']),
    },
    {name: '按年份', data: items(8, lastYears(now))},
  ];
  return {
    times,
    returns: [{name: '', data: items(25, ['区间收益', '年度收益'])}],
    quarters: [{name: '', data: items(13, lastQuarters(now))}],
  };
};
