import {registLoginPush} from '../api/app';
import {getPushAppId} from '../environment';
import {forSameUser, GlobalData} from '../GlobalData';
import type {PushDevice} from '../native/host.types';
import {getLoginToken} from '../native/TLIMModule';
import settings from '../settings';
import {md5str} from '../texts/md5str';

/** Tells the push service whose iPhone this is. The signature needs the fields in alphabetical order: keep them so. */
export const registerForPush = () =>
  getLoginToken(
    forSameUser((device: PushDevice | null) => {
      if (!device) {
        return;
      }
      const {devicetoken, uuid, version} = device;
      const fields = {
        appid: getPushAppId(),
        dev: 0,
        device: 'ios',
        devicetoken,
        flag: '7',
        idfa: '',
        sysversion: '11.3',
        userid: GlobalData.userInfo.userId,
        uuid,
        version,
      };
      const signed = Object.entries(fields).map(([name, value]) => `${name}=${value}`);
      registLoginPush({...device, ...fields, sign: md5str(signed.join('') + settings.pushSignSuffix)});
    }),
  );
