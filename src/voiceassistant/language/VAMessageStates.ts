/** How far a request to the assistant's servers is, and how it ended. */
export const STATE_REQUEST_SENDING = 'NEW_REQUEST_SENDING';
export const STATE_REQUEST_SUCCESS = 'NEW_REQUEST_SUCCESS';
export const STATE_REQUEST_FAILED = 'NEW_REQUEST_FAILED';
/** The server answered with an error. */
export const STATE_RESPONSE_ERROR = 'SERVER_RESPONSE_ERROR';

export type LoadState = typeof STATE_REQUEST_SENDING | typeof STATE_REQUEST_SUCCESS | typeof STATE_REQUEST_FAILED;
