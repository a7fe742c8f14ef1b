import {BrowserPage} from '../../commonView/BrowserPage/BrowserPage';
import {EVENT_TYPE_SHARE, type EventParams, SHARE_LINK} from '../../commonView/BrowserPage/bridgeMessages';
import {textOf} from '../../commonView/BrowserPage/pageTrust';
import {randomNum} from '../../core/CommonUtils';
import {staticPicture} from '../../core/environment';
import {shareLink} from './shareLink';

const SHARE_PICTURES = 50;

/** The copy of an article that the manager edits and shares. */
export class ZfjlZixunH5Page extends BrowserPage {
  override handleEvent(eventName: string, params: EventParams, isEventType: boolean) {
    if (eventName === EVENT_TYPE_SHARE && params.type === SHARE_LINK) {
      const picture = textOf(params.picUrl) || staticPicture(`zfjl_share_${randomNum(1, SHARE_PICTURES)}.jpg`);
      shareLink(params, picture, (code) => this.handleShareResult(isEventType, eventName, code, params.reqId));
    } else {
      super.handleEvent(eventName, params, isEventType);
    }
  }
}
