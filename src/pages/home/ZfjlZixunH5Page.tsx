import {BrowserPage} from '../../commonView/BrowserPage/BrowserPage';
import {staticPicture} from '../../core/environment';
import {randomNum} from '../../core/texts/randomNumbers';

const SHARE_PICTURES = 50;

/** The copy of an article that the manager edits and shares. */
export class ZfjlZixunH5Page extends BrowserPage {
  override defaultSharePicture() {
    return staticPicture(`zfjl_share_${randomNum(1, SHARE_PICTURES)}.jpg`);
  }
}
