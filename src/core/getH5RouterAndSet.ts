import {getH5RouterConfig} from './api/app';
import {keepAsking} from './asking/keepAsking';
import {h5RouterMap} from './H5Router';

const again = keepAsking(() => getH5RouterAndSet());

/** Asks for the paths of the server's web pages. A page that the answer lacks keeps its path. */
export const getH5RouterAndSet = () => {
  getH5RouterConfig(
    again((isSucc, pages) => {
      if (isSucc) {
        for (const {page_id, url} of pages) {
          if (page_id && url) {
            h5RouterMap[page_id] = url;
          }
        }
      }
    }),
  );
};
