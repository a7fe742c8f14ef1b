/** How a request to the assistant's servers ended. */
export const STATE_REQUEST_SUCCESS = 'NEW_REQUEST_SUCCESS';
export const STATE_REQUEST_FAILED = 'NEW_REQUEST_FAILED';
export const STATE_RESPONSE_ERROR = 'SERVER_RESPONSE_ERROR';
