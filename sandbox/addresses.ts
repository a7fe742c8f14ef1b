import settings from '../src/core/settings';

/** The full address of one of the sandbox's own pages or pictures. */
export const addressOf = (path: string) => `http://${settings.servicePageHost}${encodeURI(path)}`;
