import settings from '../src/core/settings';

/** The full address of one of the sandbox's own pages or pictures. */
export const addressOf = (path: string) => `http://${settings.servicePageHost}${encodeURI(path)}`;

/** What a push message contains when it opens a screen. */
export const screenMessage = (route: string, params?: object) => {
  const query = params ? `?params=${Buffer.from(JSON.stringify(params)).toString('base64')}` : '';
  return {action: `zeda://ventaro/${route}${query}`};
};
