import type {Navigation} from '../../core/navigation';
import {whileInSight} from '../../core/whileInSight';

const PAUSE = "window.document?.querySelectorAll('video, audio').forEach((media) => media.pause()); true;";

/** Films and sounds of a page would be heard on beneath whatever covers it, and in the background. Gives what ends the watch. */
export const pauseUnseen = (page: {injectJavaScript(script: string): void}, screen: unknown) =>
  whileInSight(screen as Navigation | undefined, () => () => page.injectJavaScript(PAUSE));
