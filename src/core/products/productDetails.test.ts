import {jumpFundDetail, jumpFundZhenDuan, jumpSimuFundDetail} from './productDetails';

test('a product opens on its kind of page, a public fund without the market behind its code', () => {
  const opened: string[] = [];
  const navigate = (pageName: string, params?: object) => {
    const {url, type = ''} = params as {url: string; type?: string};
    opened.push(`${pageName} ${type} ${url.replace(/^.*#/, '')}`);
  };
  jumpFundDetail(navigate, '货币', '000001.OF', 'A&B');
  jumpFundDetail(navigate, '非货币', '000001', 'C');
  jumpFundZhenDuan(navigate, '非货币', '000001.OF');
  jumpSimuFundDetail(navigate, 'P1.X', 'D');
  expect(opened).toEqual([
    'FundsDiagnosisPage 货币 /publicplacement/monetaryfund?fund_code=000001&fund_name=A%26B',
    'FundsDiagnosisPage 非货币 /publicplacement/nonmonetaryfund?fund_code=000001&fund_name=C',
    `FundsDiagnosisPage 非货币 /funddiagnosis?fund_code=000001&fund_type=${encodeURIComponent('非货币')}&back=true`,
    'FundsDiagnosisPage  /privateplacement?fund_code=P1.X&fund_name=D',
  ]);
});
