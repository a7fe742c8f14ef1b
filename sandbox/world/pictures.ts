import {addressOf} from '../addresses';

/** The pictures and recordings that the app has sent. */
export const createPictures = () => {
  const files: File[] = [];
  return {
    /** Answers where the file can be had. */
    add: (file: File) => addressOf(`/pages/files/${files.push(file) - 1}`),
    find: (id: string) => files[Number(id)],
  };
};
