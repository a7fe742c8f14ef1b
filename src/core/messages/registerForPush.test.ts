import {GlobalData} from '../GlobalData';
import {host} from '../native/host';
import settings from '../settings';
import {md5str} from '../texts/md5str';
import {registerForPush} from './registerForPush';

test('the push service gets the fields that it finds signed', () => {
  GlobalData.userInfo = {userId: '1001', userName: ''};
  jest.replaceProperty(settings, 'pushSignSuffix', 'known to both');
  const device = {devicetoken: 'T', uuid: 'U', version: '3.9'};
  Object.assign(host.TLIMModule ?? {}, {getLoginToken: (answer: (one: object) => void) => answer(device)});
  const send = jest.fn(async (_address: string) => new Response('{}'));
  globalThis.fetch = send as typeof fetch;
  registerForPush();
  const {sign, ...fields} = Object.fromEntries(new URL(send.mock.lastCall?.[0] ?? '').searchParams);
  expect(fields).toMatchObject({...device, userid: '1001', device: 'ios'});
  const text = 'appid=181dev=0device=iosdevicetoken=Tflag=7idfa=sysversion=11.3userid=1001uuid=Uversion=3.9';
  expect(sign).toBe(md5str(`${text}known to both`));
});
