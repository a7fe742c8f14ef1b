/** Which service has answered. The chat shows their answers in different ways. */
export const IQUORRA = 'iquorra';
export const SOUNIU = 'soniu';
export const ZHENGU = 'zhengu';
export const KEFU = 'kefu';
export const TALK = 'talk';
export const RECOMMEND = 'recommend';
export const NEWS = 'news';
/** Made on the phone. */
export const LOCAL = 'local';
export const COMMAND = 'command';
export const WEATHER = 'weather';
export const INFORMATION = 'information';
export const SEARCH = 'search';
export const TOPIC = 'topic';
export const ACTIVE = 'active';
export const HUASHU = 'huashu';
