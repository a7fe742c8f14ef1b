import settings from '../../../core/settings';

const CITIES =
  '北京、天津、上海、重庆、石家庄、太原、呼和浩特、沈阳、大连、长春、哈尔滨、南京、苏州、杭州、宁波、温州、合肥、福州、厦门、泉州、' +
  '南昌、济南、青岛、烟台、郑州、武汉、长沙、广州、深圳、南宁、海口、成都、贵阳、昆明、拉萨、西安、兰州、西宁、银川、乌鲁木齐';

type Timetable = {
  title: string;
  places: string[];
  /** The first row holds the headings. The outer columns are too narrow for a period in one line. */
  table: string[][];
  fee: string;
  /** Where the exam is announced, and its address. */
  platform: string;
  url: string;
};

/** To be checked against the announcements with every release. Nothing in the app depends on it. */
export const timetables: Timetable[] = [
  {
    title: '基金从业',
    places: [
      '预约式考试：没有全国统一考试的月份，可能在个别城市安排预约式考试，每次只设一个城市，具体月份和城市见各期公告。',
      `全国统一考试：每年三次，在${CITIES}、洛阳、无锡、珠海、佛山、东莞共45个城市设置考点。`,
    ],
    table: [
      ['考试名称', '考试时间', '报名时间', '准考证日期'],
      ['全国统一考试\n第1次', '4月17日', '3月8日至3月26日', '4月12日至\n4月17日'],
      ['全国统一考试\n第2次', '9月11日', '8月2日至8月20日', '9月6日至\n9月11日'],
      ['全国统一考试\n第3次', '11月13日', '10月8日至10月22日', '11月8日至\n11月13日'],
    ],
    fee: '基金从业资格考试的报名费可以在网上缴纳。',
    platform: '基金业协会网站的考试平台',
    url: settings.fundExamsPage,
  },
  {
    title: '证券从业',
    places: [`每年三次考试，在${CITIES}、珠海共41个城市设置考点。`],
    table: [
      ['考试报名', '报名开通时间', '准考证打印时间', '考试日期'],
      ['第一次', '-', '-', '4月24日至\n4月25日'],
      ['第二次', '-', '-', '7月10日至\n7月11日'],
      ['第三次', '-', '-', '10月30日至\n10月31日'],
    ],
    fee: '证券从业资格考试的报名费可以在网上缴纳。',
    platform: '证券业协会网站的考试平台',
    url: settings.securitiesExamsPage,
  },
];
