import type {Navigate} from '../../core/navigation';
import type {BrowserPageParams} from './pageSettings';

/** The parameters of the web screen, for `gotoPage`. `extra` adds others, and overrides the first two. */
export const commonParam = (url: string, hideHead = true, extra: BrowserPageParams | null = null) => ({
  url,
  hideHead,
  ...extra,
});

/** Opens a web page inside the app, with the navigator's own function. */
export const openBrowserPage = (navigate: Navigate, ...page: Parameters<typeof commonParam>) =>
  navigate('BrowserPage', commonParam(...page));
