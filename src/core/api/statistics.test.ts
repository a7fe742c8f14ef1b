import {setApi} from '../environment';
import {GlobalData} from '../GlobalData';
import {postClient, postEvent, postNewsEvent} from './statistics';

let sent: {url: string; record: Record<string, unknown>}[];

beforeEach(() => {
  sent = [];
  setApi(1);
  Object.assign(GlobalData, {openLog: false, tempUid: null});
  Object.assign(GlobalData.userInfo, {userId: ''});
  globalThis.fetch = jest.fn(async (url, options) => {
    sent.push({url: String(url), record: JSON.parse(String(options?.body ?? 'content={}').slice('content='.length))});
    return new Response('');
  });
});

test('an event says what was done, where and by whom', () => {
  const details = {pageName: 'DealPage', none: undefined};
  postEvent('ventaro_index');
  postEvent('dianji', 'ventaro_index', details);
  GlobalData.tempUid = 'visitor';
  postEvent('dianji', 'ventaro_index', details);
  Object.assign(GlobalData.userInfo, {userId: 'u1'});
  Object.assign(GlobalData.institution, {institution_name: '澈衡', institution_id: '7'});
  postEvent('dianji', 'ventaro_index');
  postEvent('');

  expect(sent.map(({record}) => [record.event_identifier, record.activity, record.logmap])).toEqual([
    ['ventaro_index', '', undefined],
    ['ventaro_index.dianji', 'ventaro_index', 'pageName:DealPage'],
    ['ventaro_index.dianji', 'ventaro_index', 'pageName:DealPage,userid:visitor'],
    ['ventaro_index.dianji', 'ventaro_index', 'userid:u1,orgName:澈衡,orgId:7'],
  ]);
  expect(new Set(sent.map(({record}) => record.seesion_id)).size).toBe(1);
});

test('a device without a user reports none, and developing counts for nothing but the news', () => {
  postClient();
  expect(sent[0]?.record).toMatchObject({platform: 'android', appkey: 'ventaro'});
  expect(sent[0]?.record).not.toHaveProperty('user_id');
  sent = [];
  setApi(0);
  postClient();
  postEvent('ventaro_index');
  postNewsEvent('42');
  expect(sent).toHaveLength(1);
  expect(sent[0]?.url).toContain('to_resourcesid=42');
});
