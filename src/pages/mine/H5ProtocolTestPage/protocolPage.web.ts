/**
 * In a browser the bundler supplies the HTML file's address.
 */
export const protocolPage: string = require('./h5_protocol.html');
