import type {Navigation} from '../../core/navigation';
import {whileInSight} from '../../core/whileInSight';

const PAUSE = "window.document?.querySelectorAll('video, audio').forEach((media) => media.pause()); true;";

/**
 * For every view that shows a web page. Pauses films and sounds when the page goes out of sight: they would still be heard.
 * Returns a function that ends the watch.
 */
export const watchPage = (page: {injectJavaScript(script: string): void}, screen: unknown) =>
  whileInSight(screen as Navigation | undefined, () => () => page.injectJavaScript(PAUSE));
