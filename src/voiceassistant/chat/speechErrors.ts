// What the user is told when nothing could be heard.
const RECORD_AUDIO_DENY_TEXT = '无法访问你的麦克风，请前往设置-应用-权限，允许朔岚访问你的麦克风。';
const NO_INTERNET_TEXT = '请检查网络设置';
const INTERNET_TIMEOUT = '网络超时';
const OTHER_APP_RECORDING_TEXT = '麦克风被其他应用程序占用，请关闭其它应用程序后再使用';
const RECORD_AUDIO_RECORDING_TEXT = '正在录音';
const SERVER_ERROR = '系统出错';

/** For an error before the recording. `type` is the host's number for it. */
export const permissionError = (type: unknown) =>
  [
    RECORD_AUDIO_DENY_TEXT,
    NO_INTERNET_TEXT,
    INTERNET_TIMEOUT,
    OTHER_APP_RECORDING_TEXT,
    '',
    RECORD_AUDIO_RECORDING_TEXT,
  ][Number(type)] || SERVER_ERROR;

/** For an error during the recording. The host has other numbers for these. */
export const recordingError = (type: unknown) =>
  [RECORD_AUDIO_DENY_TEXT, NO_INTERNET_TEXT, INTERNET_TIMEOUT, RECORD_AUDIO_RECORDING_TEXT][Number(type)] ||
  SERVER_ERROR;
