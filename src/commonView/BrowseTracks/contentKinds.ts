/** The kinds of content that managers share, with the servers' codes for them. The empty code stands for all kinds. */
export const CONTENT_KINDS = [
  {label: '全部类型', code: ''},
  {label: '财经早报', code: 'CJZB'},
  {label: '热点资讯', code: 'ZX'},
  {label: '财富微店', code: 'AIMP'},
  {label: '财富曲线', code: 'CFQX'},
  {label: '打新日历', code: 'DXRL'},
  {label: '基金诊断', code: 'CPFX'},
  {label: '产品对比', code: 'CPDB'},
  {label: '产品详情', code: 'CPXQ'},
  {label: '市场分析', code: 'SCFX'},
];
