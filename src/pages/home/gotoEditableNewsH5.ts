import {getH5Url} from '../../core/environment';
import type {Navigate} from '../../core/navigation';

/** Opens the copy of an article that the manager may edit and forward. */
export const gotoEditableNewsH5 = (push: Navigate, token: string, url: string) => {
  const domain = url.split('/')[2] ?? '';
  push('ZfjlZixunH5Page', {url: getH5Url('editablenews', {newstoken: token, domain}), hideHead: true});
};
