/*
 * Lets the user choose one picture, announces it with `sendImage` before the upload starts, and
 * reports the outcome with `uploadDone`.
 */
import type {Host} from '../../src/core/native/host.types';
import type {Surroundings} from './createHost';
import {choosePictures} from './pictures';

const UPLOAD = '/ai/upload';

/** Sends one picture to the robot's server, as the phone's own part would. */
export const createImageUpload = ({emit, fetch}: Surroundings): Host['ImageUpload'] => ({
  open: async () => {
    // When no picture comes back, for whatever reason, the app gets no event at all.
    const [picture] = await choosePictures(1, false).catch(() => []);
    if (!picture) {
      return;
    }
    emit('sendImage', {imagePath: picture});
    try {
      const response = await fetch(UPLOAD, {method: 'POST', body: await (await fetch(picture)).blob()});
      emit('uploadDone', response.ok ? {resultCode: 1, imagePath: await response.text()} : {resultCode: 0});
    } catch {
      emit('uploadDone', {resultCode: 0});
    }
  },
});
