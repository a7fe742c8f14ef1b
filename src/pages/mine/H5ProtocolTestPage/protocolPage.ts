/** On a phone the page is a file in the app's package. */
export const protocolPage = 'file:///android_asset/h5_protocol.html';
