/** What the host answers with. Codes from one action don't overlap with those of another, so that each has its own text. */
export const SHARE_RESULT_CODE_INVALID_PARAMS = 0;
export const SHARE_RESULT_CODE_WX_NOT_INSTALL = 1;
export const SHARE_RESULT_CODE_USER_CANCELED = 2;
export const SHARE_RESULT_CODE_UNKNOWN_ERROR = 3;
export const SHARE_RESULT_CODE_SHARE_SUCCESS = 4;
export const CAPTURE_RESULT_CODE_UNKNOWN_ERROR = 5;
export const CAPTURE_RESULT_CODE_CAPTURE_SUCCESS = 6;
export const SAVE_PIC_RESULT_CODE_UNKNOWN_ERROR = 7;
export const SAVE_PIC_RESULT_CODE_SAVE_SUCCESS = 8;
export const SAVE_PIC_RESULT_CODE_NO_PERMISSION = 9;
export const CHOOSE_PIC_RESULT_CODE_UNKNOWN_ERROR = 10;
export const CHOOSE_PIC_RESULT_CODE_USER_CANCELED = 11;
export const CHOOSE_PIC_RESULT_CODE_NO_ALBUM_PERMISSION = 12;
export const CHOOSE_PIC_RESULT_CODE_NO_CAMERA_PERMISSION = 13;
export const CHOOSE_PIC_RESULT_CODE_SUCCESS = 14;
export const GET_PDF_RESULT_CODE_UNKNOWN_ERROR = 15;
export const GET_PDF_RESULT_CODE_NO_FILE = 16;
export const GET_PDF_RESULT_CODE_SUCCESS = 17;
export const DOWNLOAD_PDF_RESULT_CODE_UNKNOWN_ERROR = 18;
export const DOWNLOAD_PDF_RESULT_CODE_DOWNLOAD_FAILED = 19;
export const DOWNLOAD_PDF_RESULT_CODE_DOWNLOAD_SUCCESS = 20;
export const FILE_NOT_EXIST = 21;
export const OPEN_PDF_SUCC = 22;
export const CANCEL_DOWNLOAD_SUCC = 23;
export const CANCEL_DOWNLOAD_FAIL = 24;
export const SEND_MESSAGE_SUCC = 30;
export const SEND_MESSAGE_FAIL = 31;
export const CONNECT_ING = 32;
export const CONNECT_SUCC = 33;
export const CONNECT_FAIL = 34;
export const RECORD_SUCC = 35;
export const RECORD_FAIL = 36;
export const PLAY_SUCC = 37;
export const PLAY_FAIL = 38;
export const INVALID_PARAM = 100;
export const REQUEST_SUCCESS = 400;
export const REQUEST_FAILED = 401;
export const RESPONSE_ERROR = 402;
export const NO_NETWORK = 403;

/** Where something is shared to. */
export const SHARE_TO_FRIEND = 0;
export const SHARE_TO_CICRLE = 1;
export const SHARE_COPY_LINK = 2;
export const SHARE_MORE = 3;
export const SHARE_SAVE_IMG = 4;

export * from '../../tessara/requestStates';
