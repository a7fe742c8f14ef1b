import {getH5RouterConfig} from './api/app';
import {keepAsking} from './asking/keepAsking';
import {h5RouterMap} from './H5Router';

const again = keepAsking(() => getH5RouterAndSet());

/** Asks where the server keeps its web pages. Pages that the answer lacks stay where they were. */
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
