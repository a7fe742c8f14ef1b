import type {HostEvents} from '../../src/core/native/host.types';

/** All events of the native part. The compiler checks that none is missing, and `Phone.emit` that tests use no others. */
export const EVENTS: Record<keyof HostEvents, true> = {
  back_to_front: true,
  click_notification: true,
  receive_message: true,
  status_change: true,
  pasteboardUrl: true,
  updateProgress: true,
  speech_status_change: true,
  checkSpeech: true,
  sendImage: true,
  uploadDone: true,
  EventConfig: true,
  HalfToFullScreen: true,
  EventShowRedPoint: true,
  console: true,
};
