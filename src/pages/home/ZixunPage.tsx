import {BrowserPage} from '../../commonView/BrowserPage/BrowserPage';
import {TITLE_BAR_HIDE} from '../../commonView/BrowserPage/pageSettings';
import {webAddress} from '../../commonView/BrowserPage/pageTrust';
import {getH5Url, staticPicture} from '../../core/environment';
import {Logger} from '../../core/Logger';
import {rememberKycReader} from '../../core/openZixunPage';
import type {PageProps} from '../../core/PageView';

type Params = {
  /** The article's id. */
  seq: string;
  /** The picture that the article is shared with. */
  picUrl: string | null;
  /** Whether this is the first article with questions that this user opens. */
  isFirst: boolean;
  /** 1 for an article that asks its reader questions. */
  kyc: number;
};

/** An article. The page draws its own title bar. */
export class ZixunPage extends BrowserPage<Params> {
  private seq: string;
  private picUrl: string | null;
  private isFirst: boolean;
  private kyc: number;

  constructor(props: PageProps, context?: unknown) {
    super(props, context);
    this.seq = this.getParam('seq', '');
    this.picUrl = this.getParam('picUrl') ?? null;
    this.isFirst = this.getParam('isFirst', false);
    this.kyc = this.getParam('kyc', 0);
    this.hideHead = true;
    this.appTitleBarSet = TITLE_BAR_HIDE;
    this.url = this.addressOf(this.seq);
  }

  private addressOf(seq: string) {
    return getH5Url('commonnews', {
      seq,
      type: 'firstPage',
      eventid: 'zixun',
      origin: 'new',
      first_kyc_scan: this.isFirst,
      kyc: this.kyc,
    });
  }

  override componentDidMount() {
    super.componentDidMount();
    if (this.isFirst) {
      rememberKycReader();
    }
  }

  override componentDidUpdate() {
    super.componentDidUpdate();
    this.picUrl = this.getParam('picUrl') ?? null;
    const seq = this.getParam('seq', '');
    if (seq !== this.seq) {
      Logger.log('ZixunPage', `nextSeq ${seq}`);
      this.seq = seq;
      this.url = this.addressOf(seq);
      this.loadSucc = false;
      this.update();
    }
  }

  /** The article's picture may come from a push message, which must not share a file of the phone. */
  override defaultSharePicture() {
    return webAddress(this.picUrl) || staticPicture('share_white.png');
  }
}
