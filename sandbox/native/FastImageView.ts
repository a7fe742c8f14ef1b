/*
 * Loads the picture to learn its size; only a failed load calls `failure`.
 */
import type {Host} from '../../src/core/native/host.types';
import {loadPicture} from './pictures';

export const createFastImageView = (): Host['FastImageView'] => ({
  getSizeOnly: (path, success, failure) =>
    loadPicture(path).then(({naturalWidth, naturalHeight}) => success(naturalWidth, naturalHeight), failure),
});
