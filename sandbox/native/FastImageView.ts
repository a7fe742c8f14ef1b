import type {Host} from '../../src/core/native/host.types';

export const createFastImageView = (): Host['FastImageView'] => ({
  getSizeOnly: (_path, _success, failure) => failure(),
});
