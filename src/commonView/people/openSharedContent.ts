import type {Navigate} from '../../core/navigation';
import {openBrowserPage} from '../BrowserPage/openBrowserPage';

type SharedContent = {content_type?: string; page_address?: string};

/** The manager's shop opens on a screen of the app, so it needs no address. */
const SHOP = 'AIMP';

/** Whether the app can show what was shared. */
export const canOpenShared = ({content_type, page_address}: SharedContent) =>
  Boolean(page_address) || content_type === SHOP;

export const openSharedContent = (push: Navigate, {content_type, page_address}: SharedContent) => {
  if (page_address) {
    openBrowserPage(push, page_address, true, {hideStatus: content_type === 'JGZB'});
  } else {
    push('AICardNewPage');
  }
};
