/** What a paged list is doing, or how its last request ended. Screens read and set these values. */
export const REQUEST_STATE_DEFAULT = 101;

// The first request of a list.
export const REQUEST_STATE_REQUESTING = 102;
export const REQUEST_STATE_REQUEST_FAILED = 103;
export const REQUEST_STATE_REQUEST_SUCCESS = 104;
export const REQUEST_STATE_REQUEST_SUCCESS_WITHOUT_DATA = 105;

// The first page again.
export const REQUEST_STATE_REFRESHING = 106;
export const REQUEST_STATE_REFRESH_FAILED = 107;
export const REQUEST_STATE_REFRESH_SUCCESS = 108;
export const REQUEST_STATE_REFRESH_SUCCESS_NO_MORE_DATA = 109;
export const REQUEST_STATE_REFRESH_SUCCESS_WITHOUT_DATA = 110;

// The next page.
export const REQUEST_STATE_LOADING = 111;
export const REQUEST_STATE_LOAD_FAILED = 112;
export const REQUEST_STATE_LOAD_SUCCESS = 113;
export const REQUEST_STATE_LOAD_SUCCESS_NO_MORE_DATA = 114;
export const REQUEST_STATE_LOAD_SUCCESS_WITHOUT_DATA = 115;
