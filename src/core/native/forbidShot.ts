import {tellHost} from './askHost';

/** From now on nobody can take a picture of the app's screen. */
export const setFlag = () => tellHost('forbidShot', 'setFlag');

export const clearFlag = () => tellHost('forbidShot', 'clearFlag');
