import type {Navigation} from '../../core/navigation';
import {watchForeignSession} from '../../core/session';
import {whileInSight} from '../../core/whileInSight';

const PAUSE = "window.document?.querySelectorAll('video, audio').forEach((media) => media.pause()); true;";

/**
 * What has to be minded wherever the app shows a web page. Films and sounds would be heard on beneath whatever covers it, and in
 * the background. And somebody may sign in there with another account. Gives what ends the watch.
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
