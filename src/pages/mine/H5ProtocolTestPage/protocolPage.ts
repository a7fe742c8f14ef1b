/** The page lies among the assets of the phone's app. */
export const protocolPage = 'file:///android_asset/h5_protocol.html';
