const INDICATORS: Partial<Record<string, string>> = {
  kljx: 'K线均线',
  qk: '缺口',
  lsmmd: '历史买卖点',
  dkqs: '多空趋势',
  jycccbx: '交易持仓成本线',
  fsmmd: '分时买卖点',
};

/** What was done to an indicator of a chart: "0" switches it off, "1" on. */
export const getIndexText = (code: string, status: unknown) => {
  if (code === 'qfq' || code === 'cq') {
    return code === 'qfq' ? '设置好 前复权' : '设置好 除权';
  }
  const done = status === '0' ? '关闭' : status === '1' ? '开启' : '设置好';
  return `${done} ${INDICATORS[code] ?? ''}`;
};
