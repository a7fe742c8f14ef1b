import type {HostEvents} from '../../src/core/native/host.types';

/** The host's events: the compiler keeps this list whole, and tests written without it are held to it while they run. */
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
