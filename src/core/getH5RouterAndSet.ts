import {getH5RouterConfig} from './api/app';
import {keepAsking} from './asking/keepAsking';
import {h5RouterMap} from './H5Router';

const again = keepAsking(() => getH5RouterAndSet());

/**
 * A path begins with one "/". Our server's name stands right before it: "@evil.test/p" or ".evil.test/p" would make another server of
 * it, whose pages the app would trust.
 */
const isPath = (url: string) => /^\/(?!\/)/.test(url);

/** Asks for the paths of the server's web pages. A page that the answer lacks keeps its path. */
export const getH5RouterAndSet = () => {
  getH5RouterConfig(
    again((isSucc, pages) => {
      if (isSucc) {
        for (const {page_id, url} of pages) {
          if (page_id && isPath(url)) {
            h5RouterMap[page_id] = url;
          }
        }
      }
    }),
  );
};
