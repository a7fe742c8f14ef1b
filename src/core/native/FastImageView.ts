import {askHost} from './askHost';

/** The size of a picture on the phone, without loading all of it. */
export const getImgOnlySize = (
  path: string,
  success: (width: number, height: number) => void,
  failure?: () => void,
) => {
  const take = (width: number, height: number) => (width && height ? success(width, height) : failure?.());
  askHost('FastImageView', 'getSizeOnly', [path, take], [], failure);
};
