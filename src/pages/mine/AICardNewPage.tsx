import {WholePage} from '../../commonView/BrowserPage/WholePage';
import {MSG_MODIFY_USER_FROM_H5} from '../../core/EventNames';
import {raiseEvent} from '../../core/events';
import type {PageProps} from '../../core/PageView';
import {modifyLocalFirstOpenTag} from '../../core/session';

/** The manager's business card and shop, as clients see them. */
export class AICardNewPage extends WholePage {
  constructor(props: PageProps, context?: unknown) {
    super(props, context);
    this.choosePage('aicard/main');
  }

  override componentDidMount() {
    super.componentDidMount();
    modifyLocalFirstOpenTag('is_first_open_aimp');
  }

  /** The user may have changed their profile on the page. */
  override tellClosed() {
    raiseEvent(MSG_MODIFY_USER_FROM_H5);
    super.tellClosed();
  }
}
