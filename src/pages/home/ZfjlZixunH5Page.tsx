import {BrowserPage} from '../../commonView/BrowserPage/BrowserPage';
import {randomNum} from '../../core/CommonUtils';
import {staticPicture} from '../../core/environment';

const SHARE_PICTURES = 50;

/** The copy of an article that the manager edits and shares. */
export class ZfjlZixunH5Page extends BrowserPage {
  override defaultSharePicture() {
    return staticPicture(`zfjl_share_${randomNum(1, SHARE_PICTURES)}.jpg`);
  }
}
