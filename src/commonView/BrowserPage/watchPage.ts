import type {Navigation} from '../../core/navigation';
import {watchForeignSession} from '../../core/session';
import {whileInSight} from '../../core/whileInSight';

const PAUSE = "window.document?.querySelectorAll('video, audio').forEach((media) => media.pause()); true;";

/**
 * For every view that shows a web page. Pauses films and sounds when the page goes out of sight: they would still be heard.
 * Also checks whether the user has signed in with another account on the page. Returns a function that ends the watch.
 */
export const watchPage = (page: {injectJavaScript(script: string): void}, screen: unknown) => {
  const navigation = screen as Navigation | undefined;
  const ends = [whileInSight(navigation, () => () => page.injectJavaScript(PAUSE)), watchForeignSession(navigation)];
  return () => {
    for (const end of ends) {
      end();
    }
  };
};
